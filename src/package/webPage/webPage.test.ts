import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test } from 'vitest'
import { createPage, pageKey } from '@/platform/page'
import WebPage from './webPage.vue'

test.each([
  ['https%3A%2F%2Fexample.com%2Fbbs%3Fa%3D1%26b%3D2', 'https://example.com/bbs?a=1&b=2'],
  ['https://example.com/bbs', 'https://example.com/bbs'],
  ['javascript:alert(document.cookie)', undefined],
  ['data%3Atext%2Fhtml%2C<script>alert(1)</script>', undefined],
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
