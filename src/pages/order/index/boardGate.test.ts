/*
 * Checks whom the gate leads away from the board. It is mounted with a page of its own, fed member
 * records, and judged by its requests, its redirects and the toast left behind. `topPage` must
 * report the very page that was provided, since the gate compares the two by identity.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import { orderApi } from '@/common/api/order'
import { reLaunch, topPage } from '@/platform/navigation'
import { hideToast, notice } from '@/platform/notice'
import { createPage, type Page, pageKey } from '@/platform/page'
import { useBoardGate } from './boardGate'

vi.mock('@/platform/navigation', { spy: true })

const REASON = '暂无权限管理订单'
const clerk = { is_clerk: 1 }
const relation = vi.fn()
const answer = (identity_authority: number) => ({ code: 200, msg: '', data: { identity_authority } })

/** Opens the board, and reads its member as often as it shows. */
function openBoard() {
  const member = shallowRef({})
  const page = createPage({ route: '', query: {} })
  const setup = () => (useBoardGate(member), () => null)
  mount({ setup }, { global: { provide: { [pageKey as symbol]: page } } })
  vi.mocked(topPage).mockReturnValue(page)
  return async (record: object) => {
    // A copy each time, because a shallow ref wakes its watcher only for a new object, and the
    // same record is shown twice.
    member.value = { ...record }
    await flushPromises()
  }
}

beforeEach(() => {
  vi.mocked(reLaunch).mockReset()
  relation.mockReset()
  vi.spyOn(orderApi, 'shop_relation').mockImplementation(relation)
  // Two of the cases expect no toast, so one left by an earlier case must go.
  hideToast()
})

it.each([
  { who: 'an owner', record: { is_clerk: 2, is_pass: 1 }, requests: 0 },
  { who: 'a clerk with the right', record: clerk, right: 1, requests: 1 },
  { who: 'a clerk without it', record: clerk, right: 0, requests: 1, reason: REASON },
])('asks once for $who', async ({ record, right = 1, requests, reason }) => {
  relation.mockResolvedValue(answer(right))
  const show = openBoard()
  await show(record)
  await show(record)
  expect(relation).toHaveBeenCalledTimes(requests)
  expect(reLaunch).toHaveBeenCalledTimes(reason ? 1 : 0)
  expect(notice.value?.title).toBe(reason)
})

it('leaves an order over the board open, and asks again when that is closed', async () => {
  relation.mockResolvedValue(answer(0))
  const show = openBoard()
  // Only the first answer meets another page on top. The gate then keeps its watcher, so the
  // second showing asks again.
  vi.mocked(topPage).mockReturnValueOnce({} as Page)
  await show(clerk)
  expect(reLaunch).not.toHaveBeenCalled()
  await show(clerk)
  expect(reLaunch).toHaveBeenCalledOnce()
})
