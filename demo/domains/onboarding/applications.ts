/** Applications of merchants, parcel stations, couriers and riders. */
import type {
  CourierApplication,
  RiderApplication,
  ShopApplication,
  StoredApplication,
} from '@/common/api/records/onboarding'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { me, memberByName, shopById } from '../../people'
import { branchPlace, regionText } from '../banks'
import { checkDocuments, type DocumentIds, firstPictures, sampleDocuments, samplePaths } from './attachments'
import { categoriesOf, topCategories } from './categories'

/**
 * `fields` stays an open record because each form sends its own keys. The state codes differ from
 * those that clients get: the readers below map 1 to 2 and 2 to 1.
 */
export interface Application {
  id: number
  uid: number
  kind: 'shop' | 'courier' | 'rider'
  /** 0 under review, 1 refused, 2 approved. */
  state: 0 | 1 | 2
  /**
   * Filled when the reviewer refuses, and emptied by the next save.
   */
  note: string
  /** As last sent. */
  fields: Record<string, unknown>
  /** The shop that it stands for, once there is one. */
  shopId?: number
}

/**
 * Sent to the forms, and searched by `readShop` to turn a stored code into its city. Codes are
 * compared as strings.
 */
const citylist = [
  { adcode: '420100', name: '江城市' },
  { adcode: '420500', name: '宜昌市' },
  { adcode: '510100', name: '成都市' },
]

/**
 * Ids run from 301 to 305 without a gap, which is the numbering `save` continues: with five
 * stored, the next gets 306. Removing a record would make it give out an id twice.
 */
function seed(world: World): Application[] {
  const shops = (
    [
      ['owner', 2, '10101', ''],
      ['owner3', 2, '10102', ''],
      ['reviewing', 0, '20101', ''],
      ['refused', 1, '10401', '营业执照照片不清晰，请重新上传'],
    ] as const
  ).map(([account, state, shoptype, note], index): Application => {
    const { uid, shopid, realname, phone } = memberByName(world, account)!
    const { shopname, shoplogo, shopphone, shopaddress, lat, lng } = shopById(world, shopid)!
    const place = { address: shopaddress, lat, lng, adcode: '420100' }
    const person = { realName: realname, phone, order_mobile: shopphone }
    const fields = { shopname, shoplogo, shoptype, pic_list: sampleDocuments, ...person, ...place }
    // The shop is set even while the state is 0 or 1, so an approval keeps it and does not open a
    // second one.
    return { id: 301 + index, uid, kind: 'shop', state, note, fields, shopId: shopid }
  })
  const { uid, realname: name, phone } = memberByName(world, 'rider')!
  // Relies on the order of the sample paths; the third, the licence, fills `health_card`. Rider
  // pictures are stored as paths, not as attachment ids.
  const [card_facade, card_obverse, health_card] = samplePaths
  const fields = { name, phone, card_facade, card_obverse, health_card }
  return [...shops, { id: 305, uid, kind: 'rider', state: 2, note: '', fields }]
}

export const applications = (world: World) => world.slice('applications', seed)

/**
 * Finds the earliest application of that kind. A further shop application is stored behind it and
 * is not the one returned.
 */
const own = ({ world, uid }: Call, kind: Application['kind']) =>
  applications(world).find((one) => one.uid === uid && one.kind === kind)

/** Keys that are left out keep their value. The applicant cannot set the review. */
function save(call: Call, kind: Application['kind'], fields: object, stored?: Application) {
  const all = applications(call.world)
  const application = stored ?? { id: 301 + all.length, uid: call.uid, kind, state: 0, note: '', fields: {} }
  // New keys go over the old ones: { a: 1, b: 2 } with { b: 3 } gives { a: 1, b: 3 }. They land
  // inside `fields`, so a sent `state` or `uid` cannot reach the record's own. Each save puts even
  // an approved application back under review.
  Object.assign(application, { state: 0, note: '', fields: { ...application.fields, ...fields } })
  if (!stored) all.push(application)
  return answer({ msg: '提交成功，请等待审核' })
}

