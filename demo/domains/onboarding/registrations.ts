/** Registrations as a bank merchant, and a stand-in for the acquirer's signing page. */
import type { ServerResponse } from 'node:http'
import type { StoredRegistration } from '@/common/api/records/onboarding'
import { type Call, type Domain, Refusal, type World } from '../../domain'
import { me, memberByName, shopById } from '../../people'
import { branchPlace, regionText } from '../banks'
import { attachmentOf, checkDocuments, type DocumentIds, sampleDocuments } from './attachments'
import { categoriesOf } from './categories'

/**
 * `signing` moves from '00', ready to sign, through '02', submitted, to '03', and is empty until
 * the first approval. A `shopId` of 0 and a missing one are not the same: opening the member's
 * first shop fills in the 0, while the missing one waits for its own approval.
 */
export interface Registration {
  id: number
  uid: number
  /** 0 for an applicant without a shop; missing for a further shop. */
  shopId?: number
  /** 0 under review, 1 refused, 2 approved. */
  state: 0 | 1 | 2
  note: string
  /** As last sent. */
  info: Record<string, unknown>
  /** By mode: 1 D+1, 2 T+1. */
  signing: Record<string, string>
}

function seed(world: World): Registration[] {
  const { uid, realname, phone } = memberByName(world, 'owner')!
  const shop = shopById(world, 1001)!
  const info = {
    reg_mer_type: '01',
    shop_name: shop.shopname,
    shop_logo: shop.shoplogo,
    shop_register_name: '青石区周记砂锅粥店',
    order_mobile: shop.shopphone,
    shop_lic: '92420100MA00000001',
    shoptype: '10101',
    mccCode: '5812',
    legal_name: realname,
    legal_mobile: phone,
    legal_idcard_no: '420100198805120000',
    legalCardBeginDate: '2018-05-28',
    legal_card_deadline: '2038-05-28',
    shop_province_id: '420000',
    shop_city_id: '420100',
    shop_country_id: '420102',
    shop_addr_ext: shop.shopaddress,
    lat: shop.lat,
    lng: shop.lng,
    bank_acct_name: realname,
    bank_acct_no: '6222000000001001',
    bank_no: '102521000010',
    bank_branch_name: '中国工商银行江城青石支行',
    starttime: shop.opentime,
    preferred_method: 1,
    photos: ['/uploads/goods/porridge.svg', '/uploads/goods/crab.svg'],
    pic_list: sampleDocuments,
  }
  // Mode 1 can still be signed here, while mode 2 has already run through.
  return [{ id: 1, uid, shopId: 1001, state: 2, note: '', info, signing: { 1: '00', 2: '03' } }]
}

/**
 * The signing page and the reviewer work on this same list and change its records in place.
 */
export const registrations = (world: World) => world.slice('registrations', seed)

/**
 * The shop must match strictly, so a member has one registration per shop, and one without a
 * `shopId` is not found under shop 0.
 */
function own(call: Call) {
  if (me(call).is_clerk === 1) throw new Refusal('仅店主可办理银商入驻')
  return registrations(call.world).find(({ uid, shopId }) => uid === call.uid && shopId === call.shopId)
}

function read(call: Call, { info, state, note, signing }: Registration): StoredRegistration {
  // Taken out because they are sent under other names: the deadline as `legal_card_dead_line`, the
  // list inside `chinaums_data`.
  const { legal_card_deadline, bnfList, ...fields } = info
  // Needs `pic_list` to be present; `checkDocuments` ensures that for whatever is sent in. Unlike
  // `firstPictures`, it keeps every picture of a code.
  const pictures = Object.entries(info.pic_list as DocumentIds).map(([code, ids]) => [
    code,
    ids.map((id) => attachmentOf(call, id)),
  ])
  // Without a `bnfList` the JSON text is '{}'. The two signing states stay undefined until an
  // approval has filled `signing`.
  return {
    ...fields,
    ...branchPlace(info.bank_no),
    examine_status: state,
    admin_note: note,
    legal_card_dead_line: String(legal_card_deadline),
    pic_object_list: Object.fromEntries(pictures) as StoredRegistration['pic_object_list'],
    shoptypeText: categoriesOf(info.shoptype),
    shop_address: regionText(info.shop_province_id, info.shop_city_id, info.shop_country_id),
    bank_address: regionText(info.bank_province_id, info.bank_city_id),
    chinaums_data: JSON.stringify({ bnfList }),
    d1_status: signing[1],
    t1_status: signing[2],
  }
}

