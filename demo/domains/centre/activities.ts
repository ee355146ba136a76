/*
 * Keeps the activities of all shops in one list in the world and lets a shop list, add, read,
 * change and delete its own. Requests for existing activities go through ofShop, so an activity of
 * another shop looks as if it didn't exist. The list is seeded with samples on first use.
 */
import type { ShopActivity } from '@/common/api/records/centre'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { shopOf } from '../shop'

type Stored = ShopActivity & { id: number }

const PAGE_SIZE = 15
const types = ['美食品鉴', '厨艺课堂', '亲子手作', '桌游聚会', '户外徒步', '社区公益']
const names = [
  '砂锅粥试吃会',
  '跟周师傅学熬粥',
  '包饺子亲子场',
  '夜宵桌游局',
  '江滩晨走加早茶',
  '给环卫工送早餐',
]

function sample(index: number): Stored {
  // Index 7 gives round 2 and kind 1, so the second activity name comes back as its second
  // edition, with id 8.
  const [round, kind] = [Math.floor(index / types.length) + 1, index % types.length]
  return {
    id: index + 1,
    shop_id: 1001,
    type_name: types[kind]!,
    name: `${names[kind]}（第${round}期）`,
    address_type: 1,
    address_detail: '周记砂锅粥（柳巷店）',
    address_lat: 30.5821,
    address_lng: 114.3012,
    num_min: 4,
    num_max: 12,
    man_num: 6,
    woman_num: 6,
    active_time_one: index % 2 ? 1 : '',
    active_time_two: index % 2 ? '' : '6,7',
    active_time_three: '',
    active_level: '菜鸟',
    pay_type: index % 3,
    online_amount: ['', '10.00', '58.00'][index % 3]!,
    offline_amount: ['', '28.00', ''][index % 3]!,
    price_note: ['', '定金不退，可改期一次', '含食材和茶水'][index % 3]!,
    deal_title: '活动须知',
    deal: '请提前十分钟到场。有食物过敏的，请在报名时说明。',
    remark: '门口可免费停车',
    phone: '15500000001',
    wx_number: 'zhouji_zhou',
    connect_image: '',
    acitve_images: `/uploads/goods/${['porridge', 'soup', 'dumplings', 'skewers', 'drink', 'eggs'][kind]}.svg`,
  }
}

/**
 * Eighteen samples make three rounds of the six kinds, more than one page of 15.
 */
const activities = (world: World) =>
  world.slice('shop activities', () => Array.from({ length: 18 }, (_, index) => sample(index)))

/**
 * The array is new but holds the stored objects: sorting it leaves the store alone, while changing
 * an activity in it does not.
 */
const ofShop = (call: Call) => activities(call.world).filter(({ shop_id }) => shop_id === shopOf(call).id)

export const activityOperations: Domain = {
  'GET /api/active-type': () => types.map((active_type) => ({ active_type })),
  'POST /api/shopAddActive': (call) => {
    const all = activities(call.world)
    // The zero gives id 1 when the list has been emptied.
    const id = Math.max(0, ...all.map((one) => one.id)) + 1
    // The id and shop come after the spread, so values sent by the client can't replace them.
    all.push({ ...(call.params as unknown as ShopActivity), id, shop_id: shopOf(call).id })
  },
  'POST /api/shopEditActive': (call) => {
    // Taking id out of the fields keeps an edit from changing it; shop_id is put back for the same
    // reason.
    const { api_type, id, ...fields } = call.params
    const activity = ofShop(call).find((one) => one.id === Number(id))
    if (!activity) throw new Refusal('活动不存在')
    // api_type 1 reads and 2 edits; any other value, even a missing one, deletes the activity.
    if (Number(api_type) === 1) return activity
    if (Number(api_type) === 2) Object.assign(activity, fields, { shop_id: activity.shop_id })
    else activities(call.world).splice(activities(call.world).indexOf(activity), 1)
    return answer({})
  },
  'POST /api/shop_active_list': (call) => {
    const found = ofShop(call).filter(({ name }) => name.includes(String(call.params.value ?? '')))
    // New activities are added at the end, so reversing shows the newest first. It works in place,
    // on the array that filter has just made.
    const { list, count } = pageOf(found.reverse(), call.params.page, PAGE_SIZE)
    return { list, total: count }
  },
}
