/** The settlement card of a shop and the wallet of a rider. A balance is always the sum of its movements. */
import dayjs from 'dayjs'
import { toCents } from '@/common/values'
import { Refusal, type World } from '../../domain'
import { riderMoney } from '../orders/riders'
import { ordersOf } from '../orders/store'
import { lastDays } from './periods'
import { byDay, errandFeesOf, feesOf, only, paidIn, salesOf, total } from './sales'

export const movementKind = {
  settlement: 1,
  withdrawal: 2,
  topUp: 3,
  subsidy: 4,
  errandFee: 5,
  serviceFee: 6,
}

export interface Movement {
  time: number
  kind: number
  name: string
  /** Negative when money leaves. */
  cents: number
}

export interface DemoWithdrawal {
  id: number
  time: number
  cents: number
  /** 1 in progress, 2 paid, 3 failed, 4 waiting for the confirmation in WeChat. */
  status: number
  /** When one in progress turns into a paid one. */
  paidAt?: number
}

export interface Ledger {
  booked: Movement[]
  /** Movements that follow from the orders. */
  earned?: () => Movement[]
  withdrawals: DemoWithdrawal[]
}

export const movementsOf = ({ booked, earned }: Ledger) => [...booked, ...(earned?.() ?? [])]
export const balanceOf = (ledger: Ledger) => total(movementsOf(ledger), ({ cents }) => cents)

/** Adds a movement now; refuses one that the balance does not cover. */
export function book(world: World, ledger: Ledger, movement: Omit<Movement, 'time'>) {
  if (balanceOf(ledger) + movement.cents < 0) throw new Refusal('余额不足')
  ledger.booked.push({ ...movement, time: world.time() })
}

/** Adds four recent withdrawals, one in each state. All lie in the current month. */
function withSampleWithdrawals(booked: Movement[]): Ledger {
  const ledger: Ledger = { booked, withdrawals: [] }
  const most = Math.min(Math.floor(balanceOf(ledger) / 5 / 1000) * 1000, 500_000)
  if (most <= 0) return ledger
  for (const [index, status] of [2, 3, 4, 1].entries()) {
    const time = Math.max(
      dayjs()
        .subtract(7 - 2 * index, 'day')
        .unix(),
      dayjs().startOf('month').unix() + index,
    )
    const cents = (most * (5 - index)) / 5
    ledger.withdrawals.push({ id: index + 1, time, cents, status })
    if (status !== 3) booked.push({ time, kind: movementKind.withdrawal, name: '提现', cents: -cents })
  }
  return ledger
}

const daysAgo = (days: number) => dayjs().subtract(days, 'day').startOf('day').unix()

/** Each day's card payments and fees are booked at the following midnight. */
export const settlementCardOf = (world: World, shopId: number) =>
  world.slice(`settlement card ${shopId}`, () => {
    const { sales } = salesOf({ world, shopId }, [0, lastDays(1)[0] - 1])
    const daily = byDay(sales).flatMap(([day, ofDay]) => {
      const time = dayjs(day).add(1, 'day').unix()
      const byCard = only(ofDay, { payment: 'card' })
      const date = dayjs(day).format('MM月DD日')
      return [
        { time, kind: movementKind.errandFee, name: `${date}跑腿费`, cents: -errandFeesOf(ofDay) },
        { time, kind: movementKind.serviceFee, name: `${date}服务费`, cents: -feesOf(byCard) },
        { time, kind: movementKind.settlement, name: `${date}畔铺卡结算`, cents: paidIn(byCard) },
      ]
    })
    return withSampleWithdrawals([
      { time: daysAgo(61), kind: movementKind.topUp, name: '充值', cents: 25_000 },
      { time: daysAgo(12), kind: movementKind.subsidy, name: '后台发畔铺卡补贴金', cents: 8800 },
      ...daily.filter(({ cents }) => cents),
    ])
  })

const delivery = { kind: movementKind.errandFee, name: '跑腿配送收入' }

/** What the rider has delivered, refunded since or not. */
const deliveriesOf = (world: World, uid: number) =>
  ordersOf(world)
    .filter(({ zt_send_id, suretime }) => zt_send_id === uid && suretime)
    .map((order) => ({ ...delivery, time: order.suretime, cents: toCents(riderMoney(order)) }))

/** Each day before the start is one made-up sum in its evening. */
export const riderWalletOf = (world: World, uid: number) =>
  world.slice(`rider wallet ${uid}`, () => ({
    ...withSampleWithdrawals(
      Array.from({ length: 45 }, (_, index) => ({
        ...delivery,
        time: daysAgo(44 - index) - 3 * 3600,
        cents: 450 * (6 + Math.floor(world.random() * 14)),
      })),
    ),
    earned: () => deliveriesOf(world, uid),
  }))
