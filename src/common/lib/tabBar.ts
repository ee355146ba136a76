// @unocss-include
import { orderApi } from '@/common/api/order'
import type { UserInfo } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import { $navTo } from '@/common/page'
import * as paths from '@/common/paths'
import { sameCode } from '@/common/values'
import type { PagePath } from '@/platform/navigation'
import { hideLoading, showLoading, showToast } from '@/platform/notice'

interface Tab {
  text: string
  /** The middle button has none: it opens a page above the tabs. */
  pagePath?: PagePath
  icon: string
  selectedIcon?: string
}

const list: Tab[] = [
  {
    text: '订单',
    pagePath: paths.ORDERS,
    icon: 'i-ri-file-list-3-line',
    selectedIcon: 'i-ri-file-list-3-fill',
  },
  { text: '代客点餐', icon: 'i-ri-add-line' },
  {
    text: '管理',
    pagePath: paths.MANAGEMENT,
    icon: 'i-ri-store-2-line',
    selectedIcon: 'i-ri-store-2-fill',
  },
  {
    text: '我的',
    pagePath: paths.MY_CENTRE,
    icon: 'i-ri-user-3-line',
    selectedIcon: 'i-ri-user-3-fill',
  },
]
const ORDERS = 0
const COUNTER_ORDERING = 1
const MANAGEMENT = 2
const MY_CENTRE = 3

const STOPPED = '服务关闭，请联系店长或申请离职'
const reviews: Record<number, string> = {
  0: '店铺正在审核中，您可以添加商品或者编辑店铺信息',
  2: '店铺审核未通过，请重新提交申请',
}

/** The reason why the member may not open this tab, if any. */
async function refusal(member: Partial<UserInfo> | null, index = ORDERS) {
  if (!member) return '服务器返回异常，请稍后重试'
  if (sameCode(member.is_clerk, 2)) return reviews[Number(member.is_pass)]
  if (sameCode(member.is_stop_service, 2)) return STOPPED
  if (index === MANAGEMENT) return sameCode(member.is_manage, 1) ? undefined : '权限不足，不能进入店铺'
  if (sameCode(member.is_rider, 1)) return undefined
  const { data: relation } = await orderApi.shop_relation()
  return sameCode(relation?.identity_authority, 1) ? undefined : '暂无权限管理订单'
}

/** Rejects when the switch is refused, and tells why. Each tap reads the rights, so changes apply at once. */
async function beforeSwitch(index: number) {
  if (index === MY_CENTRE) return
  showLoading()
  const reason = await uCenterApi
    .init()
    .then(({ data }) => refusal(data, index))
    .finally(hideLoading)
  if (!reason) return
  showToast({ title: reason, mask: reason !== STOPPED })
  throw reason
}

function Change(index: number) {
  if (index === COUNTER_ORDERING) $navTo('/package/order/menu/index', { title: '代客点餐' })
}

/** The bottom tab bar and its permission check. */
export const $TabBar = { list, refusal, beforeSwitch, Change }
