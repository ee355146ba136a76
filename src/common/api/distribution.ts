import { call, get, HTTP, type Id, type PageData } from '@/common/lib/http'
import type {
  CommissionWithdrawal,
  PointsRow,
  PromoterCentre,
  RankedShop,
  ShareableShop,
  SharedRows,
  ShareLinks,
} from './records/referral'
import type { DoorCode } from './records/station'

export interface ReferralCode {
  userlogo: string
  username: string
  /** Picture of the QR code. */
  fxurl: string
  invitecode: string
}

class Distribution extends HTTP {
  /** The referral centre. Code 222 proposes a change of the member's level first. */
  init = call<PromoterCentre>('/api/dr/distributionCenter')
  /** The member's commission. */
  brokerage = call<{ todaycost: string }>('/api/dr/distributionMyyj')

  /** The member's referral code. */
  code() {
    return this.request<ReferralCode>({ url: '/api/dr/distributionCode', data: { type: 1 } })
  }

  /** The picture of a poster for customers (1), merchants (2) or riders (3). */
  poster = get<string, 'type'>('/api/appletsCode')

  /** One page of the member's withdrawals of commission. */
  masterWithdraw(page: number) {
    return this.request<CommissionWithdrawal[]>({ url: '/api/dr/masterWithdraw', data: { page } })
  }

  /** One page of the shops to share. */
  sharingCenterList = get<PageData<ShareableShop>, 'page' | 'type' | 'order'>(
    '/api/oneself/sharingCenterList',
  )

  /** One page of the shops to share, found by name. */
  searchShopname(search: string, page: number) {
    return this.request<PageData<ShareableShop>>({
      url: '/api/oneself/searchShopname',
      data: { search, page },
    })
  }

  /** One page of what a shop shares: coupons (1), set meals (2) or reviews (3). */
  sharingLinksList<Type extends keyof SharedRows>(shopid: Id, type: Type, page: number, order_id?: Id) {
    return this.request<ShareLinks<Type>>({
      url: '/api/oneself/sharingLinksList',
      data: { shopid, type, page, order_id },
    })
  }

  /** One page of the member's points log. */
  memberLog = get<PageData<PointsRow>, 'page' | 'typeid'>('/api/score/memberLog')
  /** The kinds of points by id, as a list or a record. */
  memberScoreType = call<Record<number, string>>('/api/score/memberScoreType')

  /** One page of the points leaderboard. */
  scoreRanking(page: number) {
    return this.request<PageData<RankedShop>>({ url: '/api/score/scoreRanking', data: { page } })
  }

  /** Applies to become an entry promoter. */
  changeIsCommission() {
    return this.request({ url: '/api/dr/changeIsCommission', data: { opertype: 1 } })
  }

  /** Whether a popup is due. */
  judgePopup = call('/api/dr/judgePopup')
  /** Asks the superior for the review. */
  applicantReview = call('/api/dr/applicantReview')
  /** Prints the referral code once. */
  printDistributionCode = call('/api/pos/printDistributionCode')
  /** The links of a shop. */
  getShopLink = get<{ url: string; link: string }, 'shopid'>('/api/oneself/getShopLink')

  /** The page with a shop's reviews, asked for without the sign-in. */
  shopEvaluation(shop_id: Id) {
    const header = { 'api-key': '' }
    return this.request<{ url?: string }>({ url: '/api/shopEvaluation', data: { shop_id }, header })
  }

  /** The code with which customers collect parcels, and its outside link. */
  pickupCode = call<{ pickup_code_url: string; third_party_links: string }>('/api/pos/pickupCode')

  /** Saves the outside link of the pickup code. */
  thirdPartyLinks(link: string) {
    return this.request({ url: '/api/pos/thirdPartyLinks', data: { link } })
  }

  /** The station's door code and its settings. */
  doorCode = call<DoorCode>('/api/pos/doorCode')
  /** The code with which parcels leave the station. */
  shopDamCode = call<{ code_url: string }>('/api/pos/shopDamCode')

  /** Saves the door's settings; the hours as start|end. */
  openDoorSet = get<unknown, 'door_open_time' | 'open_distance' | 'open_door_link' | 'door_dno'>(
    '/api/pos/openDoorSet',
  )

  /** The link that opens the door. */
  openDoorLink = call<string>('/api/pos/openDoorLink')
  /** The shop's pickup code. */
  shopPickCode = call<{ pick_url: string }>('/api/pos/shopPickCode')
}

export const distributionApi = new Distribution()
