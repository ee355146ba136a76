import type { Id, PageData } from '@/common/lib/http'
import type { Figure } from '@/common/values'
import type { OfferedCoupon } from './coupon'

export interface PromoterCentre {
  userlogo: string
  username: string
  /** 1 earns a badge. */
  is_daredevil: Figure
  invitecode: string
  /** The balance of the stored-value card. */
  isUseCost: string
  /** The part of that balance which can be spent. */
  usercost: string
  /** All commission so far. */
  allyjcost: string
  /** 1 user, 2 rider, 3 merchant. */
  uid_level: Figure
  /** 2: may apply to become an entry promoter. */
  is_commission: Figure
  /** The member's entry promoter. */
  fixedEntrance: string
}

export interface TrainerInfo {
  /** The bound trainer; 0 for none. */
  teacher: Id
  /** 1: the member has passed the trainer examination. */
  exam_review: Figure
  teacher_info?: Pick<ChainMember, 'uid' | 'username' | 'phone'> | null
}

/** Parcel fees inside and outside the province: a first weight in kilograms, its fee, and the fee for more. */
export type SendingFees = Record<
  `${'province' | 'outside'}_${'first_weight' | 'first_weight_fee' | 'overweight_fee'}`,
  Figure | null
>

/** A member whose parcel fees can be set, with the platform's cost prices. */
export interface FeePayer extends SendingFees {
  uid: Id
  /** 1: the fees have been set. */
  courier_set: Figure
  platform_express_fee: Figure
  platform_renewal_fee: Figure
  outside_express_fee: Figure
  outside_renewal_fee: Figure
}

export interface ExpressUser extends FeePayer {
  username: string
  phone: string
  addtime: string
  /** 1: came by a first scan. */
  first: Figure
}

export interface ChainMember extends FeePayer {
  username: string
  /** For showing; it may be masked. */
  phone: string
  real_phone: string
  /** Identity labels by their colour, six hex digits without "#". */
  idcard?: Record<string, string> | null
  juniorcount: Figure
  datetime: string
  /** 1: the relation waits for confirmation. */
  approval: Figure
  is_courier: Figure
}

export interface CommissionRow {
  buyername: string
  /** 1 adds, anything else deducts. */
  update_type: Figure
  yjbcost: string
  addtime: string
  shopphone: string
  /** 1 paid, 2 frozen, 3 returned. */
  status: Figure
  /** 1 from an order, 2 from the platform. */
  type: Figure
}

export interface PointsRow {
  username: string
  /** 1 adds, anything else deducts. */
  type: Figure
  score: Figure
  /** Unix seconds. */
  addtime: Figure
  shopname: string
  title: string
}

export interface CommissionWithdrawal {
  amount: string
  /** 0 under review, 1 paid, 2 refused. */
  status: Figure
  create_time: string
  /** 1 WeChat, 2 Alipay. */
  draw_type: Figure
}

export interface RankedShop {
  shopid: Id
  shopname: string
  shoplogo: string
  /** What the shop has sold for the member. */
  score: Figure
  /** What the member has sold for the shop. */
  score1: Figure
  /** The shop's address for the mini-program. */
  url: string
  /** The shop's link for people. */
  url_link: string
}

export interface ShareableShop {
  id: Id
  shopname: string
  shoplogo: string
  today_dine_rate: Figure
  today_group_rate: Figure
  today_takeaway_rate: Figure
}

export interface SharedSetMeal {
  imgurl: string
  name: string
  salenum: Figure
  /** The price. */
  limitcontent: Figure
}

export interface SharedReview {
  shoplogo: string
  shopname: string
  /** Stars. */
  pspoint: Figure
  addtime: string
  content: string
  goodsimglist?: { img: string }[] | null
  replycontent?: string
  goodsnamelist?: { goodsname: string }[] | null
}

/** What a shop shares, by the `type` that asks for it. */
export interface SharedRows {
  1: OfferedCoupon
  2: SharedSetMeal
  3: SharedReview
}

export type ShareLinks<Type extends keyof SharedRows> = PageData<SharedRows[Type] & { copyurl: string }> &
  Pick<RankedShop, 'shopid' | 'shopname' | 'url' | 'url_link'> & { logo: string }

export interface Declaration {
  /** The other member. */
  username: string
  type_name: string
  /** How often it has been refused. */
  complaintnum: Figure
}

export interface Invitation {
  id: Id
  logo: string
  /** Who invites. */
  susername: string
  /** Who is invited. */
  tusername: string
  /** The declared categories, each with the names of its items. */
  connectionType: { name: string; secondary: string[] }[]
  /** 0 waiting, 1 agreed, 2 refused. */
  othercomplaint: Figure
  /** 1: the signed-in member may answer. */
  is_agree: Figure
  create_date: string
}
