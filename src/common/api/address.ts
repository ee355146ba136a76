import type { ExpressUser } from '@/common/api/records/referral'
import { services } from '@/common/config'
import { call, get, HTTP, type Id, type Params, post } from '@/common/lib/http'
import { getLocation } from '@/platform/maps'
import { request } from '@/platform/request'

interface PositionQuery {
  lat?: number
  lng?: number
  /** Take the position of the phone. */
  location?: boolean
}

/** Without an address the map service knows nothing of the position. */
interface MapAddress {
  regeocode?: { formatted_address: string | [] }
}

/** The text of an address; the service writes an empty one as an empty list. */
export const addressText = ({ regeocode }: MapAddress) => String(regeocode?.formatted_address ?? '')

interface MapPositions {
  /** `location` is longitude and latitude, joined by a comma. */
  geocodes?: { formatted_address: string; location: string }[]
}

/** Calls the map service directly: it must not get our token, and its response has no `code` to check. */
async function askMap<T>(path: string, data: object) {
  const answer = await request({ url: services.map + path, data })
  return { code: 200, data: answer.data as T }
}

class Address extends HTTP {
  /** Looks up the address of a position. With `location`, the phone's coordinates are first written into `query`. */
  async getCityInfo(query: PositionQuery) {
    if (query.location) {
      const { latitude, longitude } = await getLocation()
      Object.assign(query, { lat: latitude, lng: longitude })
    }
    const { data } = await this.request<{ params: object }>({ url: '/api/signGeo2Pois', data: query })
    return { ...(await askMap<MapAddress>('/v3/geocode/regeo', data.params)), address: query }
  }

  /** The position of an address text. */
  getGeocodeGeo(query: object) {
    return askMap<MapPositions>('/v3/geocode/geo', { key: services.geocodingKey, ...query })
  }

  /** One page (ten rows) of the member's express users, with the number of rows in all. */
  meExpressDeliveryUser(data: Params<'page'>) {
    return this.request<ExpressUser[], { total: number }>({ url: '/api/kd/meExpressDeliveryUser', data })
  }

  /** The member's address book. */
  list = call('/api/address/list')

  /** One address. */
  get(addressid: Id) {
    return this.request({ url: '/api/address/detail', data: { addressid } })
  }

  /** Saves an address. */
  save = post('/api/address/save')

  /** Deletes an address. */
  delete(addressid: Id) {
    return this.request({ url: '/api/address/del', method: 'POST', data: { addressid } })
  }

  /** Makes an address the default. */
  default(addressid: Id) {
    return this.request({ url: '/api/address/default', method: 'POST', data: { addressid } })
  }

  /** The address of a scanned shop. */
  userScanShopAddress(shop_id: Id) {
    return this.request({ url: '/api/userScanShopAddress', data: { shop_id } })
  }

  /** The member's identity data for express orders. */
  userRealName = get('/api/userRealName')

  /** Splits an address text into its parts. */
  expressDeliveryIdentifyAddress(address: string) {
    return this.request({ url: '/api/expressDeliveryIdentifyAddress', data: { address } })
  }

  /** Saves an express address. */
  expressDeliveryCreateAddress = post('/api/expressDeliveryCreateAddress')
  /** The express couriers. */
  courierList = get('/api/courierList')
  /** The express agreement. */
  courierAgreement = call('/api/courierAgreement')
  /** A company's quote for a parcel. */
  expressDeliveryComponyPreOrder = get('/api/expressDeliveryComponyPreOrder')
  /** Places an express order with a company. */
  expressDeliveryComponyCreateOrder = post('/api/expressDeliveryComponyCreateOrder')
  /** Starts the payment of an express order. */
  startExpressDeliveryPayment = post('/api/payment/startExpressDeliveryPayment')
  /** The member's express orders. */
  expressDeliveryOrderList = get('/api/expressDeliveryOrderList')

  /** One express order. */
  expressDeliveryOrderDetail(id: Id) {
    return this.request({ url: '/api/expressDeliveryOrderDetail', data: { id } })
  }

  /** Cancels an express order. */
  expressDeliveryCancelOrder(id: Id) {
    return this.request({ url: '/api/expressDeliveryCancelOrder', data: { id } })
  }

  /** The errand offer for a takeaway. */
  takeoutErrands = post('/api/errand/takeoutErrands')
  /** Creates an errand order. */
  createTakeout = post('/api/errand/createTakeout')
  /** The member's errand orders. */
  userTakeoutList = get('/api/errand/userTakeoutList')

  /** Cancels an errand order. */
  cancelTakeoutOrder(order_id: Id) {
    return this.request({ url: '/api/errand/cancelTakeoutOrder', data: { order_id } })
  }
}

export const addressApi = new Address()
