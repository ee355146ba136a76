/*
 * Mounts the report page for a clerk, moves a fake clock from day to day and compares the days
 * that each show asks for.
 */
import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { afterEach, expect, it, vi } from 'vitest'
import { reportApi } from '@/common/api/report'
import { WmDayRange } from '@/components'
import { createPage, pageKey, run } from '@/platform/page'
import { useSystem } from '@/store/system'
import ReportPage from './index.vue'

// Without this the fake clock would stay in force for later tests.
afterEach(() => void vi.useRealTimers())

it("shows a clerk's figures of the new day after a night, but keeps picked days", () => {
  vi.useFakeTimers({ now: new Date('2024-05-01T22:00:00') })
  // A failing read is enough, since only its arguments are examined.
  const read = vi.spyOn(reportApi, 'initClerk').mockRejectedValue(undefined)
  const page = createPage({ route: '', query: { clerkid: '5' } })
  const pinia = createPinia()
  useSystem(pinia).$patch({ hasLogin: true })
  const view = mount(ReportPage, { global: { plugins: [pinia], provide: { [pageKey as symbol]: page } } })
  const shownOn = (day: string) => {
    vi.setSystemTime(new Date(`${day}T08:00:00`))
    run(page, 'show')
    const { starttime, endtime } = read.mock.lastCall![0] as Record<string, string>
    return [starttime, endtime]
  }
  // Mounting alone reads nothing; the first read comes with the page's show.
  expect(read).not.toHaveBeenCalled()
  expect(shownOn('2024-05-01')).toEqual(['2024-05-01', '2024-05-01'])
  expect(shownOn('2024-05-02')).toEqual(['2024-05-02', '2024-05-02'])
  // Picking only the start also fixes the end: it stays at 2024-05-02 when the clock moves to the
  // 3rd.
  view.getComponent(WmDayRange).vm.$emit('update:start', '2024-04-30')
  expect(shownOn('2024-05-03')).toEqual(['2024-04-30', '2024-05-02'])
  expect(read).toHaveBeenCalledTimes(3)
})
