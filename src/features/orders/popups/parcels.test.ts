/*
 * Exercises completing orders with the order API stubbed, so that no request is sent. One test
 * mounts the popup and checks which ids its form submits; the other checks when
 * completeWithFriends resolves or rejects.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { orderApi } from '@/common/api/order'
import type { OrderInfo, ParcelOrder } from '@/common/api/records/order'
import * as popup from '@/platform/popup'
import { completeWithFriends } from './completeWithFriends'
import OrderAllCompletion from './OrderAllCompletion.vue'

// Spying keeps the module's real functions, while openPopup can still be given an answer below.
vi.mock('@/platform/popup', { spy: true })

const parcel = (id: number) => ({ id, rev_type: 1, is_auto_status: 0, daycode: id }) as ParcelOrder

test('a parcel that the user has unticked stays so when the orders are read again', async () => {
  const finish = vi.spyOn(orderApi, 'finishKuaidiOrder').mockResolvedValue({ code: 200, msg: '', data: null })
  const popup = mount(OrderAllCompletion, {
    props: { question: '', parcels: [parcel(1), parcel(2)], allTicked: true },
  })
  await popup.findAll('li')[1]!.trigger('click')
  await popup.setProps({ parcels: [parcel(3), parcel(2), parcel(1)] })
  await popup.get('form').trigger('submit')
  // Order 2 was unticked before the refresh and stays out. Order 3 is new and comes ticked, and
  // the ids follow the refreshed order, hence "3,1".
  expect(finish).toHaveBeenCalledWith({ ids: '3,1', img_url: undefined })
})

test.each([
  { alert_status: 0, answer: undefined, completes: true },
  { alert_status: 1, answer: true, completes: true },
  { alert_status: 1, answer: undefined, completes: false },
])(
  'with alert_status $alert_status and the answer $answer the order itself is completed: $completes',
  async ({ alert_status, answer, completes }) => {
    const data = { alert_status, list: [parcel(1)] }
    vi.spyOn(orderApi, 'alertOtherFriendOrder').mockResolvedValue({ code: 200, msg: '', data })
    vi.mocked(popup.openPopup).mockResolvedValue(answer)
    // A rejection is how an unanswered popup stops the completion, so both outcomes become a
    // boolean to compare.
    const done = completeWithFriends({ id: 9 } as OrderInfo).then(
      () => true,
      () => false,
    )
    expect(await done).toBe(completes)
  },
)
