/*
 * Checks that an avatar falls back to an icon.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import WmAvatar from './wm-avatar.vue'

it('shows the icon where the picture is gone, until there is another one', async () => {
  const avatar = mount(WmAvatar, { props: { src: '/gone.png' } })
  await avatar.get('img').trigger('error')
  expect(avatar.find('img').exists()).toBe(false)
  expect(avatar.find('i').exists()).toBe(true)
  // The failure belongs to the old address; if it outlived the change, the new picture would stay
  // hidden.
  await avatar.setProps({ src: '/new.png' })
  expect(avatar.get('img').attributes('src')).toContain('/new.png')
})
