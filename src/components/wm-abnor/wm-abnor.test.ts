/*
 * Checks how props mix with a state's own picture and texts: a filled prop wins, an empty title
 * falls back, and an unknown type shows only what the props bring.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { WmAbnor } from '@/components'

it.each([
  [{ type: 'DATA', title: '暂无数据' }, ['DATA.png'], '暂无数据'],
  [{ type: 'ORDER', title: '' }, ['ORDER.png'], '还没有相关订单哦'],
  [{ type: 'REQUEST_ERROR' }, ['REQUEST_ERROR.png'], '网络加载失败点击刷新'],
  [{ type: 'DATA', image: '/uploads/none.png' }, ['none.png'], '没有相关数据哦'],
  [{ type: 'UNKNOWN', title: '什么都没有' }, [], '什么都没有'],
])('%j', (props, pictures, text) => {
  const state = mount(WmAbnor, { props })
  // Compares file names only, whatever host or folder precedes them.
  expect(state.findAll('img').map((image) => image.attributes('src')?.split('/').pop())).toEqual(pictures)
  expect(state.text()).toBe(text)
})
