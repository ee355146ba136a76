import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { startAfresh } from '@/platform/runtime'
import { getStorage, setStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'
import { watchOtherTabs } from './restore'

vi.mock('@/platform/runtime')
vi.mock('@/platform/request')
vi.mock('@/platform/navigation')
vi.mock('@/common/lib/webSocket')

it('keeps the sign-in of another tab, also from answers that arrive before the restart', async () => {
  setActivePinia(createPinia())
  const system = useSystem()
  const owner = { token: 't', uid: 7, shopid: 1, real_shopid: 1, shop_num: 1, is_pass: 1 }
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
