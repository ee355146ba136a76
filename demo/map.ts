/*
 * Answers the map calls of the app from six fixed places. A path with tile numbers gets a drawn
 * square, one that ends in /regeo the address nearest to a location, and anything else a search by
 * address text.
 */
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
  // The text has the longitude first, as in "114.3012,30.5821", while places keep the latitude
  // first. An empty text counts as 0,0 and still gives some place.
  const [lng = 0, lat = 0] = location.split(',').map(Number)
  const away = (place: (typeof places)[number]) => Math.hypot(place[1] - lat, place[2] - lng)
  return places.reduce((best, place) => (away(place) < away(best) ? place : best))[0]
}

/** All places when none matches: a newcomer cannot guess their names. */
function find(text: string) {
  const found = places.filter(([address]) => address.includes(text))
  return (found.length ? found : places).map(([formatted_address, lat, lng]) => ({
    formatted_address,
    location: `${lng},${lat}`,
  }))
}

/** Blocks between streets, with a park or a pond here and there. */
function tile(x: number, y: number) {
  const blocks = Array.from({ length: 9 }, (_, index) => {
    // The remainder of 11 picks a colour, and those from 4 up fall back to the plain one. In tile
    // 0,0 the first block is 0, a park, and the second 1, a pond. The same tile looks the same
    // each time.
    const fill =
      ['#cfe6c4', '#c5dff2', '#e9e4da', '#ebe6dc'][(x * 7 + y * 13 + index * index) % 11] ?? '#f0ece4'
    // Blocks start at 7, 89 and 171 and are 77 wide, which leaves streets of 5 between them and a
    // wider one of 15 where two tiles meet.
    const [left, top] = [index % 3, Math.floor(index / 3)].map((place) => 7 + place * 82)
    return `<rect x="${left}" y="${top}" width="77" height="77" rx="5" fill="${fill}"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"><path d="M0 0h256v256H0z" fill="#fff"/>${blocks.join('')}</svg>`
}

export function answerMap(response: ServerResponse, { pathname, searchParams }: URL) {
  const [, x, y] = /\/tiles\/\d+\/(\d+)\/(\d+)/.exec(pathname) ?? []
  // x is still text here, so column "0" counts as found.
  if (x)
    return void response.writeHead(200, { 'content-type': 'image/svg+xml' }).end(tile(Number(x), Number(y)))
  const answer = pathname.endsWith('/regeo')
    ? { regeocode: { formatted_address: nearest(searchParams.get('location') ?? '') } }
    : { geocodes: find(searchParams.get('address') ?? '') }
  response.writeHead(200, { 'content-type': 'application/json; charset=utf-8' })
  response.end(JSON.stringify({ status: '1', ...answer }))
}
