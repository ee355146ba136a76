/*
 * Generates commission, points and withdrawal rows, keeps them as one slice of the world's state
 * and serves them page by page. Today's total is summed from the same commission rows that the
 * list shows, so the two agree.
 */
import type { CommissionRow, CommissionWithdrawal, PointsRow } from '@/common/api/records/referral'
import { dayFromToday } from '@/common/dates'
import { fromCents, sumYuan } from '@/common/values'
import type { Domain, World } from '../../domain'
import { pageOf } from '../../paging'
import { hoursAgo, nameOf, times } from './samples'

const commission = (world: World) =>
  times(26, (index): CommissionRow => {
    // The index chooses the variant: 4, 13 and 22 are returned, 6, 13 and 20 are bonuses, so 13 is
    // both.
    const isReturned = index % 9 === 4
    const isBonus = index % 7 === 6
    // Bonuses are 20.00 each; other amounts start at 86 cents, then 86 + 137 = 2.23, and stay
    // below 6.06. Being returned decides the status before the rule for the newest three.
    return {
      buyername: isBonus ? '达人周奖励' : nameOf(index),
      update_type: isReturned ? 2 : 1,
      yjbcost: fromCents(isBonus ? 2000 : 86 + ((index * 137) % 520)),
      addtime: hoursAgo(world, 1 + index * 11),
      shopphone: isBonus ? '' : `027-5500${1001 + (index % 4)}`,
      status: isReturned ? 3 : index < 3 ? 2 : 1,
      type: isBonus ? 2 : 1,
    }
  })

/**
 * The positions are the ids that `memberLog` filters by, so the order has to stay.
 */
const pointTypes = ['全部', '消费积分', '推荐积分', '积分扣回']

const points = (world: World) =>
  times(28, (index) => {
    // Indexes 3, 10, 17 and 24 are deductions; the others alternate between 1 and 2. The id is
    // kept beside the row because the row's own `type` tells just gain from deduction.
    const typeid = index % 7 === 3 ? 3 : 1 + (index % 2)
    const row: PointsRow = {
      username: nameOf(index),
      type: typeid === 3 ? 2 : 1,
      score: 12 + ((index * 17) % 70),
      addtime: world.time(-90 - index * 530),
      shopname: index % 3 ? '周记砂锅粥' : '晴天烘焙',
      title: ['下单奖励', '推荐奖励', '退款扣回'][typeid - 1]!,
    }
    return { typeid, row }
  })

/**
 * The newest has status 0, indexes 2 and 7 have status 2, the rest 1. Amounts cycle through 50,
 * 75, 100 and 125.
 */
const withdrawals = (world: World) =>
  times(12, (index): CommissionWithdrawal => ({
    amount: fromCents(5000 + (index % 4) * 2500),
    status: index === 0 ? 0 : index % 5 === 2 ? 2 : 1,
    create_time: hoursAgo(world, 5 + index * 170),
    draw_type: index % 3 ? 1 : 2,
  }))

const statementsOf = (world: World) =>
  world.slice('referral statements', () => ({
    commission: commission(world),
    points: points(world),
    withdrawals: withdrawals(world),
  }))

function todaysCommission(world: World) {
  // Matches the calendar day by text prefix, not the last 24 hours.
  const rows = statementsOf(world).commission.filter(({ addtime }) => addtime.startsWith(dayFromToday()))
  // Returned commissions are subtracted, so the total can fall below zero.
  return sumYuan(rows.map(({ update_type, yjbcost }) => (update_type === 1 ? yjbcost : -Number(yjbcost))))
}

export const statementOperations: Domain = {
  'GET /api/dr/distributionMyyj': ({ world }) => ({ todaycost: todaysCommission(world) }),
  'GET /api/dr/commissionList': ({ world, params }) =>
    pageOf(statementsOf(world).commission, params.page).list,
  'GET /api/dr/masterWithdraw': ({ world, params }) =>
    pageOf(statementsOf(world).withdrawals, params.page).list,
  'GET /api/score/memberScoreType': () => pointTypes,
  'GET /api/score/memberLog': ({ world, params }) => {
    const wanted = Number(params.typeid)
    // Type 0, a missing type and a non-numeric one all let every row through.
    const found = statementsOf(world).points.filter(({ typeid }) => !wanted || typeid === wanted)
    return pageOf(
      found.map(({ row }) => row),
      params.page,
    )
  },
}
