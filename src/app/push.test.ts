/*
 * Feeds payloads into receivePush and checks which callbacks run. The player and breakOrder sit in
 * a fresh Pinia store, while the detail's reload arrives by event. Each test stores a sign-in
 * first, since receivePush ignores messages without one.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { emitEvent } from '@/platform/events'
import { asPagePath, navigateBack, navigateTo, reLaunch, setupPages } from '@/platform/navigation'
import { removeStorage, setStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'
import { receivePush } from './push'

it('announces a new order until the user signs out', () => {
  setActivePinia(createPinia())
  const system = useSystem()
  const play = vi.fn().mockResolvedValue(undefined)
  const reload = vi.fn()
  system.setPlayer(play)
  system.setBreakOrder(reload)

  setStorage('loginInfo', { token: 't' })
  receivePush({ type: 1, isbefore: 2 })
  expect(play).toHaveBeenCalledExactlyOnceWith([expect.stringContaining('newPaoTui')])
  expect(reload).toHaveBeenCalledOnce()

  // The store still holds both callbacks, so only the missing storage entry can stop the second
  // message.
  removeStorage('loginInfo')
  receivePush({ type: 1, isbefore: 2 })
  expect(play).toHaveBeenCalledOnce()
  expect(reload).toHaveBeenCalledOnce()
})

it('reads the open order detail again, and leaves a closed one alone', () => {
  setActivePinia(createPinia())
  const routes = ['board', 'detail'].map((path) => ({ path }))
  setupPages({ routes, load: () => Promise.resolve({}), onRootBack: () => {} })
  setStorage('loginInfo', { token: 't' })
  reLaunch(asPagePath('board'))
  navigateTo(asPagePath('detail'))
  const reload = vi.fn()
  // Must follow navigateTo: the handler ties its cleanup to the page on top, so emitted earlier it
  // would outlive the detail.
  emitEvent('refreshOrderDetail', reload)

  receivePush({ type: 8 })
  expect(reload).toHaveBeenCalledOnce()
  navigateBack()
  receivePush({ type: 8 })
  expect(reload).toHaveBeenCalledOnce()
})
