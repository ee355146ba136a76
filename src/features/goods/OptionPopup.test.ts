/*
 * Mounts the popup with a hand-made counter whose answer is held back, so that the second tap
 * falls while the first is pending.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import type { MenuGoods } from '@/common/api/records/menu'
import OptionPopup from './OptionPopup.vue'

it('adds one unit, also when 添至购物车 is tapped again before the answer', async () => {
  let answer = () => {}
  const add = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)))
  // The count is the number of calls to `add`.
  const counter = { add, reduce: add, countOf: () => add.mock.calls.length }
  const goods = { id: 1, name: '粥', cost: '28.00', have_det: 1 } as MenuGoods
  const popup = mount(OptionPopup, { props: { goods, counter } })
  const press = (name: string) =>
    popup
      .findAll('button')
      .find((one) => one.text() === name)!
      .trigger('click')
  await press('添至购物车')
  await press('添至购物车')
  expect(add).toHaveBeenCalledOnce()
  // `answer` becomes the promise's resolver only once `add` runs, so this must follow the taps.
  answer()
  await flushPromises()
  expect(popup.get('output').text()).toBe('1')
})
