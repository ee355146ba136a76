/** A shop's registration as a bank merchant: its form, what is checked, and what is sent. */
import type {
  Beneficiary,
  CurrentShopFields,
  RegistrationFields,
  StoredRegistration,
} from '@/common/api/records/onboarding'
import type { Check } from '@/common/checks'
import { safeJsonParse } from '@/common/json'
import type { Id } from '@/common/lib/http'
import { listOf } from '@/common/values'
import { branchChecks } from '../branch'
import { slotsOf } from '../categories'
import { byCode, captions, type Documents, idCardChecks, idsOf } from '../documents'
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
import { chosenSex, COMPANY, INDIVIDUAL, MICRO } from './codes'

/** The form for a further shop has no begin dates, no chain question and no details. */
export type Scope = 'current' | 'further'

/** The form has no tile for the last nine: they travel as they were stored. */
const CODES = [
  ...Object.keys(captions),
  '0003',
  '0004',
  '0012',
  '0013',
  '0014',
  '0017',
  '0018',
  '0019',
  '0020',
]

const furtherBeneficiary = (): Beneficiary =>
  emptyTexts('bnfName', 'bnfCertno', 'bnfCertExpire', 'bnfCertType', 'bnfHomeAddr')
const blankBeneficiary = (): Beneficiary => ({ ...furtherBeneficiary(), bnfCertBeginDate: '' })

/** A small merchant has no beneficial owners. */
const blankBeneficiaries = (type?: string) => (type === MICRO ? [] : [blankBeneficiary()])

const blankShareholder = () =>
  emptyTexts('shareholderCertType', 'shareholderName', 'shareholderCertno', 'shareholderCertExpire')

const commonFields = (): RegistrationFields => ({
  ...emptyTexts('shop_name', 'shop_logo', 'shop_register_name', 'order_mobile', 'shop_lic', 'hygiene_permit'),
  ...emptyTexts('legal_name', 'legal_mobile', 'legal_idcard_no', 'legal_card_deadline'),
  ...emptyTexts('legal_sex', 'legal_occupation', 'legal_email', 'legalmanHomeAddr', 'mccCode'),
  ...emptyTexts('shop_province_id', 'shop_city_id', 'shop_country_id'),
  ...emptyTexts('shop_addr_ext', 'address_info', 'lat', 'lng'),
  ...blankAccount(),
  ...blankShareholder(),
  mode: 1,
  reg_mer_type: INDIVIDUAL,
  bank_acct_type: 0,
  having_fixed_busi_addr: 1,
  is_beneficiary: 1,
  is_shareholder: 1,
  bnfList: [blankBeneficiary()],
  shoptype: 0,
  shoptypeText: '',
})

export const allFields = (): RegistrationFields & CurrentShopFields => ({
  ...commonFields(),
  ...blankDetails(),
  ...emptyTexts('legalCardBeginDate', 'shareholderCertBeginDate'),
  isChain: 1,
})

type ByCode<Entry> = Record<string, Entry[] | null> | null | undefined

/** Pairs attachment ids with their addresses, position by position. */
export const pairDocuments = (
  ids: ByCode<Id | undefined>,
  urlAt: (code: string, index: number) => string | undefined,
): Documents =>
  byCode(CODES, (code) => listOf(ids?.[code]).map((id, index) => ({ id, url: urlAt(code, index) ?? '' })))

export const blankForm = () => ({
  ...allFields(),
  ...blankBranchSearch(),
  ...slotsOf(),
  shop_address: '',
  /** What has been typed or chosen in the field of the industry. */
  industryText: '',
  documents: byCode(CODES, (): Documents[string] => []),
})
export type RegistrationForm = ReturnType<typeof blankForm>

/** The stored record as a form. The resets of `changeType` do not run. */
export function formOf(stored: StoredRegistration): RegistrationForm {
  const present = Object.fromEntries(Object.entries(stored).filter(([, value]) => value !== null))
  const form = fieldsOf({ ...blankForm(), bnfList: blankBeneficiaries(stored.reg_mer_type) }, present)
  const passedOn = safeJsonParse<{ bnfList?: Beneficiary[] }>(stored.chinaums_data)?.bnfList
  return {
    ...form,
    ...detailsOf(present),
    ...(Array.isArray(stored.shoptypeText) && slotsOf(stored.shoptypeText)),
    mode: form.mode || 1,
    legal_card_deadline: stored.legal_card_dead_line ?? form.legal_card_deadline,
    branchText: form.bank_branch_name,
    bnfList:
      [passedOn, form.bnfList].map(listOf).find((list) => list.length) ??
      blankBeneficiaries(form.reg_mer_type),
    documents: pairDocuments(
      stored.pic_list,
      (code, index) => stored.pic_object_list?.[code]?.[index]?.public_path,
    ),
  }
}

/** The user has chosen another merchant type. Pictures that it hides stay, and are sent. */
export function changeType(form: RegistrationForm, type: string) {
  form.reg_mer_type = type
  form.bank_acct_type = type === COMPANY ? 1 : 0
  form.bnfList = blankBeneficiaries(type)
  if (type !== COMPANY) Object.assign(form, blankShareholder(), emptyTexts('shareholderCertBeginDate'))
  if (type !== MICRO) Object.assign(form, emptyTexts('legal_sex', 'legal_occupation'))
}

export function checksOf(scope: Scope, form: RegistrationForm): Check[] {
  const isMicro = form.reg_mer_type === MICRO
  return [
    ...nameChecks(form.legal_name, '姓名'),
    [!form.legal_idcard_no, '请输入法人身份证号'],
    [scope === 'current' && !form.legalCardBeginDate, '请输入法人证件开始日期'],
    [!form.legal_card_deadline, '请输入法人证件截止日期'],
    [isMicro && chosenSex(form.legal_sex) === '', '请选择法人性别'],
    [!isMicro && !form.shop_lic, '请输入营业执照号'],
    [isMicro && form.legal_occupation === '', '请选择法人职业'],
    ...mobileChecks(form.legal_mobile, '法人手机号'),
    [!form.shop_name, '请输入商户营业名称'],
    [!form.bank_acct_name, '请输入开户人姓名'],
    [!form.bank_acct_no, '请输入开户行帐号'],
    ...branchChecks(form),
    [!form.bank_no, '请输入开户行行号'],
    [!form.mccCode, '请选择行业类别'],
    ...idCardChecks(form.documents),
  ]
}

/** `isChange`: the backend holds a submitted registration of this shop already. */
export function bodyOf(scope: Scope, form: RegistrationForm, isChange = false) {
  const info = fieldsOf(scope === 'current' ? allFields() : commonFields(), form)
  if (scope === 'further') info.bnfList = info.bnfList.map((entry) => fieldsOf(furtherBeneficiary(), entry))
  if (info.reg_mer_type === COMPANY) info.bank_acct_type = 1
  return { info: { ...info, is_save: isChange ? 1 : 0, pic_list: idsOf(form.documents) } }
}

export const SUBMITTED = '申请已提交，请等待审核'