function readShop(call: Call, { id, state, fields }: Application): StoredApplication {
  // These two are taken out because they go back in another shape, as `otherPic` and as a list.
  const { pic_list, other_photo, ...plain } = fields
  // The stored fields are spread first, so that the record's own id and the converted values win
  // over what the form once sent. A photo text 'a,,b' becomes ['a', 'b'], and an empty one an
  // empty list.
  return {
    ...plain,
    ...branchPlace(fields.bank_no),
    id,
    is_pass: [0, 2, 1][state],
    shoplogo: call.link(String(fields.shoplogo ?? '')),
    adcode: citylist.find(({ adcode }) => adcode === fields.adcode) ?? null,
    shoptype: categoriesOf(fields.shoptype),
    bank_address: regionText(fields.bank_province_id, fields.bank_city_id),
    otherPic: firstPictures(call, pic_list as DocumentIds | undefined),
    other_photo: String(other_photo ?? '')
      .split(',')
      .filter(Boolean),
  }
}

/** An application without an id, beside an existing one, is for a further shop. */
function saveShop(call: Call, fields: Record<string, unknown>) {
  const member = me(call)
  if (!fields.adcode) throw new Refusal('请选择城市')
  // Station and merchant exclude each other: a station form is refused to a merchant, and the next
  // check refuses a shop form to a station or courier.
  if (fields.is_stage && member.is_shop_status) throw new Refusal('已是商家，无法申请驿站')
  if (!fields.is_stage && (member.is_stage || member.is_courier)) throw new Refusal('您已提交驿站/快递员入驻')
  const first = own(call, 'shop')
  // Marks a further shop as waiting; `review` sets it back to 0.
  if (first && !fields.id) member.shop_review_status = 1
  // The id only tells an edit from a further shop. Its number is not looked up, so it cannot lead
  // to another member's application.
  return save(call, 'shop', fields, fields.id ? first : undefined)
}

/** Of the earlier form's query, which also carries the stored application back as text. */
const earlierKeys = `id phone shopname address adcode shoptype uids joinclerknum place_order
  shoplicense hygiene_permit facade_photo id_card other_photo`.split(/\s+/)

/**
 * Without an application the status is -1, as 0 already means under review.
 */
const review = (application?: Application) => ({
  examine_status: application?.state ?? -1,
  admin_note: application?.note,
})

export const applicationOperations: Domain = {
  'GET /api/oneself/shop': (call): ShopApplication & { catlist: unknown } => {
    const stored = own(call, 'shop')
    return { ...review(stored), shop: stored ? readShop(call, stored) : {}, citylist, catlist: topCategories }
  },
  'POST /api/oneself/saveShop': (call) => {
    // Runs before the save, so refused documents leave the stored application as it was.
    checkDocuments(call, call.params.pic_list)
    return saveShop(call, call.params)
  },
  'GET /api/oneself/saveShop': (call) => {
    const { params } = call
    // A key missing from the query becomes an empty string and so does overwrite the stored value,
    // unlike in the POST form.
    const fields = Object.fromEntries(earlierKeys.map((key) => [key, params[key] ?? '']))
    // Without a latitude neither key is sent on, and the stored position survives the merge.
    const position = params.latitude ? { lat: Number(params.latitude), lng: Number(params.longitude) } : {}
    return saveShop(call, { ...fields, ...position, license_number: params.license })
  },

  'GET /api/oneself/courierInfo': (call): CourierApplication => {
    const stored = own(call, 'courier')
    const id_card = firstPictures(call, stored?.fields.id_card as DocumentIds | undefined)
    // The fields come first, so a sent `id` or `id_card` gives way to the record's id and the
    // resolved pictures.
    return { ...stored?.fields, ...review(stored), id: stored?.id, uid: call.uid, id_card }
  },
  'POST /api/oneself/courierRigester': (call) => {
    if (me(call).is_rider) throw new Refusal('已是骑手，无法申请快递员')
    checkDocuments(call, call.params.id_card)
    return save(call, 'courier', call.params, own(call, 'courier'))
  },

  'GET /api/pos/riderInfo': (call): Partial<RiderApplication> | null => {
    const stored = own(call, 'rider')
    return stored ? { ...stored.fields, status: [0, 2, 1][stored.state], admin_note: stored.note } : null
  },
  'POST /api/pos/registeredRider': (call) => {
    if (me(call).is_courier) throw new Refusal('已是快递员，无法申请骑手')
    return save(call, 'rider', call.params, own(call, 'rider'))
  },
  'GET /api/oneself/saveApply': (call) => {
    const { username: name, phone, idpositive_url, idnegative_url, healthy_url } = call.params
    // Renames the pictures to the keys of the seeded rider application, so `riderInfo` returns the
    // same shape for both forms.
    const pictures = { card_facade: idpositive_url, card_obverse: idnegative_url, health_card: healthy_url }
    return save(call, 'rider', { name, phone, ...pictures }, own(call, 'rider'))
  },
}
