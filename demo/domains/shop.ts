import type { Domain } from '../domain'
import { shopById } from '../people'

export const shop: Domain = {
  'GET /api/pos/shopInfo': ({ world, shopId, params }) => shopById(world, Number(params.shopid) || shopId),
}
