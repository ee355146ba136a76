import type { Domain } from '../domain'
import { memberById, shopById } from '../people'

export const member: Domain = {
  'GET /api/pos/posMember': ({ world, uid, link }) => {
    const record = memberById(world, uid)!
    const shop = shopById(world, record.shopid)
    const secrets = { password: undefined, management: undefined, shops: undefined }
    return { ...record, ...secrets, userlogo: link(record.userlogo), shop_name: shop?.shopname ?? '' }
  },
  'GET /api/pos/shop_relation': ({ world, uid }) => {
    const { identity_authority, cash_status } = memberById(world, uid)!
    return { identity_authority, cash_status }
  },
}
