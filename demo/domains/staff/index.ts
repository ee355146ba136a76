import type { ClerkRow } from '@/common/api/clerk'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { me, memberById, shopById } from '../../people'
import { shopOf } from '../shop'
import { recruitsOf, relationsOf, setRelation } from './store'

function wantedShop({ world, params }: Call) {
  const shop = shopById(world, Number(params.shop_id))
  if (!shop) throw new Refusal('店铺不存在')
  return shop
}

function askToJoin(call: Call) {
  const { id } = wantedShop(call)
  if (me(call).shops.includes(id)) throw new Refusal('您已是该店铺成员')
  setRelation(call.world, me(call), id, 1)
  return answer({ msg: '申请已提交，等待店长处理' })
}

function askToLeave(call: Call) {
  const relation = setRelation(call.world, me(call), shopOf(call, call.params.shop_id).id, 3)
  relation.takenUsers = String(call.params.userRelation).split(',').filter(Boolean).map(Number)
}

export const operations: Domain = {
  'GET /api/dr/clerkGetShopInfo': (call) => {
    const { id, shopname, shopaddress } = wantedShop(call)
    return { id, shopname, address: shopaddress }
  },
  'GET /api/dr/clerk': (call) =>
    Number(call.params.apply_status) === 3 ? askToLeave(call) : askToJoin(call),
  'GET /api/dr/quickStoreEntry': askToJoin,
  'GET /api/dr/myJuniorAllList': ({ params }) => recruitsOf(params.type),

  'GET /api/pos/clerkList': (call) => {
    const { id } = shopOf(call)
    const data: ClerkRow[] = relationsOf(call.world)
      .filter(({ shopId }) => shopId === id)
      .map(({ uid, apply_status, adopt }) => {
        const { username, is_stop_service, txim_merchant_account } = memberById(call.world, uid)!
        return { uid, username, is_stop_service, txim_merchant_account, apply_status, adopt }
      })
    // The coupon forms read these two: the receiving channels, and the days of the claim rule.
    return answer({ data, coupon_data: data.map(({ uid }) => ({ id: uid, uid })), set: 30 })
  },
}
