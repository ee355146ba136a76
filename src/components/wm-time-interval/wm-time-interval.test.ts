/*
 * Checks that whatever is passed to `open` comes back when the popup is cancelled or confirmed.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { WmTimeInterval } from '@/components'

test.each([
  { opt: { type: 'time' }, period: { type: 'time' } },
  { opt: 2, period: {} },
])('gives $opt back', async ({ opt, period }) => {
  const popup = mount(WmTimeInterval)
  const press = async (name: string) => {
    // Opens the popup anew for each press, so both buttons are tried with the same `opt`.
    popup.vm.open(opt)
    await flushPromises()
    await popup
      .findAll('button')
      .find((button) => button.text() === name)!
      .trigger('click')
    await flushPromises()
  }
  await press('取消')
  await press('确定')
  expect(popup.emitted('close')).toEqual([[opt]])
  const [sent] = popup.emitted<[object]>('change')![0]!
  expect(sent).toMatchObject(period)
  // The four fields of a period plus those of `opt`: five for the object, four for the number 2,
  // which adds none.
  expect(Object.keys(sent)).toHaveLength(4 + Object.keys(period).length)
})
