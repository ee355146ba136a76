/*
 * Builds the detail page of a reservation order on top of the ordinary one. reservationDetailOf
 * takes everything from detailOf, then overrides the fields that a reservation shows differently
 * and adds its linked orders, customer labels and stocking log.
 */
import type { LinkedOrder, ReservationDetail } from '@/common/api/records/stocking'
import type { Call } from '../../domain'
import { groupBuysOf } from '../orders/lists'
import { related } from '../orders/reservations'
import { type DemoOrder, timeText } from '../orders/sample'
import { storeOf } from '../orders/store'
import { detailOf, numberOf } from './record'

const linked = (order: DemoOrder): LinkedOrder => ({
  id: order.id,
  dno: numberOf(order),
  huodaofukuan: order.cash_on_delivery,
})

/** Samples that were stocked from the start have no entries of their own. */
function stockingsOf({ stockings, package_num, created }: DemoOrder) {
  // Dated twenty minutes after creation, with created counted in seconds.
  const first = {
    title: '备货',
    time: timeText(created + 20 * 60),
    kuaidi: package_num,
    tuan: 0,
  }
  // An existing list wins even when it is empty; the made-up entry appears only for an order with
  // packages.
  return stockings ?? (package_num ? [first] : [])
}

/** A reservation order in the form of its detail page. */
export function reservationDetailOf(call: Call, order: DemoOrder): ReservationDetail {
  const { orders, labels } = storeOf(call.world)
  const merged = orders.filter(({ merged_into }) => merged_into === order.id)
  // For a masked number the page gets two candidates, each filling the four asterisks with other
  // digits. A full number gives an empty list.
  const isMasked = order.revphone.includes('*')
  const hasCoupon = order.baoyue === 1
  // detailOf must come after the raw order and before the fields below, or its orderstatus and
  // buyerphone would win. Below status 3, orderstatus is 1 before stocking and 2 after it.
  return {
    ...order,
    ...detailOf(call, order),
    orderstatus: order.status < 3 ? 1 + order.is_stock_up : order.status,
    rev_type_type: order.rev_type,
    revname: order.username,
    buyername: order.username,
    buyerphone: order.revphone,
    editPhone: Number(order.status < 3),
    possible_mobile: isMasked ? ['0132', '7165'].map((middle) => order.revphone.replace('****', middle)) : [],
    desc: order.content,
    label_list: labels.filter(({ buyeruid }) => buyeruid === order.buyeruid).map(({ title }) => title),
    time: order.reservation_time,
    is_merge_rev: merged.length > 0,
    merge_list: merged.map(linked),
    merge_rev_id: order.merged_into,
    batch_list: related(call.world, order).map(linked),
    tuangou_list: groupBuysOf(call, order).map(linked),
    rev_arrear_type: order.is_arrears ? 2 : order.status === 3 ? 3 : 4,
    estimated_count: order.package_rate + Number(hasCoupon),
    is_use_juan: Number(hasCoupon),
    yh_class: 1,
    yh_limit: 2,
    yhnum: 1,
    additional_desc: order.package_rate > 1 ? '含大件' : '',
    reservation_log: stockingsOf(order),
  }
}
