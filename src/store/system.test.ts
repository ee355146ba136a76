/*
 * Checks where a sign-in leads and when, and what it leaves in storage. `request`, `reLaunch` and
 * the order channel are mocked while the store and its storage code run for real, so a test reads
 * the result from recorded calls and stored values. Before each test `beforeEach` gives a new
 * Pinia, a launch without an invitation and a backend that refuses; a test then changes only the
 * part it is about.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { safeJsonParse } from '@/common/json'
import { $WS } from '@/common/lib/webSocket'
import { setLaunchOptions } from '@/platform/launch'
import { reLaunch } from '@/platform/navigation'
import { request } from '@/platform/request'
import { getStorage, setStorage } from '@/platform/storage'
import { type ShopChooser, useSystem } from './system'

vi.mock('@/platform/request')
vi.mock('@/platform/navigation')
vi.mock('@/common/lib/webSocket')

/**
 * One shop and a passed review: nothing holds this sign-in up, and `route` may open the orders.
 */
const owner = { token: 't', uid: 7, shopid: 1, real_shopid: 1, shop_num: 1, is_pass: 1 }
const orders = '/pages/order/index/index'
const myCentre = '/pages/ucenter/index/index'
/**
 * The paths opened since the last `mockClear`, oldest first. An empty list means that the app
 * stayed where it was.
 */
const opened = () => vi.mocked(reLaunch).mock.calls.flat()

beforeEach(() => {
  setActivePinia(createPinia())
  setLaunchOptions({ route: '', query: {} })
  vi.mocked(reLaunch).mockClear()
  vi.mocked($WS.init).mockClear()
  vi.mocked(request).mockResolvedValue({ statusCode: 200, data: { code: 500, msg: '' } })
})

it.each([
  ['the orders', owner, undefined, orders, undefined],
  ['the tab that was left', owner, 'pages/index/index', '/pages/index/index', undefined],
  ['my centre in place of any other page', owner, 'package/shop/goods/index/index', myCentre, undefined],
  [
    'my centre while the shop is under review',
    { ...owner, is_pass: 0 },
    'pages/index/index',
    myCentre,
    'kept',
  ],
])('a sign-in opens %s', (_, info, route, target, remembered) => {
  const system = useSystem()
  if (route) system.setRedirect({ route, options: { id: '1' } })
  // Not awaited: without an invitation or a chooser, `login` reaches `route` before any await, so
  // the next line already sees the page.
  system.login(info)
  expect(opened()).toEqual([target])
  // With `is_pass` 0 `route` returns before `clearRedirect`, so the page stays remembered. In the
  // other cases it was cleared or never set.
  expect(system.lastPage && 'kept').toBe(remembered)
})

it('with several shops waits for the choice, which pages and order channel then follow', async () => {
  const system = useSystem()
  let choose: (shop: number) => void = () => {}
  // Hands `resolve` out, so that the test decides when the user chooses.
  const chooser: ShopChooser = () => new Promise((resolve) => (choose = resolve))
  system.login({ ...owner, shop_num: 3 }, chooser)
  expect(opened()).toEqual([])

  choose(2)
  await vi.waitFor(() => expect(opened()).toEqual([orders]))
  // Only the last call counts, since `login` has already opened the channel for shop 1 before it
  // asks.
  expect($WS.init).toHaveBeenLastCalledWith(7, 2)
  expect(getStorage('shopId')).toBe(2)
  const chosen = { ...owner, shop_num: 3, shopid: 2, real_shopid: 2 }
  expect([getStorage('loginInfo'), system.loginInfo]).toEqual([chosen, chosen])
})

it('stays where it is when the user closes the choice', async () => {
  // `login` turns the rejection into undefined and returns before `route`, so awaiting it does not
  // throw.
  await useSystem().login({ ...owner, shop_num: 3 }, () => Promise.reject(undefined as unknown as Error))
  expect(opened()).toEqual([])
})

// `time` is the exact wait in milliseconds before the page opens: 299 is too early for a refusal,
// 300 is enough.
it.each<[name: string, answer: () => ReturnType<typeof request>, time: number]>([
  ['is refused', () => Promise.resolve({ statusCode: 200, data: { code: 500, msg: '' } }), 300],
  ['is cut off, as by a reload', () => Promise.reject(new Error('aborted')), 300],
  ['hangs', () => new Promise(() => {}), 5000],
])(
  'an invitation that %s delays the first page, and opens none after a sign-out',
  async (_, answer, time) => {
    vi.useFakeTimers()
    setLaunchOptions({ route: '', query: { invitecode: 'old' } })
    vi.mocked(request).mockImplementation(answer)
    const system = useSystem()
    system.login(owner)
    expect(getStorage('loginInfo')).toEqual(owner)
    expect(request).toHaveBeenLastCalledWith(
      expect.objectContaining({ data: { invite: 'old' }, header: { 'api-key': 't' } }),
    )
    await vi.advanceTimersByTimeAsync(time - 1)
    expect(opened()).toEqual([])
    await vi.advanceTimersByTimeAsync(1)
    expect(opened()).toEqual([orders])

    system.login(owner)
    // Ends the sign-in while its invitation is pending. `isCurrent` is then false, so the list
    // keeps only the page of the first sign-in.
    system.logout()
    await vi.advanceTimersByTimeAsync(time)
    expect(opened()).toEqual([orders])
    vi.useRealTimers()
  },
)

it('an approval counts from the next start on, but not for another sign-in', () => {
  const system = useSystem()
  system.login({ ...owner, is_pass: 0 })
  system.setPass(1)
  expect(safeJsonParse(getStorage('loginInfo'))).toEqual(owner)
  const ofOtherTab = { ...owner, token: 'u', is_pass: 0 }
  // The stored token is now `u` while the store still holds `t`, so `keep` must leave the stored
  // record alone.
  setStorage('loginInfo', ofOtherTab)
  system.setPass(1)
  expect(getStorage('loginInfo')).toEqual(ofOtherTab)
  system.logout()
  // Nothing is stored any more, and `keep` must not write a record that holds `is_pass` alone.
  system.setPass(1)
  expect(getStorage('loginInfo')).toBeUndefined()
})
