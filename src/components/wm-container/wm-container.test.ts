/*
 * Drives the scroll container with made-up touch and scroll events and counts its `refresh` and
 * `tolower` events. One helper mounts it on fake timers and returns the gestures and counters that
 * the tests share. The host's part is played by `setProps`, since the container only asks for a
 * refresh and is told through `refresherTriggered` when it runs and ends.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { WmContainer } from '@/components'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function container() {
  const host = mount(WmContainer, {
    props: { refresherEnabled: true, refresherTriggered: false },
    slots: { default: '<p id="row">一行</p>' },
    attachTo: document.body,
  })
  // Handlers ignore events of the moment in which they were attached.
  vi.advanceTimersByTime(1)
  const row = host.find('#row').element

  function touch(type: string, pageX: number, pageY: number) {
    // It must be cancelable, or `preventDefault` would have no effect and `defaultPrevented` would
    // stay false.
    const event = new Event(type, { bubbles: true, cancelable: true })
    Object.assign(event, { touches: [{ pageX, pageY }], changedTouches: [{ pageX, pageY }] })
    row.dispatchEvent(event)
    return event.defaultPrevented
  }
  /** Tells whether the browser was kept from scrolling. */
  function drag(x: number, y: number) {
    touch('touchstart', 0, 0)
    // Twenty even steps, as a finger would make: a pull to y = 300 moves by 15 at a time, from 15
    // to 300.
    const steps = Array.from({ length: 20 }, (_, step) =>
      touch('touchmove', (x * (step + 1)) / 20, (y * (step + 1)) / 20),
    )
    touch('touchend', x, y)
    return steps.some(Boolean)
  }
  return {
    host,
    drag,
    area: host.find('.scroll-area').element,
    // A function, so that each call counts the events emitted up to then.
    refreshes: () => host.emitted('refresh')?.length ?? 0,
  }
}

it.each([
  { gesture: 'a pull past the threshold', x: 0, y: 300, scrollTop: 0, refreshes: 1, isHeld: true },
  { gesture: 'a short pull', x: 0, y: 200, scrollTop: 0, refreshes: 0, isHeld: true },
  {
    gesture: 'a pull while the list is scrolled down',
    x: 0,
    y: 300,
    scrollTop: 5,
    refreshes: 0,
    isHeld: false,
  },
  { gesture: 'a swipe to the side', x: 400, y: 300, scrollTop: 0, refreshes: 0, isHeld: false },
  { gesture: 'scrolling', x: 0, y: -300, scrollTop: 0, refreshes: 0, isHeld: false },
])('$gesture refreshes $refreshes times', ({ x, y, scrollTop, refreshes, isHeld }) => {
  const { drag, area, refreshes: count } = container()
  // Set before the touch starts, because a list that is not at its top must scroll instead of
  // being pulled.
  area.scrollTop = scrollTop
  expect(drag(x, y)).toBe(isHeld)
  expect(count()).toBe(refreshes)
})

it('takes the next pull 600 ms after the host has finished', async () => {
  const { host, drag, refreshes } = container()
  drag(0, 300)
  await host.setProps({ refresherTriggered: true })
  // Pulled while the refresh is still running, so it must not count.
  drag(0, 300)
  await host.setProps({ refresherTriggered: false })
  vi.advanceTimersByTime(599)
  drag(0, 300)
  expect(refreshes()).toBe(1)
  vi.advanceTimersByTime(1)
  drag(0, 300)
  expect(refreshes()).toBe(2)
})

it('reports the end of the list once for each page of it', () => {
  const { host, area } = container()
  const scroll = (scrollTop: number, scrollHeight: number) => {
    // The sizes are set by hand, and `configurable` lets the next call define them again.
    for (const [name, value] of Object.entries({ scrollTop, scrollHeight, clientHeight: 700 }))
      Object.defineProperty(area, name, { value, configurable: true })
    area.dispatchEvent(new Event('scroll'))
    return host.emitted('tolower')?.length ?? 0
  }
  expect(scroll(100, 1500)).toBe(0)
  // 1500 - 760 - 700 leaves 40 below the view, near enough to report; at 800 nothing is left, but
  // this end was already reported.
  expect(scroll(760, 1500)).toBe(1)
  expect(scroll(800, 1500)).toBe(1)
  // The list has grown to 2300, so its new end counts afresh.
  expect(scroll(1600, 2300)).toBe(2)
  // Going back up to 600 above the end allows the same end to be reported again.
  expect(scroll(1000, 2300)).toBe(2)
  expect(scroll(1600, 2300)).toBe(3)
})

it('ignores a scroll that is reported after the page has closed', () => {
  const { host, area } = container()
  const onError = vi.fn()
  // Vue hands errors thrown in a component's listeners to this handler, so they would not fail the
  // test by themselves.
  host.vm.$.appContext.config.errorHandler = onError
  host.unmount()
  area.dispatchEvent(new Event('scroll'))
  expect(onError).not.toHaveBeenCalled()
})
