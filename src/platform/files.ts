/** A picked or drawn file is passed around by its temporary path; here the path leads back to the file. */
const files = new Map<string, File>()

export function keepFile(file: File) {
  const path = URL.createObjectURL(file)
  files.set(path, file)
  return path
}

export async function fileAt(path: string): Promise<File> {
  const kept = files.get(path)
  if (kept) return kept
  const blob = await (await fetch(path)).blob()
  return new File([blob], path.split('/').pop() || 'file', { type: blob.type })
}

export const isTemporary = (path: string) => /^(blob|data):/.test(path)
