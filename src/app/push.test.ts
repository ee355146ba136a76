import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { removeStore, setStore } from '@/common/storage'
import { useSystem } from '@/store/system'
import { receivePush } from './push'

it('announces a new order until the user signs out', () => {
  setActivePinia(createPinia())
  const system = useSystem()
  const play = vi.fn().mockResolvedValue(undefined)
  const reload = vi.fn()
  system.setPlayer(play)
  system.setBreakOrder(reload)

  setStore('loginInfo', { token: 't' })
  receivePush({ type: 1, isbefore: 2 })
  expect(play).toHaveBeenCalledExactlyOnceWith([expect.stringContaining('newPaoTui')])
  expect(reload).toHaveBeenCalledOnce()

  removeStore('loginInfo')
  receivePush({ type: 1, isbefore: 2 })
  expect(play).toHaveBeenCalledOnce()
  expect(reload).toHaveBeenCalledOnce()
})
