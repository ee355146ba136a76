/*
 * Serves the cash coupons of a shop from one rule and a list of batches, newest first, held per
 * shop in the world. Saving a rule also puts its batch for tomorrow at the head of the list;
 * cancelling drops the rule alone, and withdrawing marks a batch without touching the rule.
 */
import type { CashBatch, CashRule } from '@/common/api/records/campaigns'
import { dayFromToday } from '@/common/dates'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { pageOf } from '../../paging'
import { SAMPLE_SHOP } from '../../people'
import { newId } from '../goods/catalogue'

const WAITING = 1
const WITHDRAWN = 2
const SLOTS = ['09:00-11:00', '14:00-16:00', '20:00-22:00']

interface Issues {
  rule: CashRule | null
  batches: CashBatch[]
}

/**
 * The twelve batches go back day by day: index 0 is batch 61 for tomorrow, index 11 is batch 50 of
 * ten days ago. A status missing from the lookup keeps all 30 coupons.
 */
const samples = (): Issues => ({
  rule: {
    id: 61,
    num: 30,
    morning_num: 8,
    noon_num: 12,
    night_num: 10,
    cost: '5',
    limitcost: '30',
    cash_type: 1,
    yxtime: 7,
    is_reserve: 2,
  },
  batches: [1, 3, 5, 2, 4, 5, 4, 4, 5, 4, 5, 4].map((cash_status, age) => ({
    id: 61 - age,
    cost: '5',
    limitcost: '30',
    starttime: dayFromToday(1 - age),
    timeslot: SLOTS[age % 3]!,
    quannum: 30,
    surplus_quannum: { 3: 17, 4: 4, 5: 0 }[cash_status] ?? 30,
    cash_status,
  })),
})

const issuesOf = ({ world, shopId }: Call) =>
  world.slice(`cash coupons ${shopId}`, (): Issues =>
    shopId === SAMPLE_SHOP ? samples() : { rule: null, batches: [] },
  )

/** The rule's coupons are released tomorrow, as a batch that replaces one still waiting. */
function issue(call: Call) {
  const { id, quannum, ...fields } = call.params
  const rule = { ...fields, id: id ?? newId(call.world), num: quannum } as CashRule
  // `cash_type` counts from 1, so 3 picks 20:00-22:00, and a value outside 1 to 3 leaves the slot
  // empty.
  const batch: CashBatch = {
    id: newId(call.world),
    cost: rule.cost,
    limitcost: rule.limitcost,
    starttime: dayFromToday(1),
    timeslot: SLOTS[Number(rule.cash_type) - 1] ?? '',
    quannum: rule.num,
    surplus_quannum: rule.num,
    cash_status: WAITING,
  }
  const issues = issuesOf(call)
  issues.rule = rule
  issues.batches = [batch, ...issues.batches.filter(({ cash_status }) => cash_status !== WAITING)]
  return answer({ msg: id ? '修改成功' : '发放成功' })
}

export const cashCoupons: Domain = {
  'GET /api/pos/cashCouponfp': () => ({ first: 18, second: 7, third: 23 }),
  'GET /api/pos/cashCouponRule': (call) => issuesOf(call).rule,
  'POST /api/pos/cashCouponAdd': issue,
  'GET /api/pos/ReleaseCancel': (call) => {
    if (!issuesOf(call).rule) throw new Refusal('没有发放中的现金券')
    issuesOf(call).rule = null
    return answer({ msg: '已取消发放' })
  },
  'GET /api/pos/cashCouponOList': (call) => pageOf(issuesOf(call).batches, call.params.page),
  'GET /api/pos/cashCouponWithdraw': (call) => {
    const batch = issuesOf(call).batches.find(({ id }) => id === Number(call.params.id))
    // An unknown id leaves `batch` undefined, which also differs from `WAITING` and gets the same
    // refusal.
    if (batch?.cash_status !== WAITING) throw new Refusal('该批现金券不可撤回')
    batch.cash_status = WITHDRAWN
    return answer({ msg: '撤回成功' })
  },
}
