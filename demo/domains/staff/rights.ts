/*
 * Reads and changes the rights of single clerks and of a shop as a whole. A clerk's rights are
 * split between flags on the member record and a slice of the world kept by uid, and the handlers
 * join both into one answer. Clerk rights are open to the owner only; shop rights can be read by
 * the shop's people but changed by its owner alone.
 */
import type { ClerkRights } from '@/common/api/clerk'
import type { Domain, World } from '../../domain'
import { shopOf } from '../shop'
import { employeeOf, ownShopId } from './store'

/** The rights that the member record does not hold. */
const furtherRights = (world: World, uid: number) =>
  world.slice(`rights of ${uid}`, () => ({ entrance: 2, top: 2, goods: 1 }))

const shopRights = (world: World, shopId: number) =>
  world.slice(`rights in shop ${shopId}`, () => ({ orders: '2,3', cash: '1,2,4' }))

/** The member record says 1 or 0 where a right says 1 or 2. */
const asRight = (flag: number) => (flag ? 1 : 2)
/**
 * Anything but 1 counts as off, so a right left out of a save is withdrawn.
 */
const asFlag = (right: unknown) => (Number(right) === 1 ? 1 : 0)

export const rights: Domain = {
  'GET /api/pos/clerkAuthority': (call): ClerkRights => {
    const clerk = employeeOf(call, call.params.clerk)
    // While is_manage is off, goods is reported as 2 whatever is stored.
    const { entrance, top, goods } = furtherRights(call.world, clerk.uid)
    return {
      identity_authority: asRight(clerk.identity_authority),
      cash_register: asRight(clerk.cash_status),
      entrance_qualifications: entrance,
      top_qualifications: top,
      manage_page_authority: asRight(clerk.is_manage),
      goods_authority: clerk.is_manage ? goods : 2,
      code_exempt_review: asRight(clerk.is_exempt),
    }
  },
  'POST /api/pos/clerkAuthorityChange': (call) => {
    const { order, cash, manage, exempt_review, entrance, top, goods } = call.params
    const clerk = employeeOf(call, call.params.clerk)
    clerk.identity_authority = asFlag(order)
    clerk.cash_status = asFlag(cash)
    clerk.is_manage = asFlag(manage)
    clerk.is_exempt = asFlag(exempt_review)
    // Stored as sent, without conversion; a missing one would overwrite its value with undefined.
    Object.assign(furtherRights(call.world, clerk.uid), { entrance, top, goods })
  },

  'GET /api/pos/getAuthority': (call) => shopRights(call.world, shopOf(call).id),
  'POST /api/pos/authorityManage': (call) => {
    const { orders, cash } = call.params
    Object.assign(shopRights(call.world, ownShopId(call)), { orders, cash })
  },
}
