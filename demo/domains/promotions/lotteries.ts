/*
 * Keeps a list of lotteries for each shop in the world's state and serves listing, detail, saving,
 * switching and deleting from it. Routes that touch one existing lottery go through `named`, which
 * hands back the stored object, so assigning to it changes the list directly.
 */
import type { Lottery, LotteryRow, Prize, PrizeCoupon } from '@/common/api/records/campaigns'
import { dayFromToday } from '@/common/dates'
import { fromCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { pageOf } from '../../paging'
import { SAMPLE_SHOP } from '../../people'
import { liveProducts, termsOf } from '../coupons/products'
import { newId } from '../goods/catalogue'
import { balanceOf, settlementCardOf } from '../money/ledger'
import { idsOf } from '../orders/store'

type DemoLottery = Lottery & LotteryRow

const RUNNING = 1
const STOPPED = 2

/**
 * Given fields are spread last and win, so `prize({})` is a type 3 entry with the other fields
 * blank.
 */
const prize = (fields: Partial<Prize>): Prize => ({
  id: '',
  type: 3,
  num: '',
  cost: '',
  juan_id: '',
  juan_type: '',
  name: '',
  ...fields,
})

const names = ['周年店庆幸运转盘', '周末到店抽好礼', '老顾客回馈', '新品尝鲜抽奖']

/**
 * Newest first, each a week older. Age 0 runs from day -2 to +12 and age 1 from -9 to +5, so both
 * are RUNNING; age 2 ended on day -2. Unnamed ones count down, from 13 at age 4 to 1 at age 16.
 */
const samples = () =>
  Array.from({ length: 17 }, (_, age): DemoLottery => ({
    id: 801 + age,
    draw_name: names[age] ?? `每周抽奖第${17 - age}期`,
    status: age < 2 ? RUNNING : STOPPED,
    start_time: `${dayFromToday(-2 - 7 * age)} 09:00`,
    end_time: `${dayFromToday(12 - 7 * age)} 21:00`,
    limit_num: 1 + (age % 3),
    channel_ids: [],
    reward_list: [
      prize({ type: 1, num: 5, cost: '8.8' }),
      prize({ type: 2, num: 20, juan_id: 701, juan_type: 1, name: '满50减8元' }),
      prize({ type: 1, num: 50, cost: '0.5' }),
      prize({}),
    ],
  }))

const lotteriesOf = ({ world, shopId }: Call) =>
  world.slice(`lotteries ${shopId}`, () => (shopId === SAMPLE_SHOP ? samples() : []))

function named(call: Call) {
  // A missing or non-numeric id becomes NaN, which equals nothing, and ends in the refusal.
  const lottery = lotteriesOf(call).find(({ id }) => id === Number(call.params.id))
  if (!lottery) throw new Refusal('抽奖活动不存在')
  return lottery
}

export const lotteries: Domain = {
  'GET /api/pos/shopDrawList': (call) => {
    const all = lotteriesOf(call)
    return { ...pageOf(all, call.params.page, Number(call.params.limit)), count: all.length }
  },
  'GET /api/pos/drawInfo': named,
  'POST /api/pos/drawCreate': (call) => {
    const lottery = { ...call.params, channel_ids: idsOf(call.params.channel_ids) } as DemoLottery
    // With an id the stored lottery is updated in place, and fields not sent stay. A new one goes
    // to the front, with id and status set after the spread so the request cannot choose them.
    if (lottery.id) Object.assign(named(call), lottery)
    else lotteriesOf(call).unshift({ ...lottery, id: newId(call.world), status: RUNNING })
    return answer({ msg: '保存成功' })
  },
  'GET /api/pos/shopDrawArrive': (call) => {
    const lottery = named(call)
    lottery.status = lottery.status === RUNNING ? STOPPED : RUNNING
  },
  'GET /api/pos/drawDelete': (call) => {
    // `named` throws for an unknown id before `splice` runs; an index of -1 would remove the last
    // lottery instead.
    lotteriesOf(call).splice(lotteriesOf(call).indexOf(named(call)), 1)
  },
  'GET /api/pos/shopDrawJuanList': (call): PrizeCoupon[] =>
    liveProducts(call).map((coupon) => ({
      id: coupon.id,
      type: coupon.kind,
      name: termsOf(call, coupon).name,
    })),
  'GET /api/pos/drawBalance': ({ world, shopId }) => fromCents(balanceOf(settlementCardOf(world, shopId))),
}
