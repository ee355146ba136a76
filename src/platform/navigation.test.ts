/*
 * Drives the page stack through a mounted `PageStack` and checks which pages stay open and in what
 * order their hooks run. Pages `a` and `b` are tab pages, `c` and `d` ordinary ones, and all write
 * to one diary. The stack belongs to the navigation module and outlasts a test, so each test is
 * preceded by a relaunch to `a`. The diary is emptied once that has settled, which leaves `a`
 * mounted and shown.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { defineComponent, h, nextTick } from 'vue'
import {
  asPagePath,
  getCurrentPages,
  navigateBack,
  navigateTo,
  openPages,
  pressBack,
  redirectTo,
  reLaunch,
  setupPages,
  switchTab,
} from './navigation'
import { hideLoading, showLoading } from './notice'
import { onBackPress, onHide, onLoad, onShow, onUnload, usePageEvent } from './page'
import { emitEvent } from './events'
import PageStack from './ui/PageStack.vue'

/**
 * Types only: lets `usePageEvent` and `emitEvent` accept `news`, which carries no data.
 */
declare module '@/platform/events' {
  interface AppEvents {
    news: void
  }
}

/** The hooks that have run, as "name hook". */
let diary: string[] = []
/**
 * While true, page `c` alone refuses to close.
 */
let keepsOpen = false
const onRootBack = vi.fn()

const pageNamed = (name: string) =>
  defineComponent({
    setup() {
      const write = (hook: string) => () => void diary.push(`${name} ${hook}`)
      onLoad((query) => diary.push(`${name} load ${JSON.stringify(query)}`))
      onShow(write('show'))
      onHide(write('hide'))
      onUnload(write('unload'))
      onBackPress(() => keepsOpen && name === 'c')
      usePageEvent('news', write('news'))
      return () => h('p', name)
    },
  })

const stack = () => getCurrentPages().map((page) => page.route)

/**
 * A page gets no `show` before it is mounted: its `load` promise must resolve and Vue must draw it
 * first.
 */
async function settled() {
  await flushPromises()
  await nextTick()
}

enableAutoUnmount(afterEach)

beforeEach(async () => {
  keepsOpen = false
  setupPages({
    routes: [{ path: 'a', isTabBar: true }, { path: 'b', isTabBar: true }, { path: 'c' }, { path: 'd' }],
    load: (route) => Promise.resolve(pageNamed(route)),
    onRootBack,
  })
  mount(PageStack)
  reLaunch(asPagePath('/a'))
  await settled()
  diary = []
})

describe('page stack', () => {
  it('runs the hooks of a page that opens, is covered, shows again and closes', async () => {
    navigateTo(asPagePath('/c?x=1&y=a=b'), { z: '&%', none: undefined })
    await settled()
    navigateTo(asPagePath('d'))
    await settled()
    navigateBack()
    // Asks for more than is open: with two pages left the cut starts at max(1, 2 - 5) = 1, so `a`
    // stays.
    navigateBack(5)
    await settled()
    // A closed page gets `unload` without `hide`, since `settle` skips pages marked closed.
    expect(diary).toEqual([
      'a hide',
      'c load {"x":"1","y":"a=b","z":"&%"}',
      'c show',
      'c hide',
      'd load {}',
      'd show',
      'd unload',
      'c show',
      'c unload',
      'a show',
    ])
  })

  it('keeps tab pages until the next relaunch', async () => {
    navigateTo(asPagePath('/c'))
    switchTab(asPagePath('/b'))
    await settled()
    switchTab(asPagePath('/a'))
    await settled()
    expect(diary.filter((line) => line.startsWith('a'))).toEqual(['a hide', 'a show'])
    // Neither has been moved, so both are still scrolled to where they were.
    expect(openPages.value.map((page) => page.route)).toEqual(['a', 'b'])
    // The next relaunch replaces `c` before it is mounted, so its `show` never runs.
    reLaunch(asPagePath('/c'))
    reLaunch(asPagePath('/b?later=1'))
    await settled()
    expect(stack()).toEqual(['b'])
    expect(diary).toContain('a unload')
    expect(diary).not.toContain('c show')
    expect(diary.at(-1)).toBe('b show')
  })

  it('replaces the top page only, and opens no page outside the route table', () => {
    // No wait is needed here: the stack changes within each call, and only loading and drawing
    // come later.
    navigateTo(asPagePath('/c'))
    redirectTo(asPagePath('/d'))
    navigateTo(asPagePath('/nowhere'))
    navigateTo(asPagePath('/b'))
    expect(stack()).toEqual(['a', 'd'])
  })

  it('lets a page refuse the back key, and the app decide on the last page', async () => {
    navigateTo(asPagePath('/c'))
    // `c` registers its `backPress` hook during set-up, so it must be drawn before the key is
    // pressed.
    await settled()
    keepsOpen = true
    pressBack()
    expect(stack()).toEqual(['a', 'c'])
    keepsOpen = false
    pressBack()
    expect(stack()).toEqual(['a'])
    pressBack()
    expect(stack()).toEqual(['a'])
    expect(onRootBack).toHaveBeenCalledOnce()
  })

  it('ignores the back key while the mask of an action stands', async () => {
    navigateTo(asPagePath('/c'))
    await settled()
    showLoading()
    pressBack()
    expect(stack()).toEqual(['a', 'c'])
    hideLoading()
    pressBack()
    expect(stack()).toEqual(['a'])
  })

  it('tells covered pages the news, and closed ones no more', async () => {
    navigateTo(asPagePath('/c'))
    await settled()
    emitEvent('news')
    navigateBack()
    // The listener of `c` goes when its component is unmounted, which takes a render after
    // `navigateBack`.
    await settled()
    emitEvent('news')
    expect(diary.filter((line) => line.endsWith('news'))).toEqual(['a news', 'c news', 'a news'])
  })
})
