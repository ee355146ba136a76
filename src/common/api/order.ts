import type { PlatformDelivery, RiderDelivery, Tracking } from '@/common/api/records/delivery'
import type {
  EstimatedFreight,
  OrderActionResult,
  OrderLabel,
  OrderList,
  OrderSearchPage,
  ParcelAlert,
  RiderOrderList,
  SamePlaceOrders,
} from '@/common/api/records/order'
import type { OrderDetailInfo } from '@/common/api/records/orderDetail'
import type { ShopRelation } from '@/common/api/records/shop'
import type { BusyCourier, NearbyPoints } from '@/common/api/records/station'
import type { MergeRevAnswer } from '@/common/api/records/stocking'
import { type ApiResult, call, get, HTTP, type Id, post } from '@/common/lib/http'

interface SpeechToken {
  access_token: string
  /** Seconds of validity. */
  expires_in: number
}

export interface RefundInfo {
  reason: string
  cost: string
  content: string
}

type BoardQuery =
  | 'id'
  | 'type'
  | 'page'
  | 'loadMore'
  | 'count'
  | 'table'
  | 'is_liu'
  | 'all_search'
  | 'search_service'
  | 'waitsend_search_beihuo'
  | 'waitsend_search_type'
  | 'issend_search_time'
  | 'issend_search_type'
  | 'start'
  | 'end'

type OrderAction =
  | 'orderid'
  | 'dostring'
  | 'sort_status'
  | 'is_sorting'
  | 'send_type'
  | 'send_time'
  | 'sort_id'
  | 'shelf_number'
  | 'desc'
  | 'rider_ids'
  | 'batch_all_ids'
  | 'not_pick_reason'
  | 'delivery_line_no'
  | 'new_designated_address_id'

class Order extends HTTP {
  // Order lists and search

  /** The member's rights in the shop; a rider names the shop. */
  shop_relation = get<ShopRelation, 'is_rider' | 'shopid'>('/api/pos/shop_relation')
  /** The access to the speech service. */
  getBaiduAccessToken = call<SpeechToken>('/api/getBaiduAccessToken')
  /** One page of a tab of the order board, or of the history; with an id one order again. */
  list = get<OrderList, BoardQuery>('/api/pos/appOrder')

  /** One page of a rider's orders. */
  riderAppOrder = get<
    RiderOrderList,
    'page' | 'type' | 'lat' | 'lng' | 'all_search' | 'distance' | 'line_no_from' | 'line_no_to' | 'shunlu'
  >('/api/pos/riderAppOrder')

  /** Searches the shop's orders. */
  appOrderSearch = get<
    OrderSearchPage,
    | 'search_number'
    | 'search_service'
    | 'search_order_status'
    | 'search_time'
    | 'search_order_type'
    | 'search_value'
    | 'page'
  >('/api/pos/appOrderSearch')

  /** The member's recent search words. */
  appOrderSearchHistory = call<string[]>('/api/pos/appOrderSearchHistory')

  // One order and its actions

  /** One order in detail. A reservation order has fields of its own. */
  get<Info = OrderDetailInfo>(orderid: Id, is_rider: Id = 0) {
    return this.request<Info>({ url: '/api/pos/orderDetail', data: { orderid, is_rider } })
  }

  /** Performs the action named by dostring. */
  handle = get<OrderActionResult, OrderAction>('/api/pos/dealOrder')
  /** Performs an action that carries photos or a remark. */
  handlePost = post<OrderActionResult, OrderAction | 'photos' | 'remark'>('/api/pos/dealOrder')
  /** Accepts the rider (1), asks for another (2) or lets the shop deliver (3). */
  confirmRider = get<unknown, 'orderid' | 'decision'>('/api/pos/confirmRider')

  /** Merges an order with others before it ships (1) or not (2). */
  mergeOrder(orderid: Id, type: number) {
    return this.request({ url: '/api/pos/mergeOrder', data: { orderid, type } })
  }

  /** Prints the order (1), the bill before settling (2) or the settled bill (3). */
  printOrder(order_id: Id, type?: number) {
    return this.request({ url: '/api/pos/printOrder', data: { order_id, type } })
  }

  /** Changes the number of diners and the table of an order. */
  dineSetOrder = get<unknown, 'order_id' | 'number' | 'desk'>('/api/pos/dineSetOrder')

