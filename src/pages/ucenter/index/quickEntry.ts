import { uCenterApi } from '@/common/api/ucenter'
import { $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { isYes, sameCode } from '@/common/values'
import { PAY_CODE, TABLE_CODE } from '@/features/codes/kinds'
import type { CodeFields } from '@/features/codes/scanned'

/** The shop that a scanned code belongs to; nothing, with the user told why, when it names none. */
export async function shopOfCode({ type, id = '', shopid }: CodeFields) {
  const isPrinted = sameCode(type, TABLE_CODE.scanned, PAY_CODE.scanned)
  if (!isPrinted && !sameCode(type, TABLE_CODE.direct, PAY_CODE.direct)) return $toast('请扫卓号码或买单码')
  const record = isPrinted ? (await perform(() => uCenterApi.getClerkCode(id))).data : undefined
  const shopId = shopid || record?.shopid
  return isYes(shopId) ? shopId : $toast('二维码无效')
}
