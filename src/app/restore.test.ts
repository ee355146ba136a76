/*
 * Runs handleLogin and watchOtherTabs on a real store and storage, with requests, navigation and
 * restart mocked. The tests change the stored sign-in while an answer or a restart is pending,
 * then check that nothing late overwrites it.
 */
import { flushPromises } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { loginApi } from '@/common/api/login'
import { setLaunchOptions } from '@/platform/launch'
import { request } from '@/platform/request'
import { startAfresh } from '@/platform/runtime'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'
import { handleLogin, watchOtherTabs } from './restore'

// Mocked without a factory, startAfresh only records its call, so the last test can go on acting
// as the page that awaits its restart.
vi.mock('@/platform/runtime')
vi.mock('@/platform/request')
vi.mock('@/platform/navigation')
vi.mock('@/common/lib/webSocket')

const owner = { token: 't', uid: 7, shopid: 1, real_shopid: 1, shop_num: 1, is_pass: 1 }
const other = { ...owner, token: 'u', uid: 8 }

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(request).mockResolvedValue({ statusCode: 200, data: { code: 200, msg: '', data: {} } })
})

// Only the first change keeps token and uid, so the signature joins the record with shopid 2. The
// other three must drop it.
it.each([
  [
    'another tab changes the shop',
    () => setStorage('loginInfo', { ...owner, shopid: 2 }),
    { ...owner, shopid: 2, usersig: 'new' },
  ],
  ['another tab signs in', () => setStorage('loginInfo', other), other],
  ['another tab signs out', () => removeStorage('loginInfo'), undefined],
  ['another member signs in', () => useSystem().login(other), other],
])(
  'the start does not wait for the messaging signature, which belongs to its sign-in: %s',
  async (_, change, kept) => {
    let answer = () => {}
    // Stays pending until answer() runs, so handleLogin can only return true below if it does not
    // wait for the signature.
    vi.spyOn(loginApi, 'imSign').mockReturnValue(
      new Promise((resolve) => (answer = () => resolve({ code: 200, msg: '', data: { Usersig: 'new' } }))),
    )
    setStorage('loginInfo', owner)
    expect(await handleLogin()).toBe(true)

    void change()
    answer()
    await flushPromises()
    expect(getStorage('loginInfo')).toEqual(kept)
  },
)

it('a start does not count as signed in if the sign-in has ended before the first page', async () => {
  setLaunchOptions({ route: '', query: { invitecode: 'old' } })
  setStorage('loginInfo', owner)
  const start = handleLogin()
  // Runs while handleLogin is suspended at system.login, so its closing isCurrent check sees the
  // sign-out.
  useSystem().logout()
  expect(await start).toBe(false)
  setLaunchOptions({ route: '', query: {} })
})

it('keeps the sign-in of another tab, also from answers that arrive before the restart', async () => {
  const system = useSystem()
  await system.login(owner)
  watchOtherTabs()

  setStorage('loginInfo', other)
  setStorage('adminLogin', 'true')
  // Browsers send this event only to other tabs, so it is dispatched by hand. Stored uid 8 then
  // differs from uid 7 in the store.
  window.dispatchEvent(new StorageEvent('storage', { key: 'loginInfo' }))
  system.setPass(1)
  system.followShop(2)
  expect(startAfresh).toHaveBeenCalledOnce()
  expect(getStorage('loginInfo')).toEqual(other)
  expect(getStorage('adminLogin')).toBe('true')
})
