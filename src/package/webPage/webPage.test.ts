import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test } from 'vitest'
import { createPage, pageKey } from '@/platform/page'
import WebPage from './webPage.vue'

test.each([
  ['https://example.com/bbs?key=a%2Bb%26c', 'https://example.com/bbs?key=a%2Bb%26c'],
  ['https://example.com/bbs', 'https://example.com/bbs'],
  ['javascript:alert(document.cookie)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['100%', undefined],
  ['', undefined],
])('src %s', (src, shown) => {
  const page = createPage({ route: 'package/webPage/webPage', query: { src } })
  const view = mount(WebPage, {
    global: { plugins: [createPinia()], provide: { [pageKey as symbol]: page } },
  })
  const frame = view.find('iframe')
  expect(frame.exists() ? frame.attributes('src') : undefined).toBe(shown)
})
