/*
 * Answers for the pages of a pickup station: reservations, pickup, sorting, the door and the codes
 * to scan. The settings of a shop live in one Station object of the world, which stationOf
 * fetches; saving routes put new values into it and reading routes return what is there. Saving
 * pickup or sorting also sets a flag on the signed-in member. The sample pages at the end pair
 * addresses with the account that can show them.
 */
import type {
  DoorCode,
  PickupPoint,
  PickupSettings,
  ReservationSettings,
  SortingSettings,
} from '@/common/api/records/station'
import { answer, type Call, type Domain, type SamplePage } from '../domain'
import { me, requireOwner } from '../people'
import { kmBetween, pickupPoints, pointLogo } from './orders/places'
import { idsOf } from './orders/store'
import { shopOf } from './shop'

/**
 * The door is kept without door_code_links, because that address is built from the request's link
 * whenever the door is read.
 */
interface Station {
  reservations: Partial<ReservationSettings>
  pickup: Partial<PickupSettings>
  sorting: Partial<SortingSettings>
  door: Omit<DoorCode, 'door_code_links'>
  third_party_links: string
}

function stationOf({ world, shopId }: Call) {
  // The routes assign to fields of this object, so they rely on the slice giving back the same one
  // for the same shop id.
  return world.slice<Station>(`station ${shopId}`, () => ({
    reservations: {},
    pickup: { delivery_range: 3 },
    sorting: {},
    door: {
      door_dno: 'MJ20318',
      open_door_links: '',
      door_open_time: ['07:30:00', '22:00:00'],
      open_distance: 50,
    },
    third_party_links: '',
  }))
}

/**
 * For the kind "pickup" and shop 1001 the path is /uploads/code/pickup-1001.svg, which draw()
 * takes apart into "code" and "pickup-1001".
 */
const codePicture = ({ link, shopId }: Call, kind: string) => link(`/uploads/code/${kind}-${shopId}.svg`)

const pointsAround = (call: Call): PickupPoint[] =>
  pickupPoints.map((point) => ({
    ...point,
    shoplogo: call.link(pointLogo(point)),
    juli: kmBetween(shopOf(call), point),
  }))

export const operations: Domain = {
  'GET /api/pos/scheduledInfo': (call) => stationOf(call).reservations,
  'POST /api/pos/scheduledSet': (call) => {
    // Replaces the settings whole: a field that the form leaves out is gone afterwards.
    stationOf(call).reservations = call.params
    return answer({ msg: '保存成功' })
  },

  'GET /api/oneself/pickupInfo': (call) => stationOf(call).pickup,
  'POST /api/oneself/pickupSettled': (call) => {
    // Replaces the settings too, so the delivery_range of 3 from the start stays only if the form
    // sends it again. service_type must follow the spread, or the value as sent would win over the
    // ids.
    stationOf(call).pickup = { ...call.params, service_type: idsOf(call.params.service_type) }
    me(call).is_pickup = 1
    return answer({ msg: '保存成功' })
  },
  'GET /api/oneself/pickupList': (call) => {
    const key = String(call.params.key ?? '')
    // A missing distance, or 0, means no limit. An empty key fits all points, since any text
    // includes the empty one; otherwise it must be part of the name or the whole id.
    const reach = Number(call.params.juli) || Infinity
    return pointsAround(call).filter(
      ({ id, shopname, juli }) => Number(juli) <= reach && (shopname.includes(key) || String(id) === key),
    )
  },
  'GET /api/oneself/sortingInfo': (call) => stationOf(call).sorting,
  'POST /api/oneself/sortingSettled': (call) => {
    const { params } = call
    // A delivery_time of "08:00|18:00" becomes a list of two. The chosen points are stored as full
    // records, with their distance from the shop at the time of saving.
    stationOf(call).sorting = {
      sorting_num: String(params.sorting_num),
      delivery_time: String(params.delivery_time).split('|'),
      pickup_points_list: pointsAround(call).filter(({ id }) => idsOf(params.pickup_points).includes(id)),
      switch: Number(params.switch),
    }
    me(call).is_sorting = 1
    return answer({ msg: '保存成功' })
  },

  'GET /api/pos/pickupCode': (call) => ({
    pickup_code_url: codePicture(call, 'pickup'),
    third_party_links: stationOf(call).third_party_links,
  }),
  'GET /api/pos/thirdPartyLinks': (call) => {
    // Comes before the assignment, since it throws for anyone but the owner and the stored link
    // then stays.
    requireOwner(call, '只有店主可以录入链接')
    stationOf(call).third_party_links = String(call.params.link ?? '')
  },
  'GET /api/pos/doorCode': (call): DoorCode => ({
    ...stationOf(call).door,
    door_code_links: codePicture(call, 'door'),
  }),
  'GET /api/pos/openDoorSet': (call) => {
    const { door_open_time, open_distance, open_door_link = '', door_dno = '' } = call.params
    // The form sends open_door_link, the record has open_door_links. All four fields are written
    // anew, so a form without door_dno empties it.
    stationOf(call).door = {
      door_open_time: String(door_open_time).split('|'),
      open_distance: Number(open_distance) || 0,
      open_door_links: String(open_door_link),
      door_dno: String(door_dno),
    }
  },
  'GET /api/pos/openDoorLink': ({ link, shopId }) => link(`/m/door?shopid=${shopId}`),
  'GET /api/pos/shopDamCode': (call) => ({ code_url: codePicture(call, 'outbound') }),
  'GET /api/pos/shopPickCode': (call) => ({ pick_url: codePicture(call, 'collect') }),
  'GET /api/pos/kuaidima': ({ link, shopId }) => link(`/m/send?shopid=${shopId}`),
}

/**
 * The account has to be a sign-in name of a seeded member, since the page list signs in with it
 * before it opens the address.
 */
const as = (account: string, rows: [address: string, text: string][]): SamplePage[] =>
  rows.map(([address, text]) => ({ address, account, text }))

export const pages = [
  ...as('rider', [
    ['package2/order/riderSearch/index', '同目的地'],
    ['package2/order/pickup/rider-pickup?orderid=49104&shopid=2001', '滨江花园自提点'],
    ['package2/order/riderDeliveryPrint/index', '马骏'],
  ]),
  ...as('station', [
    ['package2/order/detail/stocking?id=49101', '有一件是易碎品'],
    ['package2/order/detail/stocking_post?id=49101&type=unStockUp', '有一件是易碎品'],
    // It has nothing to show unless the stocking form has opened it.
    ['package2/order/detail/stocking_post_confirm', '没有相关数据哦'],
    ['package2/ucenter/reserve/setUp/index', '开启预约取件'],
    ['package2/pickUpPackage/index?type=qhm', '打开微信扫码取件'],
    ['package2/pickUpPackage/index?type=mjm', '07:30:00'],
    ['package2/pickUpPackage/index?type=ckm', '打开微信扫码出库'],
    ['package2/smqj/index', '打开微信扫码取件'],
    ['package/ucenter/kuaidi/index?username=柳巷驿站', '保存到相册'],
  ]),
]
