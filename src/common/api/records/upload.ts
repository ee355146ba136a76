export interface MediaUpload {
  /** Address of the picture. */
  oss: string
  media_id: string
}

export interface AttachmentUpload {
  attachment: {
    id: number | string
    /** Address of the picture. */
    public_path: string
  }
}
