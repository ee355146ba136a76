/*
 * Runs three pickers against requests that stay open, and checks that the loading mask is there
 * from the pick until the reads have failed.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { loading } from '@/platform/notice'
import { request } from '@/platform/request'
import { useBankPickers } from './branches'
import { useRegionPicker } from './regions'

vi.mock('@/platform/request')

test.each([
  ['bank', () => useBankPickers().pickBank],
  ['city', () => useBankPickers().pickCity],
  ['region', () => useRegionPicker()],
])('a mask shows that the %s picker is coming, and keeps a second one from opening', async (_, usePicker) => {
  const pending: (() => void)[] = []
  vi.mocked(request).mockImplementation(() => new Promise((_, reject) => pending.push(reject)))
  let pick!: (codes: never) => unknown
  // The lookups start reading in onBeforeMount, so the picker has to be made inside a mounted
  // component. That first read shows no mask; only the pick does.
  mount(defineComponent({ setup: () => ((pick = usePicker()), () => null) }))
  expect(loading.value).toBeUndefined()
  void pick([] as never)
  expect(loading.value).toBeDefined()
  pending.forEach((fail) => fail())
  await flushPromises()
  expect(loading.value).toBeUndefined()
})
