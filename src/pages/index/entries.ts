// @unocss-include
import { activityApi } from '@/common/api/activity'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { $navTo, $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { openProtocol } from '@/features/account/popups'
import { type Entry, shown } from '@/features/tabs/entries'

/** A shop that still owes its consent to the preferential agreement is asked for it first. */
async function openCatalogue() {
  // The shop is read anew at each tap, so the decision rests on its present state and not on what
  // the tab loaded earlier.
  const { data: shop } = await perform(() => storeApi.info(), { mask: '加载中...' })
  if (sameCode(shop.preferential_agreement, 1)) {
    // Without consent the tap ends here: nothing is recorded and the catalogue stays closed, so
    // the next tap asks again.
    if (!(await openProtocol(2, 8, { asks: true }))) return
    // Awaited before the page opens, so a rejected request also keeps the catalogue closed.
    await perform(storeApi.agreeAgreement)
  }
  $navTo('/package/shop/catalog/index/index')
}

/**
 * The switch is looked up at the tap, as it may have changed since the grid was drawn. Unless it
 * is 1, the user gets a hint where to turn it on and stays on the tab.
 */
async function openWriteOff(shopid: Id) {
  const { data } = await perform(activityApi.getCouponSwitch, { mask: '加载中...' })
  if (sameCode(data, 1)) $navTo('/package/GroupCancellation/GroupCancellation', { shopid })
  else $toast('请在支付管理中开启禾畔铺团购券按钮')
}

/** The grid of the management tab for a member with this `is_clerk`. */
export function entriesFor(
  role: unknown,
  { shopid, noread_comment_num }: { shopid: Id; noread_comment_num?: number },
) {
  // Role 2 sees the whole grid. The table entry asks for any number above 0 instead, so role '1'
  // gets it too; a missing role becomes NaN, which is not above 0, and leaves the four entries
  // without a condition.
  const isOwner = sameCode(role, 2)
  // Shared by two entries that differ in the `type` they pass: 0 for 店员 and 1 for 子账号.
  const staffPage = '/package/shop/clerk/index/index'
  // prettier-ignore
  return shown<Entry>([
    { text: '菜品', icon: 'i-ri-restaurant-2-fill', tone: 'orange', run: openCatalogue },
    { text: '开店', icon: 'i-ri-store-2-fill', tone: 'orange', when: isOwner, to: ['/package/shop/info/index/index'] },
    { text: '优惠券', icon: 'i-ri-coupon-3-fill', tone: 'red', when: isOwner, to: ['/package/activity/index/index'] },
    { text: '提成率', icon: 'i-ri-discount-percent-fill', tone: 'red', when: isOwner, to: ['/package/shop/info/commissionRate/commissionRate'] },
    { text: '店铺统计', icon: 'i-ri-pie-chart-2-fill', tone: 'blue', to: ['/package/shop/statistics/statistics'] },
    { text: '财务对账', icon: 'i-ri-money-cny-box-fill', tone: 'blue', to: ['/package2/ucenter/account/index/index'] },
    { text: '营业报表', icon: 'i-ri-file-chart-fill', tone: 'blue', to: ['/package/shop/businessReport/index'] },
    { text: '会员管理', icon: 'i-ri-vip-crown-2-fill', tone: 'orange', when: isOwner, to: ['/pages/Vip/index/index', { shopid }] },
    { text: '店员', icon: 'i-ri-team-fill', tone: 'green', when: isOwner, to: [staffPage, { type: 0 }] },
    { text: '子账号', icon: 'i-ri-user-settings-fill', tone: 'green', when: isOwner, to: [staffPage, { type: 1 }] },
    { text: '桌号管理', icon: 'i-ri-qr-code-fill', tone: 'orange', when: Number(role) > 0, to: ['/package/shop/table/index/index'] },
    { text: '用券核销', icon: 'i-ri-qr-scan-2-fill', tone: 'red', when: isOwner, run: () => openWriteOff(shopid) },
    { text: '支付设置', icon: 'i-ri-secure-payment-fill', tone: 'blue', when: isOwner, to: ['/package/shop/info/paySetup/index'] },
    { text: '留言评价', icon: 'i-ri-chat-smile-3-fill', tone: 'green', when: isOwner, to: ['/pages/comment/index/index'], badge: noread_comment_num },
    { text: '商户结算卡', icon: 'i-ri-bank-card-fill', tone: 'blue', when: isOwner, to: ['/package/shop/voucherBalance/voucherBalance'] },
  ])
}
