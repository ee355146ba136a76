import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import SuggestRow from './SuggestRow.vue'

test('drops a late answer, and shows the chosen text again when it is left without a choice', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const search = (text: string) =>
    new Promise<string[]>((resolve) => setTimeout(resolve, text === '慢' ? 1000 : 10, [`${text}支行`]))
  const row = mount(SuggestRow, {
    props: { label: '开户行', placeholder: '', chosen: '青石支行', delay: 200, search, textOf: String },
  })
  const field = row.get('input')
  for (const text of ['慢', '快']) {
    await field.setValue(text)
    await vi.advanceTimersByTimeAsync(300)
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(row.get('[role=listbox]').text()).toBe('快支行')

  await field.trigger('blur')
  await vi.advanceTimersByTimeAsync(400)
  expect(row.find('[role=listbox]').exists()).toBe(false)
  expect(field.element.value).toBe('青石支行')
  expect(row.emitted('choose')).toBeUndefined()
})
