/*
 * Builds a real stack of pages, mounts the bar on the top one, taps its left button and compares
 * the routes that remain. Each test starts with a new store and a new set of pages, so neither the
 * sign-in nor the stack carries over.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { WmNavBar } from '@/components'
import { asPagePath, getCurrentPages, navigateTo, reLaunch, setupPages } from '@/platform/navigation'
import { pageKey } from '@/platform/page'
import { useSystem } from '@/store/system'

/**
 * Routes have no leading slash here, as `getCurrentPages` reports them; `BackPage` adds it before
 * comparing.
 */
const SIGN_IN = 'pages/oauth/login/index/index'
const MANAGEMENT = 'pages/index/index'
const MY_CENTRE = 'pages/ucenter/index/index'
const DETAIL = 'package2/order/detail/index'
const LIST = 'package/order/history/index'

const routes = () => getCurrentPages().map(({ route }) => route)

/**
 * The first route replaces the whole stack and the others open above it, so the list reads from
 * bottom to top.
 */
function barOn([first, ...above]: string[]) {
  reLaunch(asPagePath(first!))
  for (const route of above) navigateTo(asPagePath(route))
  return mount(WmNavBar, {
    props: { isBack: true },
    global: { provide: { [pageKey]: getCurrentPages().at(-1) } },
  })
}

beforeEach(() => {
  setActivePinia(createPinia())
  setupPages({
    routes: [SIGN_IN, MANAGEMENT, MY_CENTRE, DETAIL, LIST].map((path) => ({ path })),
    load: () => Promise.resolve({}),
    onRootBack: () => {},
  })
})

// Signed out on the sign-in page, `BackPage` looks at the page below: over `DETAIL` it goes back
// two and leaves `LIST`, while over `MY_CENTRE` it relaunches `MANAGEMENT`.
describe('the left action', () => {
  it.each([
    ['signed in, one page back', true, [LIST, DETAIL, SIGN_IN], [LIST, DETAIL]],
    ['signed out, one page back', false, [LIST, DETAIL], [LIST]],
    ['from the sign-in page, past the page that asked for it', false, [LIST, DETAIL, SIGN_IN], [LIST]],
    [
      'from the sign-in page over my centre, to the management tab',
      false,
      [MY_CENTRE, SIGN_IN],
      [MANAGEMENT],
    ],
    ['from the first page, home', true, [DETAIL], [MANAGEMENT]],
  ])('%s', async (_case, hasLogin, before, after) => {
    // Set before the tap, since the way back depends on it.
    useSystem().hasLogin = hasLogin
    await barOn(before).find('button').trigger('click')
    expect(routes()).toEqual(after)
  })

  it('is the place alone when the bar shows one', () => {
    const bar = mount(WmNavBar, {
      props: { isBack: true, isPosition: true, title: '首页', position: '西湖区' },
    })
    expect(bar.text()).toBe('西湖区')
  })
})
