/** The earlier merchant application: one category, pictures as addresses, everything in the query. */
import type { StoredApplication } from '@/common/api/records/onboarding'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { listOf } from '@/common/values'
import { emptyTexts } from '@/features/onboarding/fields'

/**
 * The ids start as empty text but are typed as Id, since a stored application may put numbers
 * there. place_order starts at 1.
 */
const blankForm = () => ({
  ...emptyTexts('phone', 'shopname', 'address', 'cityName', 'shoptypeDesc', 'uids', 'license'),
  ...emptyTexts('shoplicense', 'hygiene_permit', 'facade_photo', 'idFront', 'idBack'),
  ...(emptyTexts('adcode', 'shoptype', 'joinclerknum') as Record<'adcode' | 'shoptype' | 'joinclerknum', Id>),
  place_order: 1 as Id,
  other_photo: [] as string[],
})
export type Form = ReturnType<typeof blankForm>

/** Every field of a stored application is kept, and travels back. It may also come from the newer form. */
export function formOf(shop?: StoredApplication | null): Form {
  // An application without is_pass counts as not stored and gives a blank form. The value 0 must
  // get through, hence the comparison with undefined and null.
  if (shop?.is_pass === undefined || shop.is_pass === null) return blankForm()
  // Wrapping and flattening lets a single category and a list take the same path. From a list the
  // first entry is used; an empty or missing value leaves category undefined.
  const [category] = [shop.shoptype || []].flat()
  const [idFront, idBack] = shop.id_card?.split(',') ?? []
  // The order of the spreads matters: blanks first, then the stored fields, then the converted
  // ones, which replace nested values such as adcode with plain ones.
  return {
    ...blankForm(),
    ...shop,
    shoptype: category?.id ?? '',
    shoptypeDesc: category?.name ?? '',
    adcode: shop.adcode?.adcode ?? '',
    cityName: shop.adcode?.name ?? '',
    license: shop.license_number ?? '',
    place_order: shop.place_order || 1,
    idFront: idFront || (shop.otherPic?.['0001']?.public_path ?? ''),
    idBack: idBack || (shop.otherPic?.['0011']?.public_path ?? ''),
    other_photo: listOf(shop.other_photo).filter(Boolean),
  }
}

/**
 * The number 0 is accepted as a count of clerks, while an empty field is refused.
 */
export const shopChecks = (form: Form): Check[] => [
  [!form.phone, '请输入电话'],
  [!form.shopname, '请填写店铺名称'],
  [!form.joinclerknum && form.joinclerknum !== 0, '请填写未入店的店员人数'],
  [!form.address, '请填写店铺地址'],
  [!form.adcode, '请选择城市'],
  [!form.shoptype, '请选择店铺类型'],
]

export const pictureChecks = (form: Form): Check[] => [
  [!form.shoplicense, '请上传营业执照'],
  [!form.hygiene_permit, '请上传食品经营许可证 / 行业许可证'],
  [!form.facade_photo, '请上传店铺门脸照'],
  [!form.idFront, '请上传身份证人像面'],
  [!form.idBack, '请上传身份证国徽面'],
]

/**
 * The two card sides leave the query as a single id_card, so '/4' and '/5' become "/4,/5". The
 * remaining fields pass through, including stored ones such as id that the Form type does not
 * list.
 */
export const queryOf = ({ idFront, idBack, other_photo, ...fields }: Form) => ({
  ...fields,
  id_card: `${idFront},${idBack}`,
  other_photo: other_photo.join(','),
})
