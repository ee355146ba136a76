/*
 * Tells where orders go and how far that is. `destinationOf` gives pickup points and homes one
 * shape, so that the lists and the riders' pages can compare and measure them alike.
 */
import type { Place, RiderPlace } from '@/common/api/records/order'
import type { DemoOrder } from './sample'

type Row = [
  id: number,
  name: string,
  contact: string,
  address: string,
  line: string,
  lat: number,
  lng: number,
]

const rows: Row[] = [
  [2001, '金桂苑自提点', '方红梅', '青石区柳巷12号金桂苑东门', '12', 30.5836, 114.3049],
  [2002, '滨江花园自提点', '曹建平', '临江区滨江大道88号', '12', 30.5904, 114.2961],
  [2003, '学府雅居自提点', '邓小雨', '文苑区学府路45号', '7', 30.5711, 114.3127],
  [2004, '青石公馆自提点', '韩磊', '青石区公馆路3号', '', 30.5779, 114.3088],
]

export const pickupPoints = rows.map(
  ([id, shopname, contactname, address, line_no, lat, lng]): RiderPlace => ({
    id,
    shopname,
    contactname,
    address,
    line_no,
    lat,
    lng,
    phone: `1360000${id}`,
  }),
)

export const pointLogo = ({ id }: RiderPlace) => `/uploads/shop/${id}.svg`

/** Where an order is taken: its pickup point, or the customer's home. */
export function destinationOf(order: DemoOrder): RiderPlace {
  // When no point has the id, the home is used. It carries the order's own id and an empty line
  // number, and without `get_address_info` its coordinates are 0.
  const point = pickupPoints.find(({ id }) => id === order.designated_address_id)
  if (point) return point
  const { id, username, buyeraddress, userphone, get_address_info } = order
  return {
    id,
    shopname: username,
    contactname: username,
    address: buyeraddress,
    phone: userphone,
    line_no: '',
    ...(get_address_info ?? { lat: 0, lng: 0 }),
  }
}

const radians = (degrees: number | string) => (Number(degrees) * Math.PI) / 180

/**
 * Great-circle distance by the haversine formula, with 12742 km as the earth's diameter, rounded
 * to 0.1 km: one degree of latitude gives 111.2.
 */
export function kmBetween(one: Place, other: Place) {
  const across = Math.sin(radians(Number(other.lat) - Number(one.lat)) / 2) ** 2
  const along = Math.sin(radians(Number(other.lng) - Number(one.lng)) / 2) ** 2
  const share = across + Math.cos(radians(one.lat)) * Math.cos(radians(other.lat)) * along
  return Math.round(12742 * Math.asin(Math.sqrt(share)) * 10) / 10
}
