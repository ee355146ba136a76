/*
 * Gives the shop owner a searchable, paged list of 34 made-up customers, which are drawn once and
 * then kept in the world.
 */
import { secondText } from '@/common/dates'
import type { VipRow } from '../../src/common/api/vip'
import type { PageData } from '../../src/common/lib/http'
import type { Domain, SamplePage, World } from '../domain'
import { pageOf } from '../paging'
import { requireOwner } from '../people'
import { customer } from './orders/sample'

function sample(world: World, number: number): VipRow {
  const { buyeruid, logo, username } = customer(world, number)
  // Numbers 2, 7, 12 and so on have a count of 1 and so are new; the others get 2 to 41. The
  // figures below derive from it: a count of 20 gives 12, 14, 5, 4 and 1.
  const count = number % 5 === 2 ? 1 : 2 + Math.floor(world.random() * 40)
  return {
    uid: buyeruid,
    logo,
    username,
    is_new: Number(count === 1),
    count,
    shop_day_num: Math.ceil(count * 0.6),
    shop_num: Math.ceil(count * 0.7),
    juan_num: Math.ceil(count / 4),
    use_num: Math.floor(count / 5),
    push_num: Math.floor(count / 15),
    end_time: secondText(world.time(-number * 437)),
  }
}

const customers = (world: World) =>
  world.slice('customers', () => Array.from({ length: 34 }, (_, index) => sample(world, index + 1)))

export const operations: Domain = {
  'GET /api/pos/vipList': (call): PageData<VipRow> => {
    // Comes before the search, so that a clerk gets the refusal and no rows.
    requireOwner(call, '只有店主可以查看会员')
    const text = String(call.params.searchValue ?? '')
    const found = customers(call.world).filter(({ username, uid }) => `${username} ${uid}`.includes(text))
    return pageOf(found, call.params.page)
  },
}

export const pages: SamplePage[] = [
  { address: 'pages/Vip/index/index?shopid=1001', text: 'ID: 30001' },
  { address: 'pages/Vip/index/index?shopid=1001', account: 'clerk', text: '您不是店主' },
]
