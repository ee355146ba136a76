import dayjs from 'dayjs'
import type { NewCustomerReduction, PromotionTerms, Stored } from '../../../src/common/api/records/promotions'
import { answer, type Call, type Domain, Refusal, type SamplePage, type World } from '../../domain'
import { me } from '../../people'
import { articles } from './articles'

const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')

type Saved<Promotion> = Omit<Promotion, 'startendtime'>

/** As they were saved, by "<shop>:<kind>". */
const promotions = (world: World) =>
  world.slice('promotions', () => {
    const newCustomers: Saved<NewCustomerReduction> = {
      starttime: day(-10),
      endtime: day(20),
      status: 1,
      controlcontent: '5.00',
    }
    return new Map<string, Saved<PromotionTerms>>([['1001:newCusReduction', newCustomers]])
  })

function keyOf(call: Call, kind: string) {
  const shopId = Number(call.params.shopid)
  if (!me(call).shops.includes(shopId)) throw new Refusal('您不属于该店铺')
  return `${shopId}:${kind}`
}

/** The two operations of a promotion that a shop has once. */
const promotion = (kind: string): Domain => ({
  [`GET /api/pos/${kind}`]: (call): Stored<PromotionTerms> => {
    const saved = promotions(call.world).get(keyOf(call, kind))
    return saved ? { ...saved, startendtime: dayjs(saved.endtime).diff(saved.starttime, 'day') } : null
  },
  [`POST /api/pos/${kind}`]: (call) => {
    promotions(call.world).set(keyOf(call, kind), call.params as Saved<PromotionTerms>)
    return answer({ msg: '保存成功' })
  },
})

export const operations: Domain = {
  ...promotion('newCusReduction'),
  'GET /api/oneself/articleList': ({ params }) => ({ list: articles[Number(params.type)] ?? [] }),
}

export const pages: SamplePage[] = [{ address: 'package/activity/newCustomers/index/index', text: '30天' }]
