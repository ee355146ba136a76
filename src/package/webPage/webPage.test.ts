/*
 * Mounts the page with a `src` in its route query and checks whether an iframe appears. The
 * configured services are set once, before any mount, and decide which addresses are shown.
 */
import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test } from 'vitest'
import { services } from '@/common/config'
import { createPage, pageKey } from '@/platform/page'
import WebPage from './webPage.vue'

services.forum.address = 'https://bbs.example.com/login_app.php'
services.manual = 'https://help.example.com/manual'
services.introduction = ''

// Another path on the manual's host is shown, while another scheme or host is not. Text before an
// @ is user info, so that row's host is evil.test. A blob address reports the origin of the
// address inside it, so comparing origins alone would let it through.
test.each([
  ['https://bbs.example.com/login_app.php?key=a%2Bb%26c', true],
  ['https://help.example.com/other', true],
  ['http://help.example.com/manual', false],
  ['https://help.example.com.evil.test/manual', false],
  ['https://help.example.com@evil.test/manual', false],
  ['blob:https://help.example.com/1', false],
  ['javascript:alert(document.cookie)', false],
  ['data:text/html,<script>alert(1)</script>', false],
  ['100%', false],
  ['', false],
])('src %s is shown: %s', (src, isShown) => {
  const page = createPage({ route: 'package/webPage/webPage', query: { src } })
  const view = mount(WebPage, {
    global: { plugins: [createPinia()], provide: { [pageKey as symbol]: page } },
  })
  const frame = view.find('iframe')
  // The exact text is compared: %2B and %26 must reach the frame still escaped.
  expect(frame.exists() ? frame.attributes('src') : undefined).toBe(isShown ? src : undefined)
})
