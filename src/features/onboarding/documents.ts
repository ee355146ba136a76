/** The photos of documents. They are shown by address and sent by attachment id, so each entry holds both. */
import type { Attachment } from '@/common/api/records/onboarding'
import type { Check } from '@/common/checks'
import type { StoredPicture } from '@/common/use/upload'

/** By document code. */
export type Documents = Record<string, StoredPicture[]>

export const captions = {
  '0001': '上传身份证姓名面照片',
  '0011': '上传身份证国徽面照片',
  '0007': '上传手持身份证照片',
  '0002': '上传营业执照照片',
  '0005': '上传经营场所门头照片',
  '0015': '上传经营场所室内照片',
  '0021': '上传经营商品照片',
  '0016': '上传租房合同图片',
  '0025': '上传银行卡正面',
  '0026': '上传银行卡背面',
  '0006': '上传开户许可证',
  '0008': '上传辅助证明材料',
  '0032': '上传民办非登记证书',
  '0099': '其他材料',
}
export type DocumentCode = keyof typeof captions

export const ID_CARD: DocumentCode[] = ['0001', '0011']

export const byCode = <Value>(codes: string[], valueOf: (code: string) => Value) =>
  Object.fromEntries(codes.map((code) => [code, valueOf(code)]))

/** From a record that keeps one picture per code. */
export const documentsOf = (codes: string[], stored?: Record<string, Attachment | null> | null): Documents =>
  byCode(codes, (code) => {
    const attachment = stored?.[code]
    return attachment?.id ? [{ id: attachment.id, url: attachment.public_path }] : []
  })

export const idsOf = (documents: Documents) =>
  byCode(Object.keys(documents), (code) => documents[code]!.map(({ id }) => id))

export const idCardChecks = (documents: Documents): Check[] => [
  [!documents['0001']?.length, '请上传法人身份证正面'],
  [!documents['0011']?.length, '请上传法人身份证背面'],
]
