// @unocss-include
import type { UserInfo } from '@/common/api/records/member'
import { services } from '@/common/config'
import { sameCode } from '@/common/values'
import { type Entry, shown } from '@/features/tabs/entries'
import type { PageLink } from '@/platform/navigation'
import { forumLink } from './forum'

/**
 * Names the handlers that useActions has to supply. Actions is a Record over this union, so a name
 * added here fails type checking until useActions returns it, and the entry builders can use each
 * handler without testing whether it is there.
 */
type Action =
  | 'activate'
  | 'join'
  | 'leave'
  | 'settleIn'
  | 'promote'
  | 'showReferralCode'
  | 'enterReferralCode'
  | 'privateDomain'
  | 'selfPickup'

/** What the entries do that do not simply open a page. */
export type Actions = Record<Action, () => unknown> & { openMemberPage: (...link: PageLink) => void }

/**
 * The forum and the manual both open in this page, which is given their address as src.
 */
const WEB_PAGE = '/package/webPage/webPage'

// prettier-ignore
export const shortcutsFor = ({ username, current_master }: UserInfo, actions: Actions): Entry[] => [
  { text: '桌号二维码', icon: 'i-ri-qr-code-fill', tone: 'orange', to: ['/package2/ucenter/clerkCode/clerkCode', { current_master }] },
  { text: '买单二维码', icon: 'i-ri-money-cny-circle-fill', tone: 'green', to: ['/package/ucenter/buyCode/buyCode', { username, current_master }] },
  { text: '推广码', icon: 'i-ri-megaphone-fill', tone: 'red', run: actions.showReferralCode },
]

/**
 * Builds the entries in the order in which they are listed. Each has either a link in `to`, with
 * the path first and its parameters second, or a handler in `run`. Those with `when` depend on the
 * record: a member with is_pass 1 and is_clerk 1 is offered 申请离职 but not 申请成为店员, and with is_pass
 * 0 it is the other way round. 输入推荐码 needs is_relation 0, whatever the approval.
 */
export function functionsFor(member: UserInfo, actions: Actions) {
  const { auto_confirm } = member
  // Used with both signs below, which keeps asking to join and asking to leave from being offered
  // together.
  const isApproved = sameCode(member.is_pass, 1)
  // The settings and the fair agreement open through this instead of a plain link, because it
  // marks the centre as stale. The member record is then read again when the user comes back; with
  // a plain `to`, a change made there could stay unseen.
  const { openMemberPage } = actions
  // prettier-ignore
  return shown<Entry>([
    { text: '激活码', icon: 'i-ri-qr-scan-2-fill', tone: 'orange', run: actions.activate },
    { text: '收银上班', icon: 'i-ri-time-fill', tone: 'blue', to: ['/package2/ucenter/cashierManagement/cashierManagement'] },
    { text: '申请成为店员', icon: 'i-ri-user-add-fill', tone: 'green', when: !isApproved, run: actions.join },
    { text: '商家入驻', icon: 'i-ri-store-2-fill', tone: 'orange', run: actions.settleIn },
    { text: '申请离职', icon: 'i-ri-user-shared-fill', tone: 'green', when: isApproved && sameCode(member.is_clerk, 1), run: actions.leave },
    { text: sameCode(member.is_master, 0) ? '申请达人' : '达人中心', icon: 'i-ri-medal-fill', tone: 'red', run: actions.promote },
    { text: '商家论坛', icon: 'i-ri-discuss-fill', tone: 'green', to: [WEB_PAGE, { src: forumLink(member) }] },
    { text: '我的关联关系', icon: 'i-ri-parent-fill', tone: 'orange', to: ['/package/ucenter/invite/index/index'] },
    { text: '输入推荐码', icon: 'i-ri-keyboard-box-fill', tone: 'red', when: sameCode(member.is_relation, 0), run: actions.enterReferralCode },
    { text: '设置', icon: 'i-ri-settings-4-fill', tone: 'blue', run: () => openMemberPage('/package2/ucenter/setUp/setUp', { auto_confirm }) },
    { text: '我的审核', icon: 'i-ri-task-fill', tone: 'green', to: ['/package/ucenter/Audit/Audit'] },
    { text: '我的协议', icon: 'i-ri-file-text-fill', tone: 'blue', to: ['/package/ucenter/protocol/index/index'] },
    { text: '公平协议', icon: 'i-ri-scales-3-fill', tone: 'blue', run: () => openMemberPage('/package/ucenter/distribution/fairAgreement/index') },
    { text: '分享店铺', icon: 'i-ri-share-forward-fill', tone: 'red', to: ['/package2/ucenter/distribution/shareShop/index/index'] },
    { text: '商家手册', icon: 'i-ri-book-open-fill', tone: 'orange', to: [WEB_PAGE, { src: services.manual }] },
    { text: '私域管理', icon: 'i-ri-group-fill', tone: 'green', run: actions.privateDomain },
    { text: '活动上传', icon: 'i-ri-calendar-event-fill', tone: 'red', to: ['/package2/ucenter/movable/index/index'] },
  ])
}

/** Only an approved parcel station has any. */
export function stationFunctionsFor({ is_stage, is_pass, is_clerk, is_rider }: UserInfo, actions: Actions) {
  // Both codes have to be 1, so a station with is_stage 1 and is_pass 0 gets an empty list, just
  // like a shop that is no station. It is a list in either case, and a caller can go through it
  // without a check.
  if (!sameCode(is_stage, 1) || !sameCode(is_pass, 1)) return []
  // One page serves two entries and tells them apart by type: ckm for 出库码 and mjm for 门禁码.
  const codePage = '/package2/pickUpPackage/index'
  // prettier-ignore
  return shown<Entry>([
    { text: '自提', icon: 'i-ri-shopping-bag-3-fill', tone: 'orange', run: actions.selfPickup },
    { text: '取件码', icon: 'i-ri-box-3-fill', tone: 'blue', to: ['/package2/smqj/index'] },
    { text: '出库码', icon: 'i-ri-inbox-unarchive-fill', tone: 'green', to: [codePage, { type: 'ckm', is_clerk }] },
    { text: '门禁码', icon: 'i-ri-door-lock-fill', tone: 'red', to: [codePage, { type: 'mjm', is_clerk }] },
    { text: '预约设置', icon: 'i-ri-calendar-check-fill', tone: 'blue', when: !sameCode(is_rider, 1), to: ['/package2/ucenter/reserve/setUp/index'] },
  ])
}