  /** Adds a note of the merchant to an order. */
  addNotes(order_id: Id, content: string) {
    return this.request({ url: '/api/pos/addNotes', data: { order_id, content } })
  }

  /** Changes the table of an order. */
  saveDeskCode(id: Id, code: Id) {
    return this.request({ url: '/api/order/saveDeskCode', data: { id, code } })
  }

  /** Adds extra service charges to an order. */
  orderAdditional = get<unknown, 'id' | 'num' | 'desc'>('/api/pos/orderAdditional')
  /** Blacklists the customer of an order. */
  pullBlack = get<unknown, 'id'>('/api/pos/pullBlack')
  /** Completes orders (ids joined by commas), unpaid ones as paid outside the app. */
  collectMoney = get<unknown, 'ids'>('/api/order/collectMoney')
  /** Confirms the receipt of several orders; takes a list of ids. */
  batchConfirmReceipt = post<unknown, 'ids'>('/api/pos/batchConfirmReceipt')

  /** Ships several orders (ids joined by commas). */
  shopBulkShipment = post<
    unknown,
    'orderids' | 'dostring' | 'is_sorting' | 'send_type' | 'send_time' | 'sort_id'
  >('/api/pos/shopBulkShipment')

  // Refunds, prices and settlement

  /** The customer's request for a refund. */
  refundInfo(orderid: Id) {
    return this.request<RefundInfo>({ url: '/api/pos/refundInfo', data: { orderid } })
  }

  /** Agrees to a refund (2) or refuses it (3). */
  reviewRefund = get<unknown, 'orderid' | 'status' | 'reason'>('/api/pos/reviewRefund')
  /** Changes the price of an unpaid order. */
  editprice = get<unknown, 'orderid' | 'price'>('/api/order/editprice')
  /** Adjusts the payment rows of an order; amounts by row id as JSON text. */
  orderCostAdjust = get<unknown, 'orderid' | 'adjust'>('/api/pos/orderCostAdjust')
  /** Opens an order for payment by the customer. */
  orderPayable = get<unknown, 'orderid'>('/api/pos/orderPayable')

  /** Records that an order was paid outside the app. */
  offlineCollection(orderid: Id) {
    return this.request({ url: '/api/pos/offlineCollection', data: { orderid } })
  }

  /** Returns dishes of an order. */
  retreatmakeOrder = post<unknown, 'goodslist' | 'orderid' | 'shopid'>('/api/order/retreatmakeOrder')

  /** Refunds an order; one that is paid on delivery is cancelled. */
  Chargeback(orderid: Id) {
    return this.request({ url: '/api/pos/Chargeback', data: { orderid } })
  }

  /** Reverses the settlement of an order. */
  Reverse_settlement(orderid: Id) {
    return this.request({ url: '/api/pos/Reverse_settlement', data: { orderid } })
  }

  /** Closes the bill of a dine-in order. */
  orderBill(order_id: Id) {
    return this.request({ url: '/api/pos/orderBill', data: { order_id } })
  }

  // Delivery platforms

  /** The delivery platforms' estimated fees for an order. */
  estimatedFreight(order_id: Id) {
    return this.request<EstimatedFreight>({ url: '/api/order/estimatedFreight', data: { order_id } })
  }

  /** Hands an order to Dada (1), Judanke (2) or both (3). */
  orderErrands = post<unknown, 'order_id' | 'type' | 'brands' | 'is_direct_delivery'>(
    '/api/order/orderErrands',
  )

  /** Where the courier of an order is. */
  RunningMap(order_id: Id) {
    return this.request<Tracking>({ url: '/api/order/RunningMap', data: { order_id } })
  }

  /** The delivery of an order by a rider. */
  shopOrderRiderDetail = get<RiderDelivery, 'orderid'>('/api/pos/shopOrderRiderDetail')
  /** The courier and the tip of a platform delivery. */
  addTipGet = (data: { order_id: Id }) =>
    this.request({ url: '/api/pos/addTip', data }) as Promise<ApiResult & PlatformDelivery>
  /** Adds a tip to a platform delivery. */
  addTip = post<unknown, 'order_id' | 'tip'>('/api/pos/addTip')
  /** Cancels a platform delivery. */
  cancelDelivery = get<unknown, 'order_id' | 'reason_id' | 'reason'>('/api/pos/cancelDelivery')
  /** Orders a platform delivery again. */
  reOrder = post<unknown, 'order_id'>('/api/order/reOrder')

