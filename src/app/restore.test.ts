import { flushPromises } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { loginApi } from '@/common/api/login'
import { startAfresh } from '@/platform/runtime'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'
import { handleLogin, watchOtherTabs } from './restore'

vi.mock('@/platform/runtime')
vi.mock('@/platform/request')
vi.mock('@/platform/navigation')
vi.mock('@/common/lib/webSocket')

const owner = { token: 't', uid: 7, shopid: 1, real_shopid: 1, shop_num: 1, is_pass: 1 }

beforeEach(() => setActivePinia(createPinia()))

it.each([
  ['changes the shop', { ...owner, shopid: 2 }, { ...owner, shopid: 2, usersig: 'new' }],
  ['signs in', { ...owner, token: 'u' }, { ...owner, token: 'u' }],
  ['signs out', undefined, undefined],
])(
  'starts without the messaging signature, which is stored only for its own sign-in: another tab %s',
  async (_, other, kept) => {
    let answer = () => {}
    vi.spyOn(loginApi, 'imSign').mockReturnValue(
      new Promise((resolve) => (answer = () => resolve({ code: 200, msg: '', data: { Usersig: 'new' } }))),
    )
    setStorage('loginInfo', owner)
    expect(await handleLogin()).toBe(true)

    if (other) setStorage('loginInfo', other)
    else removeStorage('loginInfo')
    answer()
    await flushPromises()
    expect(getStorage('loginInfo')).toEqual(kept)
  },
)

it('keeps the sign-in of another tab, also from answers that arrive before the restart', async () => {
  const system = useSystem()
  await system.login(owner)
  watchOtherTabs()

  const other = { ...owner, token: 'u', uid: 8 }
  setStorage('loginInfo', other)
  window.dispatchEvent(new StorageEvent('storage', { key: 'loginInfo' }))
  system.setPass(1)
  system.followShop(2)
  expect(startAfresh).toHaveBeenCalledOnce()
  expect(getStorage('loginInfo')).toEqual(other)
})
