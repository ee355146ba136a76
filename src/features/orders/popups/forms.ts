import { orderApi } from '@/common/api/order'
import type { OrderInfo } from '@/common/api/records/order'
import type { Id } from '@/common/lib/http'
import { perform } from '@/common/use/perform'
import { keepChanges } from '@/common/values'
import { openForm } from '@/components'

/** Asks why a reservation is rejected; the text is empty when skipped. */
export const openRejectReason = () =>
  openForm({
    title: '拒绝用户预约成功',
    fields: [{ key: 'text', label: '拒绝理由', type: 'textarea', required: '请输入拒绝理由' }],
    skipText: '跳过',
    confirmText: '确认',
  })

/** Asks for the storage rack of received goods; empty when skipped. */
export const openStorageRack = (submit: (rack: object) => unknown) =>
  openForm({
    title: '货架号',
    fields: [
      { key: 'shelf_number', label: '货架号', required: '请输入货架号' },
      { key: 'desc', label: '备注（非必填）', type: 'textarea', placeholder: '备注信息' },
    ],
    skipText: '跳过',
    confirmText: '确认',
    submit: (texts) => submit(texts.shelf_number ? texts : {}),
  })

export const openOrderRemark = ({ id, shop_desc }: OrderInfo) =>
  openForm({
    title: '订单备注',
    fields: [
      {
        key: 'remark',
        type: 'textarea',
        value: shop_desc,
        placeholder: '输入备注内容',
        required: '请输入备注内容',
      },
    ],
    submit: ({ remark }) => perform(() => orderApi.setReservationDesc({ id, desc: remark }), { toast: true }),
  })

type Seats = Partial<Pick<OrderInfo, 'people_number' | 'buycode'>>

const seatsOf = ({ people_number, buycode }: Seats) => ({
  number: String(people_number ?? ''),
  desk: buycode ?? '',
})

/** Changes the guests and the table of a dine-in order. Empty fields are sent as they are. */
export function openDineSetOrder(order: Seats & { id: Id }, toast: string | true) {
  const shown = seatsOf(order)

  /** Both go out, so the order is read first: another phone may have changed the one that was not typed here. */
  async function save(texts: typeof shown) {
    const { data } = await orderApi.get(order.id)
    const { number, desk } = keepChanges(seatsOf(data), shown, texts)
    return orderApi.dineSetOrder({ order_id: order.id, number: number || texts.number, desk })
  }

  return openForm({
    title: '修改堂食订单',
    fields: [
      {
        key: 'number',
        label: '用餐人数',
        value: shown.number,
        placeholder: '用餐人数',
        decimals: 0,
        filter: (text) => text.replace(/^0+/, ''),
        // Not every record tells them, and an empty field would take them away.
        required: shown.number ? undefined : '请输入用餐人数',
      },
      { key: 'desk', label: '桌号', value: shown.desk, placeholder: '桌号' },
    ],
    submit: (texts) => perform(() => save(texts), { toast }),
  })
}

export const openAdditionalCharges = ({ id }: OrderInfo) =>
  openForm({
    title: '加收服务费',
    fields: [
      { key: 'num', label: '加收次数：', decimals: 0, required: '请输入加收次数' },
      { key: 'desc', label: '加收备注：', type: 'textarea' },
    ],
    confirmText: '确认',
    submit: ({ num, desc }) => perform(() => orderApi.orderAdditional({ id, num, desc }), { toast: true }),
  })
