/*
 * Checks that a second `showLoading` updates the notice in place: the very same DOM element must
 * survive, not just an equal one.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { showLoading } from '../notice'
import NoticeHost from './NoticeHost.vue'

it('keeps the mask on screen while its percentage counts', async () => {
  const host = mount(NoticeHost)
  showLoading({ title: '1%' })
  await host.vm.$nextTick()
  const mask = host.get('.notice').element
  showLoading({ title: '2%' })
  await host.vm.$nextTick()
  expect(host.get('.notice').element).toBe(mask)
})
