/*
 * Mounts the order card with a blank order plus a few changed fields and looks at the requests it
 * emits as 'action' events. The card does not act by itself here: a tap shows up as a request such
 * as ['copyPhone'], which the tests compare in order.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { blankOrder } from '~demo/domains/orders/blank'
import { type CardHost, freshFlags } from './card/context'
import OrderCard from './OrderCard.vue'

const host: CardHost = { tabIndex: 3, userInfo: {}, show_table_number: 1, dish_ready_to_fastdone: 0 }

function card(order: Partial<ShownOrder>, more: Partial<CardHost> = {}) {
  const shown = { ...blankOrder, ...freshFlags, ...order }
  const wrapper = mount(OrderCard, { props: { order: shown, host: { ...host, ...more } } })
  // Each event carries the order and the request; the order is dropped, and no event at all gives
  // an empty list.
  const asked = () => wrapper.emitted<[ShownOrder, unknown[]]>('action')?.map(([, request]) => request) ?? []
  const tap = (text: string) =>
    wrapper
      .findAll('button')
      .find((button) => button.text() === text)!
      .trigger('click')
  return { wrapper, asked, tap }
}

it('asks for what was tapped, and for the details only on a tap beside it', async () => {
  const { wrapper, asked, tap } = card({
    reservation_id: 5,
    revphone: '13812345678',
    order_type_name: 'is_send',
  })
  await tap('复制')
  await wrapper.get('[aria-label=拨打电话]').trigger('click')
  await tap('更多')
  // The four taps must give exactly four requests, so a tap on a button may not also open the
  // details through the header.
  await wrapper.get('header').trigger('click')
  expect(asked()).toEqual([['copyPhone'], ['callPhone'], ['openMoreList'], ['navDetail']])
})

it('only takes ticks while a batch is picked', async () => {
  const { wrapper, asked } = card({ is_collect: 1 }, { orderOverAllShow: true, batchButtonMenuId: 0 })
  expect(wrapper.get('.sheet').attributes()).toHaveProperty('inert')
  await wrapper.get('[role=checkbox]').trigger('click')
  expect(asked()).toEqual([['orderOverCheckChange']])
  // Batch kind 0 looks at is_collect, and it is also the default, so an order with just is_receipt
  // gets no checkbox.
  expect(card({ is_receipt: 1 }, { orderOverAllShow: true }).wrapper.find('[role=checkbox]').exists()).toBe(
    false,
  )
})

it('takes no tap on a button that has just come into the place of another', async () => {
  const { wrapper } = card({ status: 1 })
  // A copy replaces the order while the card stays mounted, which lets the card compare the old
  // buttons with the new ones.
  const order = { ...wrapper.props('order'), is_make: 1 }
  await wrapper.setProps({ order })
  expect(wrapper.get('.card-buttons').classes()).toContain('pointer-events-none')
})
