import type { HandOver } from '@/common/api/records/staff'
import { get, HTTP, type Id, post } from '@/common/lib/http'

export interface ClerkRights {
  identity_authority: number
  cash_register: number
  entrance_qualifications: number
  top_qualifications: number
  manage_page_authority: number
  code_exempt_review: number
  goods_authority: number
}

/** A clerk, or a sub-account, which has the first three only. */
export interface ClerkRow {
  uid: Id
  username: string
  /** 1 asks to join, 2 clerk, 3 asks to leave, 4 released, 5 and 6 refused, 7 dismissal under review. */
  apply_status: number
  /** 0: under review elsewhere. */
  adopt: number
  /** 2: the service is stopped. */
  is_stop_service: number
  txim_merchant_account: string
}

class Clerk extends HTTP {
  /** The shop's clerks (0) or sub-accounts (1); a page query names the kind as text. */
  list(kind: Id) {
    const url = Number(kind) === 1 ? '/api/pos/subAccountList' : '/api/pos/clerkList'
    return this.request<ClerkRow[]>({ url })
  }

  /** Adds a sub-account (uid 0). */
  addSubAccount = get<unknown, 'name' | 'password' | 'password2' | 'job_num' | 'uid'>(
    '/api/pos/addSubAccount',
  )

  /** Saves a sub-account. */
  saveSubAccount = get<unknown, 'name' | 'password' | 'password2' | 'job_num' | 'uid'>(
    '/api/pos/saveSubAccount',
  )

  /** Deletes a sub-account. */
  accountDel(id: Id) {
    return this.request({ url: '/api/pos/accountDel', data: { id } })
  }

  /** Asks to join (apply_status 1) or to leave (3) a shop. */
  applyClerk = get('/api/dr/clerk')

  /** The shop that a member wants to join. */
  clerkGetShopInfo(shop_id: Id) {
    const url = '/api/dr/clerkGetShopInfo'
    return this.request<{ id: Id; shopname: string; address: string }>({ url, data: { shop_id } })
  }

  /** Accepts a clerk (2), refuses one (5), refuses a leave (6) or releases the clerk with a hand-over (4). */
  shopkeeper = get<
    unknown,
    'uid' | 'shop_id' | 'apply_status' | 'content' | 'otherclerk' | 'shop_relation' | 'userclerk'
  >('/api/dr/shopkeeper')

  /** What a leaving clerk can hand over, and to whom. */
  shopScanClerk = get<HandOver, 'uid' | 'shopid'>('/api/dr/shopScanClerk')
  /** Resumes (1) or stops (2) a clerk's service. */
  clerkStopService = get<unknown, 'uid' | 'operation'>('/api/pos/clerkStopService')

  /** Asks for a clerk's dismissal. */
  expelledClerk(clerk: Id) {
    return this.request({ url: '/api/pos/expelledClerk', data: { clerk } })
  }

  /** A clerk's rights: 1 granted, 2 refused. */
  clerkAuthority(clerk: Id) {
    return this.request<ClerkRights>({ url: '/api/pos/clerkAuthority', data: { clerk } })
  }

  /** Saves a clerk's rights. */
  clerkAuthorityChange = post<
    unknown,
    'clerk' | 'order' | 'cash' | 'entrance' | 'top' | 'manage' | 'exempt_review' | 'goods'
  >('/api/pos/clerkAuthorityChange')

  /** A clerk's rights in the shop. */
  shopClerkCompetence(clerk_id: Id) {
    return this.request({ url: '/api/pos/shopClerkCompetence', data: { clerk_id } })
  }

  /** Saves a clerk's rights in the shop. */
  clerkCompetenceSet = post('/api/pos/clerkCompetenceSet')
}

export const clerkApi = new Clerk()
