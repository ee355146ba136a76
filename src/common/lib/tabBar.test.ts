/*
 * Runs the tab bar's permission check against faked member and shop relation answers. Each row
 * names a member, the order rights, the tab asked for and the refusal expected, if any. A refusal
 * has to show up twice, as the rejection value and as the title of the toast, and a permitted
 * switch must leave no toast.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { orderApi } from '@/common/api/order'
import { uCenterApi } from '@/common/api/ucenter'
import { loading, notice } from '@/platform/notice'
import { $TabBar } from './tabBar'

const [ORDERS, COUNTER, MANAGEMENT, MY_CENTRE] = [0, 1, 2, 3]
const owner = { is_clerk: 2, is_pass: 1 }
const clerk = { is_clerk: 1, is_pass: 1, is_stop_service: 0, is_manage: 0, is_rider: 0 }
const answer = (data: object | null) => Promise.resolve({ code: 200, msg: '', data }) as Promise<never>

// The notice is shared module state, so a toast from one case would otherwise be taken for the
// next one's.
beforeEach(() => (notice.value = undefined))

it.each([
  ['owner', owner, undefined, MANAGEMENT, undefined],
  ['owner', owner, undefined, ORDERS, undefined],
  [
    'owner under review',
    { ...owner, is_pass: 0 },
    undefined,
    ORDERS,
    '店铺正在审核中，您可以添加商品或者编辑店铺信息',
  ],
  ['refused owner', { ...owner, is_pass: 2 }, undefined, MANAGEMENT, '店铺审核未通过，请重新提交申请'],
  [
    'stopped clerk',
    { ...clerk, is_stop_service: 2, is_manage: 1 },
    1,
    MANAGEMENT,
    '服务关闭，请联系店长或申请离职',
  ],
  ['stopped clerk', { ...clerk, is_stop_service: 2 }, 1, MY_CENTRE, undefined],
  ['managing clerk', { ...clerk, is_manage: 1 }, undefined, MANAGEMENT, undefined],
  ['rider', { ...clerk, is_rider: 1 }, undefined, MANAGEMENT, '权限不足，不能进入店铺'],
  ['rider', { ...clerk, is_rider: 1 }, undefined, ORDERS, undefined],
  ['clerk with order rights', clerk, 1, ORDERS, undefined],
  ['clerk without order rights', clerk, 0, ORDERS, '暂无权限管理订单'],
  ['clerk without order rights', clerk, 0, COUNTER, '暂无权限管理订单'],
  ['missing member record', null, undefined, ORDERS, '服务器返回异常，请稍后重试'],
])('%s %j with order rights %j to tab %i: %s', async (_who, member, authority, index, refusal) => {
  vi.spyOn(uCenterApi, 'init').mockReturnValue(answer(member))
  const relation = vi
    .spyOn(orderApi, 'shop_relation')
    .mockReturnValue(answer({ identity_authority: authority }))
  const asked = $TabBar.beforeSwitch(index)
  if (refusal) await expect(asked).rejects.toBe(refusal)
  else await asked
  expect(notice.value?.title).toBe(refusal)
  // Undefined rights mark the rows that the member record alone decides, where the second request
  // must not be sent.
  if (authority === undefined) expect(relation).not.toHaveBeenCalled()
})

it('stays where it is, without a mask, when the member record cannot be read', async () => {
  vi.spyOn(uCenterApi, 'init').mockRejectedValue(undefined)
  await expect($TabBar.beforeSwitch(ORDERS)).rejects.toBeUndefined()
  expect(loading.value).toBeUndefined()
  // The member's own tab opens although the record still cannot be read, because it is let through
  // before the request.
  await $TabBar.beforeSwitch(MY_CENTRE)
})
