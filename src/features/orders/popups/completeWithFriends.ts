import { orderApi } from '@/common/api/order'
import type { OrderInfo } from '@/common/api/records/order'
import { perform } from '@/common/use/perform'
import { listOf, sameCode } from '@/common/values'
import { topPage } from '@/platform/navigation'
import { openPopup } from '@/platform/popup'
import OrderAllCompletion from './OrderAllCompletion.vue'

/**
 * Before an order is completed, offers to complete the customer's other parcels and those of friends with it.
 * Rejects when the order itself must wait: the check has failed, or the user went back.
 */
export async function completeWithFriends({ id }: OrderInfo, photo?: string) {
  const page = topPage()
  const { data } = await perform(() => orderApi.alertOtherFriendOrder({ id }))
  if (!sameCode(data.alert_status, 1)) return
  const question = '以下本人及亲友订单是否一键完成'
  const isAnswered = await openPopup(
    OrderAllCompletion,
    { question, parcels: listOf(data.list), photo },
    page,
  )
  if (!isAnswered) throw undefined
}
