/** An unfinished registration, kept on the phone for the member and shop that saved it. */
import type { Industry } from '@/common/api/records/onboarding'
import { $toast } from '@/common/page'
import { copyOf, keepChanges, listOf, sameCode } from '@/common/values'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { currentShopId } from '@/store/activity'
import { useSystem } from '@/store/system'
import { fromSlotFields, slotFields } from '../categories'
import { byCode, idsOf } from '../documents'
import { ACCOUNT, blankBranchSearch, fieldsOf } from '../fields'
import { certificateTypes, chosenSex, COMPANY, labelOf, merchantType, occupations, sexes } from './codes'
import { allFields, blankForm, pairDocuments, type RegistrationForm, type Scope } from './form'
import { industryName } from './industries'

const keys = { current: 'applyNetSignInfo', further: 'addNetSignInfo' }

function toDraft(form: RegistrationForm, industries: Industry[]) {
  const { documents } = form
  const urls = byCode(Object.keys(documents), (code) => documents[code]!.map(({ url }) => url))
  return {
    uid: useSystem().loginInfo.uid ?? '',
    shopId: currentShopId(),
    params: { ...fieldsOf(allFields(), form), ...slotFields(form.categories), pic_list: urls },
    pic_list: idsOf(documents),
    shopImglist: [...form.photos],
    branchSearch: fieldsOf(blankBranchSearch(), form),
    addressText: form.shop_address,
    addressText2: form.bank_address,
    addresscode: form.bank_city_id,
    bankSearchValue: form.branchText,
    regMerTypeText: merchantType(form.reg_mer_type)?.name ?? '',
    sexText: labelOf(sexes, chosenSex(form.legal_sex)),
    occupationText: labelOf(occupations, form.legal_occupation),
    acctTypeText: form.reg_mer_type === COMPANY ? '公司账户' : '',
    shareholderCertTypeText: labelOf(certificateTypes, form.shareholderCertType),
    industrySearchValue: form.industryText || industryName(industries, form.mccCode),
  }
}
type DraftForm = ReturnType<typeof toDraft>

interface Draft extends DraftForm {
  /** The stored record that the draft was made from: where they differ, the member has changed it. */
  loaded?: DraftForm
}

/** Nothing when the draft on the phone is another member's or another shop's. */
function ownDraft(scope: Scope) {
  const draft = getStorage(keys[scope]) as Draft | undefined
  if (!draft || !sameCode(draft.uid, useSystem().loginInfo.uid ?? '')) return undefined
  // A draft made without a shop (null, missing or 0) stays the member's when their shop is approved.
  return !Number(draft.shopId) || sameCode(draft.shopId, currentShopId()) ? draft : undefined
}

const fromDraft = (draft: DraftForm): RegistrationForm => ({
  ...fieldsOf(blankForm(), { ...draft.params, ...draft.branchSearch }),
  categories: fromSlotFields(draft.params),
  documents: pairDocuments(draft.pic_list, (code, index) => draft.params.pic_list[code]?.[index]),
  photos: listOf(draft.shopImglist),
  shop_address: draft.addressText,
  industryText: draft.industrySearchValue,
})

/** `stored` is the record as it is now: another phone may have changed it since the draft was made. */
export function readDraft(scope: Scope, stored = blankForm()): RegistrationForm | undefined {
  const draft = ownDraft(scope)
  if (!draft) return undefined
  const form = fromDraft(draft)
  return draft.loaded ? keepChanges(copyOf(stored), fromDraft(draft.loaded), form, ACCOUNT) : form
}

/** `loaded` is the stored record that the form was made from, if there is one. */
export function saveDraft(
  scope: Scope,
  form: RegistrationForm,
  industries: Industry[],
  loaded?: RegistrationForm,
) {
  const draft: Draft = { ...toDraft(form, industries), loaded: loaded && toDraft(loaded, industries) }
  const isSaved = setStorage(keys[scope], draft)
  $toast(isSaved ? '保存成功' : '保存失败，手机存储空间不足')
  return isSaved
}

export function removeDraft(scope: Scope) {
  if (ownDraft(scope)) removeStorage(keys[scope])
}
