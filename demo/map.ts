import type { ServerResponse } from 'node:http'

/** Stands in for the map service: it knows a few places of the sample town. */
const places: [address: string, lat: number, lng: number][] = [
  ['江城市青石区柳巷18号', 30.5821, 114.3012],
  ['江城市青石区柳巷35号柳巷菜市场', 30.5828, 114.3027],
  ['江城市青石区文昌路52号青石小学', 30.5796, 114.3055],
  ['江城市临江区北站路1号江城北站', 30.6219, 114.2549],
  ['江城市临江区码头街88号滨江公园', 30.6091, 114.2807],
  ['江城市文苑区学府路120号江城大学东门', 30.5131, 114.4129],
]

function nearest(location: string) {
  const [lng = 0, lat = 0] = location.split(',').map(Number)
  const away = (place: (typeof places)[number]) => Math.hypot(place[1] - lat, place[2] - lng)
  return places.reduce((best, place) => (away(place) < away(best) ? place : best))[0]
}

function find(text: string) {
  const found = places.filter(([address]) => address.includes(text))
  return found.map(([formatted_address, lat, lng]) => ({ formatted_address, location: `${lng},${lat}` }))
}

export function answerMap(response: ServerResponse, { pathname, searchParams }: URL) {
  const answer = pathname.endsWith('/regeo')
    ? { regeocode: { formatted_address: nearest(searchParams.get('location') ?? '') } }
    : { geocodes: find(searchParams.get('address') ?? '') }
  response.writeHead(200, { 'content-type': 'application/json; charset=utf-8' })
  response.end(JSON.stringify({ status: '1', ...answer }))
}
