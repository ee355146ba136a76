import type { Attachment } from '@/common/api/records/onboarding'
import { type Call, type Domain, Refusal, type World } from '../../domain'
import { keepUpload } from '../../files'

/** Attachment ids of the sample applications, by document code. */
export const sampleDocuments = { '0001': [7001], '0011': [7002], '0002': [7003] }
export const samplePaths = ['id-front', 'id-back', 'licence'].map((name) => `/uploads/document/${name}.svg`)

const FIRST_ID = 7001
const paths = (world: World) => world.slice('attachments', () => [...samplePaths])

export const attachmentOf = ({ world, link }: Call, id: unknown): Attachment => ({
  id: Number(id),
  public_path: link(paths(world)[Number(id) - FIRST_ID] ?? ''),
})

export type DocumentIds = Record<string, unknown[]>

/** The first picture of each code that has one. */
export const firstPictures = (call: Call, ids: DocumentIds = {}) =>
  Object.fromEntries(
    Object.entries(ids).flatMap(([code, [id]]) => (id ? [[code, attachmentOf(call, id)]] : [])),
  )

/** Refuses addresses or nulls in the place of attachment ids, and a missing ID card. */
export function checkDocuments(call: Call, given: unknown) {
  const ids = (given ?? {}) as DocumentIds
  if (!ids['0001']?.length || !ids['0011']?.length) throw new Refusal('请上传身份证照片')
  const isUnknown = (id: unknown) => !attachmentOf(call, id).public_path
  if (Object.values(ids).flat().some(isUnknown)) throw new Refusal('证件照片无效，请重新上传')
}

export const attachmentOperations: Domain = {
  'POST /api/pos/ums/upload-attachment': async (call) => {
    if (!call.file) throw new Refusal('请选择文件')
    const count = paths(call.world).push(await keepUpload(call.world, call.file))
    return { attachment: attachmentOf(call, FIRST_ID + count - 1) }
  },
}
