/** The application of a merchant, of a further shop, and of a parcel station. */
import type { ShopApplication, ShopBasics } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { type ApplicationRules, stageOf } from '../application'
import { branchChecks } from '../branch'
import { slotFields, slotsOf } from '../categories'
import { documentsOf, idCardChecks, idsOf } from '../documents'
import {
  blankAccount,
  blankBranchSearch,
  blankDetails,
  detailsOf,
  emptyTexts,
  fieldsOf,
  mobileChecks,
  nameChecks,
} from '../fields'

export type ShopKind = 'merchant' | 'further' | 'station'

/**
 * These codes become the keys of form.documents, so idsOf yields a list for each of them, even
 * when the shop has no picture under it.
 */
const CODES = ['0001', '0011', '0025', '0026', '0002']

const blankBasics = (): ShopBasics =>
  emptyTexts('id', 'shopname', 'shoplogo', 'realName', 'phone', 'order_mobile', 'license_number', 'address')

/** The fields that are stored as they are sent. */
const plainFields = () => ({
  ...blankBasics(),
  ...blankAccount(),
  ...blankBranchSearch(),
  ...emptyTexts('hygiene_permit', 'branch_name', 'express_company'),
})

/**
 * Yields '' when the list is missing or empty. A refill falls back on this city only if the shop
 * has no adcode of its own.
 */
export const firstCity = ({ citylist }: Pick<ShopApplication, 'citylist'>) => citylist?.[0]?.adcode ?? ''

export const blankForm = (adcode: Id = '') => ({
  ...plainFields(),
  ...blankDetails(),
  ...slotsOf(),
  adcode,
  documents: documentsOf(CODES),
  /** Known only once the address has been chosen in this visit. */
  position: undefined as { lat: number; lng: number } | undefined,
})
export type ShopForm = ReturnType<typeof blankForm>

/**
 * Starts from a blank form and lays the stored values over it, so the order of the spreads
 * matters. A missing shop counts as an empty one. The shoptype may be a list, a single entry or
 * null: wrapping it in an array and flattening gives slotsOf a plain list each time. The branch
 * text is the branch name for a station and the bank number for the other kinds.
 */
export function refilledForm(kind: ShopKind, application: ShopApplication): ShopForm {
  const shop = application.shop ?? {}
  return {
    ...blankForm(shop.adcode?.adcode ?? firstCity(application)),
    ...fieldsOf(plainFields(), shop),
    ...detailsOf(shop),
    ...slotsOf([shop.shoptype || []].flat()),
    documents: documentsOf(CODES, shop.otherPic),
    branchText: (kind === 'station' ? shop.bank_branch_name : shop.bank_no) ?? '',
  }
}

/**
 * The order is the order in which the user is told, since the form shows the first check whose
 * condition is true. A station's missing shoptype yields false here and so never blocks it.
 */
export const checksOf = (kind: ShopKind, form: ShopForm): Check[] => [
  ...nameChecks(form.realName, '法人姓名'),
  ...mobileChecks(form.phone, '法人手机号'),
  [!form.shopname, '请输入店铺名称'],
  [!form.address, '请填写正确地址'],
  [kind !== 'station' && !form.shoptype, '请选择店铺类型'],
  ...idCardChecks(form.documents),
  [!form.shoplogo, '请上传店铺头像'],
  ...branchChecks(form),
]

/**
 * Each body extends the one before: merchant adds the details to further, and station adds the
 * category slots and its own fields to merchant. A field added to further therefore reaches all
 * three kinds.
 */
export function bodyOf(kind: ShopKind, form: ShopForm) {
  const { adcode, shoptype, hygiene_permit, branch_name, express_company } = form
  // An undefined position spreads to nothing, so lat and lng are sent only after an address was
  // chosen in this visit.
  const further = {
    ...fieldsOf({ ...blankBasics(), ...blankAccount() }, form),
    ...form.position,
    adcode,
    shoptype,
    pic_list: idsOf(form.documents),
  }
  const merchant = { ...further, ...detailsOf(form), hygiene_permit }
  const slots = { ...slotFields(form.categories), shoptypeText: '' }
  const station = { ...merchant, ...slots, branch_name, express_company, is_stage: 1 }
  return { further, merchant, station }[kind]
}

/**
 * Binds the kind once, so that refilling, checking and sending agree on it; a blank form is the
 * same for each kind.
 */
export const shopRules = (kind: ShopKind): ApplicationRules<ShopApplication, ShopForm> => ({
  read: async () => (await storeApi.shop()).data,
  stage: stageOf,
  blank: (application) => blankForm(firstCity(application)),
  refill: (application) => refilledForm(kind, application),
  checks: (form) => checksOf(kind, form),
  send: (form) => storeApi.saveShop(bodyOf(kind, form)),
})
