/*
 * Handles printed codes from the scanning side: describing a code, requesting its activation,
 * claiming it as an external one, and building the links for tables and payment. An activation is
 * recorded first and then either waits for the review in `management` or is approved on the spot,
 * which hands the code to the member. Preset payment amounts are held apart from the codes, one
 * for each shop, and run out by the world's clock.
 */
import type { PayInfo, ScannedCode, TablePosterInfo } from '@/common/api/records/codes'
import { answer, type Call, type Domain, Refusal, type SamplePage, type World } from '../../domain'
import { isOwner, me, memberById, shopById } from '../../people'
import { shopOf } from '../shop'
import { management } from './management'
import { redirects } from './redirects'
import { type Activation, activationsOf, approve, codeOf } from './store'

/** A preset amount counts as paid after this many minutes. */
const MINUTES_UNTIL_PAID = 0.5

/**
 * Keyed by shop id, so a new amount replaces the one before it.
 */
const presets = (world: World) =>
  world.slice('preset amounts', () => new Map<number, { money: string; paidAt: number }>())

/** The owner's own codes, and those of clerks who are exempt from review, are bound at once. */
function activate(call: Call) {
  const { world, params } = call
  const code = codeOf(call)
  const member = me(call)
  const activations = activationsOf(world)
  // Only a request still under review blocks another one. Approved and refused activations stay in
  // the list and do not count.
  if (activations.some(({ codeId, status }) => codeId === code.id && status === 1))
    throw new Refusal('该码正在审核中')
  // The id follows from the length of the list, which stays unique only as long as activations are
  // appended and not removed.
  const activation: Activation = {
    id: activations.length + 1,
    shopId: shopOf(call).id,
    uid: member.uid,
    codeId: code.id,
    status: 1,
    clerk_code: String(params.clerk ?? ''),
    use_type: Number(params.use_type ?? code.use_type),
  }
  activations.push(activation)
  // The activation is already stored with status 1 here. For a clerk without exemption it stays so
  // until examineClerkCode decides; otherwise `approve` moves it to 2 within the same request.
  if (!isOwner(member) && !member.is_exempt) return answer({ msg: '已提交，等待店长审核' })
  approve(world, activation, member)
  return answer({ msg: '激活成功' })
}

/**
 * Both tables are spread first, so a key repeated further down would replace theirs.
 */
export const operations: Domain = {
  ...management,
  ...redirects,

  'GET /api/pos/getClerkCode': (call): ScannedCode => {
    // The code's own fields are spread first and the shop and owner details added after. A code
    // without a shop has shopId 0, which gives status 0 and an empty shop name.
    const code = codeOf(call)
    return {
      ...code,
      status: code.shopId ? 1 : 0,
      shopid: code.shopId,
      shopname: shopById(call.world, code.shopId)?.shopname ?? '',
      invitecode: memberById(call.world, code.uid)?.invitecode ?? '',
    }
  },
  'GET /api/pos/bindClerkCode': activate,
  'GET /api/pos/bindExternalCode': (call) => {
    Object.assign(codeOf(call), { is_bind: 1, external_uid: call.uid })
    return answer({ msg: '认领成功' })
  },

  'GET /api/pos/clerkCode': (call): TablePosterInfo => {
    const { id, shopname } = shopOf(call)
    const { uid, username, userlogo } = me(call)
    const tableNumber = String(call.params.table_number)
    // URLSearchParams escapes the table number, so signs such as & or spaces in it cannot break
    // the link.
    const query = new URLSearchParams({ type: '2', shopid: `${id}`, clerkuid: `${uid}`, table: tableNumber })
    const url = call.link(`/m/shop?${query}`)
    return { shopName: shopname, tableNumber, url, userlogo: call.link(userlogo), username }
  },
  'GET /api/pos/printClerkCode': () => answer({ msg: '已发送到打印机' }),

  'GET /api/pos/maidanma': (call) => call.link(`/m/pay?type=14&shopid=${shopOf(call).id}`),
  'GET /api/pos/returnShopMoney': (call): PayInfo => {
    const preset = presets(call.world).get(shopOf(call, call.params.shop_id).id)
    // An amount of 12.50 set now is returned for the next half minute; from then on the answer is
    // 0.00. The entry is not deleted, it just no longer counts.
    const isWaiting = preset && preset.paidAt > call.world.time()
    return { money: isWaiting ? preset.money : '0.00', pay: me(call).cash_status }
  },
  'GET /api/pos/payCodeSettingMoney': (call) => {
    const money = Number(call.params.money)
    // The negated comparison also refuses text that is not a number, because NaN > 0 is false;
    // `money <= 0` would let it through.
    if (!(money > 0)) throw new Refusal('请输入正确的金额')
    // The amount is stored as text with two decimals, so 12.5 becomes 12.50, the same form as the
    // 0.00 given when nothing is waiting.
    const preset = { money: money.toFixed(2), paidAt: call.world.time(MINUTES_UNTIL_PAID) }
    presets(call.world).set(shopOf(call, call.params.shop_id).id, preset)
    return answer({ msg: '设置成功' })
  },
}

export const pages: SamplePage[] = [
  { address: 'package/ucenter/buyCode/buyCode?username=周敏&current_master=1', text: '设置金额' },
  { address: 'package2/ucenter/clerkCode/clerkCode?current_master=1', text: '请输入绑定的桌号' },
  { address: 'package/shop/table/index/index', text: '买单码审核管理' },
  { address: 'package/shop/table/list/index?type=1', text: '刘洋' },
  { address: 'package/shop/table/detail/index?id=4&type=1', text: 'B8 桌' },
  { address: 'package/shop/table/list/attribution?type=1', text: 'Z2400102' },
  { address: 'package/shop/table/detail/attribution?id=202&type=2', text: '860.00元' },
  { address: 'package/shop/table/detail/attributionLog?id=202', text: '￥860.00' },
  { address: 'package/shop/table/thirdParty/wholeStore/index', text: 'https://order.example.com/s/1001' },
  { address: 'package/shop/table/thirdParty/tableNumber/index', text: '桌号：A2' },
  {
    address: 'package/shop/table/thirdParty/tableNumber/detail?id=1',
    text: 'https://order.example.com/t/A1',
  },
]
