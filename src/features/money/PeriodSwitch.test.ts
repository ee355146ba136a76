/*
 * Drives the switch with a faked clock and the page's show event, and looks at the choices it
 * emits.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { today } from '@/components/wm-time-interval/period'
import { createPage, pageKey, run } from '@/platform/page'
import type { PeriodChoice } from './periods'
import PeriodSwitch from './PeriodSwitch.vue'

it('chooses the same preset again when the page shows on another day, but keeps picked days', async () => {
  vi.useFakeTimers({ now: new Date('2024-05-01T22:00:00') })
  // Each call has a page of its own; the function it returns moves the clock, shows the page and
  // gives all choices emitted so far.
  const shownAgain = (current: PeriodChoice) => {
    const page = createPage({ route: '', query: {} })
    const global = { provide: { [pageKey as symbol]: page } }
    const view = mount(PeriodSwitch, { props: { current }, global })
    return async (moment: string) => {
      vi.setSystemTime(new Date(moment))
      run(page, 'show')
      await view.vm.$nextTick()
      return view.emitted('choose')
    }
  }
  const [preset, picked] = [shownAgain(1), shownAgain(today())]
  expect(await preset('2024-05-01T23:00:00')).toBeUndefined()
  expect(await preset('2024-05-02T07:00:00')).toEqual([[1]])
  // Emissions add up over the calls, so a single entry here means that a second show on 2 May
  // chose nothing more.
  expect(await preset('2024-05-02T08:00:00')).toEqual([[1]])
  expect(await picked('2024-05-02T07:00:00')).toBeUndefined()
  vi.useRealTimers()
})
