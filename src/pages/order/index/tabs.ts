import type { OrderBadges, OrderTabId, SendCounts } from '@/common/api/records/order'

interface BoardTab {
  id: OrderTabId
  name: string
  /** The name in shops that are not pickup stations. */
  shopName?: string
  badge?: keyof OrderBadges
}

export const tabs: BoardTab[] = [
  { id: 'all', name: '全部' },
  { id: 'wait', name: '新订单', badge: 'wait_num' },
  { id: 'waitsend', name: '待收/备货', shopName: '准备中', badge: 'wait_send_num' },
  { id: 'is_send', name: '待完成', shopName: '进行中', badge: 'send_num' },
  { id: 'over', name: '完成', badge: 'over_num' },
  { id: 'refund', name: '售后', badge: 'refund_num' },
  { id: 'cancel', name: '取消' },
]

/** The sub-tabs of 待完成. The index is the filter value that is sent. */
export const sendTypes: { name: string; badge?: keyof SendCounts }[] = [
  { name: '全部' },
  { name: '代送', badge: 'daisong' },
  { name: '取件', badge: 'qujian' },
  { name: '社区团', badge: 'shequtuangou' },
  { name: '自提', badge: 'ziti' },
  { name: '欠费', badge: 'qianfei' },
]
export const DELIVERIES = 1

export const sendTimes = ['全部', '更早', '昨日', '今日']