  // Riders and couriers' delivery lists

  /** The rider's other orders to collect at a place. */
  riderSamePickupList = get<SamePlaceOrders, 'shopid' | 'order_ids'>('/api/pos/riderSamePickupList')
  /** The rider's other orders to the same destination. */
  riderSameDeliveryList = get<SamePlaceOrders, 'order_id'>('/api/pos/riderSameDeliveryList')
  /** The pickup points near one. */
  riderNearbyPickup = get<NearbyPoints, 'shopid'>('/api/pos/riderNearbyPickup')
  /** The shop's printer for delivery notes, if any. */
  courierDeliveryShopPrinterInfo = call('/api/pos/courierDeliveryShopPrinterInfo')
  /** A courier's printer for delivery notes, if any. */
  courierPrinterInfo = get<unknown, 'uid'>('/api/pos/courierPrinterInfo')
  /** The couriers whose delivery notes can be printed. */
  courierDeliveryRiderPrintList = call<BusyCourier[] | null>('/api/pos/courierDeliveryRiderPrintList')
  /** Prints the delivery notes of couriers; takes a list of ids. */
  printCourierDeliveryOrders = post<unknown, 'rider_uids'>('/api/pos/printCourierDeliveryOrders')
  /** Saves a courier's printer. */
  saveCourierPrinter = post('/api/pos/saveCourierPrinter')

  // Reservation, stocking and parcel orders

  /** Type: 1 cancel a waiting reservation, 2 stock up, 3 complete, 4 cancel the stocking, 5 cancel, 6 reject. */
  dealReservationOrder = post<
    unknown,
    | 'id'
    | 'type'
    | 'number'
    | 'text'
    | 'photos'
    | 'shelf_number'
    | 'ids'
    | 'orderId'
    | 'kdAll'
    | 'tgAll'
    | 'beihuo_ids'
  >('/api/pos/dealReservationOrder')

  /** The stocking of a reservation and the orders it can be merged with. */
  mergeRevOrder = get<MergeRevAnswer, 'id'>('/api/pos/mergeRevOrder')
  /** Merges orders (ids joined by commas) into one; answers with its number. */
  mergeRevdno = post<string, 'id' | 'ids'>('/api/pos/mergeRevdno')
  /** Confirms (1) or refuses (2) the customer's relation to the shop. */
  shopFriend = get<unknown, 'id' | 'type'>('/api/pos/shopFriend')
  /** Further parcel orders to complete along with one. */
  alertOtherFriendOrder = get<ParcelAlert, 'id'>('/api/pos/alertOtherFriendOrder')
  /** Refreshes a reservation. */
  reservationRefresh = get<unknown, 'id'>('/api/pos/reservationRefresh')
  /** Changes the phone of a reservation. */
  saveReservationPhone = get<unknown, 'id' | 'phone'>('/api/pos/saveReservationPhone')
  /** Adds a label to the customer of a reservation. */
  reservationLabel = post<unknown, 'id' | 'label'>('/api/pos/reservationLabel')
  /** The labels of the customer of a reservation. */
  reservationLabelList = get<OrderLabel[], 'id'>('/api/pos/reservationLabelList')
  /** Deletes a label. */
  reservationLabelDel = post<unknown, 'id'>('/api/pos/reservationLabelDel')
  /** Sets the merchant's remark on a reservation. */
  setReservationDesc = post<unknown, 'id' | 'desc'>('/api/pos/setReservationDesc')
  /** A customer's booking bag. */
  findUserBag = get('/api/booking_bag/findUserBag')
  /** The parcel orders to announce. */
  alertKuaidiOrder = call<ParcelAlert>('/api/pos/alertKuaidiOrder')
  /** Records that the announced parcel orders were not completed. */
  refusedKuaidiOrder = call('/api/pos/refusedKuaidiOrder')
  /** Completes parcel orders (ids joined by commas), with a photo where there is one. */
  finishKuaidiOrder = get<unknown, 'ids' | 'img_url'>('/api/pos/finishKuaidiOrder')

  // Spoken broadcasts

  /** The spoken call of a number. */
  speakNumMedia = post<unknown, 'num' | 'is_liu'>('/api/pos/speakNumMedia')
}

export const orderApi = new Order()
