import { orderApi } from '@/common/api/order'
import type { OrderInfo } from '@/common/api/records/order'
import type { Id } from '@/common/lib/http'
import { perform, readFirst } from '@/common/use/perform'
import { openForm } from '@/components'
import { sharedRecord } from '@/store/sharedRecord'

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

/** Changes the guests and the table of a dine-in order. Empty fields are sent as they are. */
export async function openDineSetOrder(order: Seats & { id: Id }, toast: string | true) {
  let guests = ''
  const record = sharedRecord(async () => {
    const { data } = await orderApi.get(order.id)
    guests = String(data.people_number ?? order.people_number ?? '')
    return { number: guests, desk: data.buycode ?? '' }
  })
  // Not every record tells the guests. An empty number would then take them off the order.
  const save = ({ number, desk }: { number: string; desk: string }) =>
    number || guests
      ? orderApi.dineSetOrder({ order_id: order.id, number, desk })
      : orderApi.saveDeskCode(order.id, desk)
  // The list or page below may be out of date.
  const { number, desk } = await readFirst(record.load())
  return openForm({
    title: '修改堂食订单',
    fields: [
      {
        key: 'number',
        label: '用餐人数',
        value: number,
        placeholder: '用餐人数',
        decimals: 0,
        filter: (text) => text.replace(/^0+/, ''),
      },
      { key: 'desk', label: '桌号', value: desk, placeholder: '桌号' },
    ],
    submit: (seats) => perform(() => record.save(seats, () => save(seats)), { toast }),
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
    countsTwice: true,
    submit: ({ num, desc }) => perform(() => orderApi.orderAdditional({ id, num, desc }), { toast: true }),
  })
