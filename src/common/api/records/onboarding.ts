import type { Id } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'

type Texts<Key extends string> = Record<Key, string>

export interface Category {
  id: Id
  name: string
}

/** A first-level category with its second level. The third level is a request of its own. */
export interface TopCategory extends Category {
  child: MaybeList<Category>
}

export interface CategoryHit {
  text: string
  /** The path, from the first level to the third. */
  content: MaybeList<{ id: Id }>
}

export interface Attachment {
  id: Id
  public_path: string
}

export interface Industry {
  mcccode: Id
  industry_detail: string
}

/** `examine_status` is -1 not applied, 0 under review, 1 refused, 2 approved. */
export interface Reviewed {
  examine_status: Id
  /** Why it was refused. */
  admin_note?: string
}

export interface Position {
  lat?: Id
  lng?: Id
}

/** The settlement account. The three ids are codes of the region tree. */
export interface BankAccount
  extends
    Texts<'bank_acct_name' | 'bank_acct_no' | 'bank_no' | 'bank_branch_name'>,
    Record<'bank_province_id' | 'bank_city_id' | 'bank_country_id', Id> {}

/** What the backend adds about the stored branch. It steers the search and is never sent. */
export interface BranchPlace extends Texts<'bank_name' | 'bank_code' | 'bank_city_name' | 'bank_address'> {
  bank_city_area_code: Id
}

/** The optional part of an application or a registration. */
export interface ShopDetails
  extends
    Texts<'advertising_words' | 'advertising_words_out' | 'keywords' | 'shield_words'>,
    Texts<
      'broadcast' | 'broadcast_bz' | 'phone_img' | 'offline_code' | 'h5_url' | 'miniapp_url' | 'aliapp_url'
    > {
  /** 1 online, 2 offline, "" not chosen. */
  preferred_method: Id
  /** Opening hours, each "HH:mm~HH:mm". */
  starttime: string[]
  photos: string[]
}

/** `realName` and `phone` are the legal person's; `order_mobile` is the shop's contact phone. */
export interface ShopBasics extends Texts<
  'shopname' | 'shoplogo' | 'realName' | 'phone' | 'order_mobile' | 'license_number' | 'address'
> {
  id: Id
}

export interface City {
  adcode: Id
  name: string
}

/** A merchant's or parcel station's application, as it is read. */
export interface StoredApplication
  extends
    Partial<ShopBasics & BankAccount & BranchPlace & ShopDetails>,
    Partial<Texts<'hygiene_permit' | 'branch_name' | 'express_company'>>,
    Partial<Texts<'shoplicense' | 'facade_photo' | 'id_card' | 'uids'>>,
    Position {
  adcode?: City | null
  /** A single one in applications of the earlier form. */
  shoptype?: Category[] | Category | null
  /** By document code. */
  otherPic?: Record<string, Attachment | null> | null
  /** Present once there is an application. */
  is_pass?: Id | null
  other_photo?: string[] | null
  joinclerknum?: Id
  /** 1 pay first, 2 eat first. */
  place_order?: Id
}

export interface ShopApplication extends Reviewed {
  shop?: StoredApplication | null
  /** The cities that are open for new shops. */
  citylist?: City[] | null
}

type CourierFields = Texts<'courier_name' | 'phone' | 'address' | 'range' | 'branch_name' | 'express'>

export interface CourierApplication extends Reviewed, Partial<CourierFields>, Position {
  id?: Id
  uid?: Id
  id_card?: Record<string, Attachment | null> | null
}

/** The pictures are addresses. */
export interface RiderApplication extends Texts<
  'name' | 'phone' | 'card_facade' | 'card_obverse' | 'health_card'
> {
  id?: Id
  /** -1 not applied, 0 under review, 1 approved, 2 refused: 1 and 2 are the reverse of `examine_status`. */
  status?: Id
  admin_note?: string
}

export interface Beneficiary extends Texts<'bnfName' | 'bnfCertno' | 'bnfCertExpire' | 'bnfHomeAddr'> {
  bnfCertType: Id
  bnfCertBeginDate?: string
}

/** What both bank registration forms send. */
export interface RegistrationFields
  extends
    BankAccount,
    Texts<'shop_name' | 'shop_logo' | 'shop_register_name' | 'order_mobile' | 'shop_lic' | 'hygiene_permit'>,
    Texts<'legal_name' | 'legal_mobile' | 'legal_idcard_no' | 'legal_card_deadline' | 'legal_email'>,
    Texts<'legalmanHomeAddr' | 'shop_addr_ext' | 'address_info'>,
    Texts<'shareholderName' | 'shareholderCertno' | 'shareholderCertExpire'>,
    Record<'legal_sex' | 'legal_occupation' | 'shareholderCertType' | 'mccCode' | 'lat' | 'lng', Id>,
    Record<'shop_province_id' | 'shop_city_id' | 'shop_country_id' | 'having_fixed_busi_addr', Id> {
  /** Settlement: 1 D+1, 2 T+1. */
  mode: Id
  /** "00" company, "01" individual business, "02" micro merchant. */
  reg_mer_type: string
  /** 1 company account, 0 personal account. */
  bank_acct_type: Id
  /** 1 the legal person, 2 somebody else. */
  is_beneficiary: Id
  is_shareholder: Id
  bnfList: Beneficiary[]
  /** Category ids joined by commas; 0 before any choice. */
  shoptype: Id
  shoptypeText: Category[] | ''
}

/** What only the current shop's form sends. */
export interface CurrentShopFields
  extends ShopDetails, Texts<'legalCardBeginDate' | 'shareholderCertBeginDate'> {
  /** 0 yes, 1 no. */
  isChain: Id
}

export interface StoredRegistration
  extends Reviewed, Partial<RegistrationFields & CurrentShopFields & BranchPlace> {
  /** `legal_card_deadline`, as it is read. */
  legal_card_dead_line?: string
  /** Attachment ids by document code, and their pictures in the same order. */
  pic_list?: Record<string, Id[] | null> | null
  pic_object_list?: Record<string, Pick<Attachment, 'public_path'>[] | null> | null
  /** Province, city and district as text. */
  shop_address?: string
  /** JSON text of what the acquirer was given; it holds `bnfList`. */
  chinaums_data?: string | null
  /** Signing states: "00" open for signing, "02" and "05" under review, "03" signed, "99" error. */
  d1_status?: string
  t1_status?: string
}
