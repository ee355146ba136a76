/*
 * Checks the tab strip: its count badges, its change events and its filter menu. The current tab
 * stays with the host, while the chosen filter also changes inside the strip.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { WucTab } from '@/components'

it.each([
  [3, '3'],
  ['99', '99'],
  [100, '99+'],
  [0, undefined],
  ['0', undefined],
  ['', undefined],
  ['新', undefined],
  [undefined, undefined],
])('a count of %j shows %j', (tag, text) => {
  // Numbers and numeric strings are treated alike: 99 is shown as it is, 100 becomes `99+`, and
  // zero, empty or non-numeric tags show no badge.
  const badge = mount(WucTab, { props: { tabList: [{ name: '新订单', tag }] } }).find('.tab-badge')
  expect(badge.exists() ? badge.text() : undefined).toBe(text)
})

it('reports another tab, never the current one, and leaves the change to the host', async () => {
  const strip = mount(WucTab, { props: { tabList: [{ name: '新订单' }, { name: '已完成' }], tabCur: 0 } })
  const [first, second] = strip.findAll('[role=tab]')
  await first!.trigger('click')
  expect(strip.emitted()).not.toHaveProperty('change')
  await second!.trigger('click')
  expect([strip.emitted('update:tabCur'), strip.emitted('change')]).toEqual([[[1]], [[1]]])
  // The host has not changed `tabCur`, so the first tab stays selected despite the event.
  expect(first!.attributes('aria-selected')).toBe('true')
})

it('takes a filter back when it is chosen again', async () => {
  const strip = mount(WucTab, { props: { filterIcon: true, filterCur: 1 } })
  const open = () => strip.find('.filter-button').trigger('click')
  const choices = () => strip.findAll('[role=menuitemradio]')
  const current = () => choices().findIndex((choice) => choice.attributes('aria-checked') === 'true')

  await strip.setProps({ filterCur: '2' })
  await open()
  // Filter values count from 1, so the string `'2'` marks the choice at index 1.
  expect([choices().length, current()]).toEqual([3, 1])
  await choices()[1]!.trigger('click')
  // Choosing the current filter again sends an empty string instead of its number.
  expect(strip.emitted('filterHandle')).toEqual([['']])
  await open()
  // No choice is marked, although the `filterCur` prop is still `'2'`.
  expect(current()).toBe(-1)

  await strip.setProps({ is_pick: 1 })
  expect(choices()[3]!.text()).toBe('按供应商')
  await strip.setProps({ riderMode: true })
  // `riderMode` takes the fourth choice away even though `is_pick` is still 1.
  expect(choices()).toHaveLength(3)
})