export const registrationOperations: Domain = {
  'GET /api/pos/ums/register': (call) => {
    const stored = own(call)
    return { register: stored ? read(call, stored) : null }
  },
  'POST /api/pos/ums/new-register': (call) => {
    const stored = own(call)
    const info = (call.params.info ?? {}) as Registration['info']
    checkDocuments(call, info.pic_list)
    // An edit replaces `info` as a whole, where applications merge, so a key left out is lost. It
    // keeps `shopId` and `signing` and goes back under review.
    if (stored && info.is_save) return void Object.assign(stored, { info, state: 0, note: '' })
    // Only the form of the current shop sends an album.
    const shopId = !stored && 'photos' in info ? call.shopId : undefined
    const all = registrations(call.world)
    // Counts on nothing being removed: with one stored, the next id is 2.
    all.push({ id: all.length + 1, uid: call.uid, shopId, state: 0, note: '', info, signing: {} })
  },
  'GET /api/pos/ums/agreement-sign': (call) => {
    const stored = own(call)
    const mode = Number(call.params.mode)
    // Needs an approved registration and a mode still at '00'. A missing mode becomes NaN, finds
    // no entry and is refused too.
    if (stored?.state !== 2 || stored.signing[mode] !== '00') throw new Refusal('当前状态无法签约')
    return { agreement_url: call.link(`/demo/signing?id=${stored.id}&mode=${mode}`) }
  },
}

/**
 * In milliseconds, the time between '02' and '03'.
 */
const ACQUIRER_REVIEW = 3000

/**
 * Sets '02' at once, so a second post finds no '00' and starts no second timer. Only mode 2
 * switches the shop's `t1_pay` on, and only when the timer fires. `unref` keeps a pending timer
 * from holding the process open.
 */
function sign(world: World, { signing, shopId = 0 }: Registration, mode: number) {
  const shop = shopById(world, shopId)
  signing[mode] = '02'
  setTimeout(() => {
    signing[mode] = '03'
    if (shop && mode === 2) shop.t1_pay = 1
  }, ACQUIRER_REVIEW).unref()
}

/** `/demo/signing`: its one button posts to the same address. */
export function serveSigning(world: World, method: string | undefined, url: URL, response: ServerResponse) {
  // A missing id reads as 0, which matches nothing as ids start at 1, and ends in the 404.
  const registration = registrations(world).find(({ id }) => id === Number(url.searchParams.get('id')))
  const mode = Number(url.searchParams.get('mode'))
  if (!registration?.signing[mode]) return void response.writeHead(404).end()
  // Runs before the content is chosen, so the answer to the post already shows the submitted text
  // and no button.
  if (method === 'POST' && registration.signing[mode] === '00') sign(world, registration, mode)
  const content =
    registration.signing[mode] === '00'
      ? '<form method="post"><button style="font:inherit;padding:12px 48px">同意并签约</button></form>'
      : '<p>签约已提交，请返回禾畔铺查看结果。</p>'
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
  response.end(`<!doctype html><meta name="viewport" content="width=device-width"><title>网上签约</title>
<body style="font:17px/1.6 system-ui;text-align:center;padding:48px 16px">
<h2>${mode === 1 ? 'D+1' : 'T+1'} 结算协议（演示）</h2>${content}`)
}
