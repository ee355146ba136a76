/*
 * Draws the pictures below /uploads as SVG text, so that the sample data needs no image files.
 * draw() splits a path into a kind and a name and hands the name to the painter of that kind;
 * unknown ones give undefined. Dishes are put together once, when the module loads, from small
 * shapes turned around the middle of a plate, while faces and signs are made per call from a
 * number. Icons come from an installed icon set, which is read on first use and then kept.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { codePicture, referralPicture } from './codePictures'

/** Draws the sample pictures: dishes, people, shop signs, and what an empty list shows. */
const svg = (size: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">${content}</svg>`

/**
 * Later shapes cover earlier ones in SVG, so the order in which these strings are joined decides
 * what lies on top.
 */
const circle = (x: number, y: number, r: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`
/**
 * 120 120 is the middle of the 240 wide dish pictures. Shapes meant for turning are drawn above
 * it, at twelve o'clock, and their distance from 120 becomes the radius of the ring.
 */
const turned = (angle: number, shape: string) => `<g transform="rotate(${angle} 120 120)">${shape}</g>`
const line = (path: string, color: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`

/** The same shape several times around the middle of the plate. */
const around = (count: number, shape: string, from = 0) =>
  Array.from({ length: count }, (_, i) => turned(from + (i * 360) / count, shape)).join('')

/** A plate from above on a table. */
const plate = (table: string, rim: string, food: string, content: string) =>
  `<rect width="240" height="240" fill="${table}"/>${circle(124, 130, 94, '#0002')}${circle(120, 120, 94, rim)}` +
  circle(120, 120, 78, food) +
  content

/**
 * Two rings: seven dots 46 from the middle, starting at 12 degrees, and five smaller ones 24 from
 * the middle, starting at 40. The odd starts keep the rings from lining up.
 */
const scallion = around(7, circle(120, 74, 4, '#6fae4a'), 12) + around(5, circle(120, 96, 3, '#8cc665'), 40)
const shrimp =
  line('M100 72a22 22 0 0 1 40 4', '#f0814f', 13) + line('M108 68l3 9M120 64v10M131 67l-3 9', '#ffd9c2', 2.5)
const dumpling =
  '<path d="M97 74a23 19 0 0 1 46 0q-23 14-46 0z" fill="#fffdf8" stroke="#dcc59c" stroke-width="3"/>' +
  line('M108 68l3-6M120 66v-7M132 68l-3-6', '#dcc59c', 3)
const leaf = `<path d="M120 112q-26-30 0-62q26 32 0 62z" fill="#5fa347"/>${line('M120 106V62', '#cfe8b5', 4)}`
const noodle = line('M62 104q30-26 58 0t58 0M58 122q32-26 62 0t62 0M64 140q30-24 56 0t56 0', '#f6d98b', 7)
const beef =
  '<rect x="98" y="58" width="44" height="26" rx="11" fill="#8c4a33"/><path d="M106 68h28" stroke="#c98568" stroke-width="4"/>'
/**
 * Unlike the shapes for a ring, this one spans the plate from 34 to 206. The skewers dish
 * therefore puts copies side by side by shifting them and does not turn them.
 */
const skewer = `${line('M120 34v172', '#d9b074', 5)}${[60, 88, 116, 144].map((y) => `<rect x="106" y="${y}" width="28" height="22" rx="7" fill="#a4502f"/><path d="M110 ${y + 8}h20" stroke="#e08a52" stroke-width="4"/>`).join('')}`
const slice = '<path d="M96 92a24 34 0 0 1 48 0z" fill="#f3d9a4" stroke="#c8863c" stroke-width="5"/>'

/**
 * y is the upper edge, so a smaller one lies further out. The default 62 puts the centre at 71,
 * which is 49 from the middle; 100 puts it at 109, almost in the middle.
 */
const piece = (fill: string, y = 62) =>
  `<rect x="107" y="${y}" width="26" height="18" rx="8" fill="${fill}"/>`
/**
 * side mirrors the three legs. For side 1 and y 28 the leg starts at 120 126, goes 40 right and 22
 * down, then 12 right and 12 down. flat() is needed because a join over nested lists would put
 * commas between the legs. The body comes last to cover where the legs begin.
 */
const crab =
  [-1, 1]
    .map((side) =>
      [0, 14, 28].map((y) => line(`M120 ${112 + y / 2}l${side * 40} ${y - 6}l${side * 12} 12`, '#e2603a', 6)),
    )
    .flat()
    .join('') +
  line('M100 104L86 80M140 104l14-24', '#e2603a', 9) +
  circle(84, 76, 12, '#e2603a') +
  circle(156, 76, 12, '#e2603a') +
  '<ellipse cx="120" cy="120" rx="34" ry="26" fill="#ee7445"/>'
const bun = circle(120, 80, 30, '#fffdf8') + line('M120 80l-10-10M120 80l12-8M120 80v14', '#e3cfa8', 3)
/**
 * The strands are 13 apart but 17 wide, so they overlap into one stick, and the thin darker line
 * marks the groove between them.
 */
const stick = (x: number) =>
  line(`M${x} 66v108M${x + 13} 66v108`, '#dd9a3c', 17) + line(`M${x + 6} 66v108`, '#b9762a', 3)

/**
 * Keys must not contain a hyphen, since dish() cuts the name there and would not find them. Each
 * drawing has to begin with the table of plate(), which dish() takes off for the other views.
 */
const goods: Record<string, string> = {
  plain: plate('#e3e8ee', '#5b86a8', '#fbf7ec', around(3, piece('#b9b257', 100))),
  century: plate(
    '#efe7da',
    '#fff',
    '#f3ead6',
    around(4, piece('#4d4a3a')) + around(4, piece('#d9a891', 80), 45) + scallion,
  ),
  fish: plate(
    '#dfeaf0',
    '#3f5a73',
    '#f3ead6',
    around(5, piece('#fff')) + around(6, line('M116 92l8 12', '#e8c65a', 3)) + scallion,
  ),
  beef: plate(
    '#f3e3d3',
    '#fff',
    '#f3ead6',
    around(5, piece('#9a5a40')) + scallion + circle(120, 120, 17, '#f7b32b'),
  ),
  pumpkin: plate(
    '#e6efe0',
    '#fff',
    '#f6cf65',
    around(5, piece('#ef9430')) + around(3, circle(120, 106, 5, '#d6453a')),
  ),
  mushroom: plate(
    '#e8e4da',
    '#6b5144',
    '#f8efdc',
    around(3, circle(120, 72, 16, '#6e4a35') + line('M113 72h14M120 65v14', '#e8d5b5', 3)) +
      around(3, piece('#efcf94'), 60) +
      scallion,
  ),
  crab: plate('#e9dccb', '#6b5144', '#f8efdc', scallion + crab),
  buns: plate('#f3e3d3', '#c99f63', '#ecd7ab', around(3, bun)),
  sticks: plate('#e4ebe3', '#fff', '#f8f5ec', turned(30, stick(92) + stick(134))),
  turnip: plate(
    '#e3e8ee',
    '#fff',
    '#f8f5ec',
    around(
      3,
      '<rect x="96" y="58" width="48" height="42" rx="5" fill="#f1dcae" stroke="#cf9447" stroke-width="5"/>' +
        circle(112, 74, 3, '#b5442e') +
        circle(128, 86, 3, '#b5442e'),
    ),
  ),
  soy: plate(
    '#e9dccb',
    '#ffffffd0',
    '#fbf3dc',
    around(9, circle(120, 54, 4, '#fff')) + line('M120 120L196 40', '#70ad8f', 11),
  ),
  porridge: plate('#e9dccb', '#6b5144', '#f8efdc', around(3, shrimp, 20) + scallion),
  noodles: plate('#f3e3d3', '#fff', '#c9803f', noodle + around(3, beef, 200) + scallion),
  dumplings: plate(
    '#e4ebe3',
    '#c99f63',
    '#ecd7ab',
    around(6, dumpling) + around(3, `<g transform="translate(0 34)">${dumpling}</g>`, 30),
  ),
  greens: plate(
    '#f1ece2',
    '#fff',
    '#f4f7ee',
    around(8, leaf) + around(5, circle(120, 100, 5, '#fff6d8'), 20),
  ),
  soup: plate(
    '#e3e8ee',
    '#3f5a73',
    '#f1d9a7',
    around(6, '<rect x="106" y="58" width="28" height="24" rx="5" fill="#fffdf6"/>') + scallion,
  ),
  rice: plate(
    '#f5e6df',
    '#5b86a8',
    '#fffdf5',
    around(11, circle(120, 62, 7, '#f5c945')) +
      around(9, circle(120, 82, 5, '#79b356'), 9) +
      around(5, circle(120, 102, 6, '#ee8a5a'), 30),
  ),
  chicken: plate('#e8e4da', '#fff', '#f8f5ec', around(7, slice) + around(4, circle(120, 116, 4, '#6fae4a'))),
  skewers: plate(
    '#d9d3cb',
    '#4a4a4a',
    '#5a5654',
    [-24, 0, 24].map((shift) => `<g transform="translate(${shift * 1.6} 0)">${skewer}</g>`).join(''),
  ),
  cake: plate(
    '#f7e3e3',
    '#fff',
    '#fff3e2',
    around(8, circle(120, 58, 12, '#fffdfa')) +
      around(4, `<path d="M108 84q12-12 24 0q-2 20-12 26q-10-6-12-26z" fill="#e5484d"/>`, 45),
  ),
  fruit: plate(
    '#e6efe0',
    '#b98a55',
    '#d9b27c',
    around(5, circle(120, 76, 25, '#e2574c') + circle(112, 68, 6, '#f5a79f')) +
      circle(120, 120, 25, '#f4a52c') +
      circle(112, 112, 6, '#fbd58f'),
  ),
  eggs: plate(
    '#efe7da',
    '#a9a296',
    '#c4bcae',
    around(6, '<ellipse cx="120" cy="72" rx="19" ry="24" fill="#e8bd94"/>') +
      '<ellipse cx="120" cy="120" rx="19" ry="24" fill="#f0cba8"/>',
  ),
  drink: plate(
    '#dfeaf0',
    '#ffffffd0',
    '#c4713a',
    around(6, line('M120 120V68', '#fff3b0', 3)) +
      `<circle cx="120" cy="120" r="54" fill="none" stroke="#f7d94c" stroke-width="9"/>` +
      line('M120 120L196 40', '#ef6f6c', 11),
  ),
}

/**
 * Tables for the numbered views; the number picks one by its remainder, so 5 has the same table as
 * 10.
 */
const tables = ['#f3e3d3', '#dfeaf0', '#e6efe0', '#f7e3e3', '#d9d3cb']

/** "porridge" is the dish itself; "porridge-2" is another view of it, turned and on another table. */
function dish(name: string) {
  const [kind = '', view] = name.split('-')
  // Looks at own keys alone: a name such as "constructor" would otherwise find something inherited
  // that is no drawing.
  if (!Object.hasOwn(goods, kind)) return undefined
  // A missing view, 0 or a text that is no number all give the dish as it stands in goods.
  const number = Number(view) || 0
  if (!number) return svg(240, goods[kind]!)
  const table = `<rect width="240" height="240" fill="${tables[number % tables.length]}"/>`
  // "porridge-2" gets the third table and is turned by 74 degrees. The dish's own table is cut off
  // first and the new one stays outside the turned group, because a turned square would leave the
  // corners of the picture empty.
  return svg(240, table + turned(number * 37, goods[kind]!.replace(/^<rect[^>]*>/, '')))
}

/**
 * The lists have 4, 7 and 5 entries, with no common divisor, so the combinations repeat only after
 * 140 numbers.
 */
const hair = ['#3b2f2f', '#5a3d2b', '#2c2c34', '#7a5540']
const clothes = ['#ff9c46', '#5b9bd5', '#70ad8f', '#d9737e', '#8e7cc3', '#e0b040', '#4aa3a2']
const grounds = ['#ffe9d2', '#dcebf7', '#e0f0e6', '#f9e1e3', '#e9e4f5']

/**
 * The same number gives the same face on any call. 10001 has the second hair colour, the sixth
 * clothes and the second ground, and long hair as it is odd. Long hair is drawn before the body
 * and head to hang behind them, the fringe after the head to lie on it.
 */
function face(number: number) {
  const color = hair[number % hair.length]!
  const isLong = number % 2 === 1
  return svg(
    120,
    `<rect width="120" height="120" fill="${grounds[number % grounds.length]}"/>` +
      (isLong ? `<path d="M30 100V52a30 30 0 0 1 60 0v48z" fill="${color}"/>` : '') +
      `<ellipse cx="60" cy="122" rx="40" ry="32" fill="${clothes[number % clothes.length]}"/>` +
      `<rect x="52" y="74" width="16" height="20" rx="8" fill="#f0c3a0"/>${circle(60, 56, 25, '#f9d5b5')}` +
      `<path d="M33 56a27 27 0 0 1 54 0q-12-6-18-16q-14 14-36 16z" fill="${color}"/>` +
      circle(51, 60, 2.6, '#3b2f2f') +
      circle(69, 60, 2.6, '#3b2f2f') +
      line('M53 69q7 6 14 0', '#c9705a', 2.5),
  )
}

/**
 * Keyed by the ids of the seeded shops. The station, 1000, is not among them and gets the general
 * sign, as do shops added later.
 */
const signs: Record<number, [letter: string, color: string]> = {
  1001: ['粥', '#e07a3f'],
  1002: ['面', '#b5442e'],
  1003: ['面', '#b5442e'],
  1004: ['面', '#b5442e'],
  1005: ['焙', '#e59aa5'],
  1006: ['烤', '#4a4340'],
}

function sign(shopId: number) {
  // The fallback also serves a name that is no number, since NaN finds no entry.
  const [letter, color] = signs[shopId] ?? ['店', '#ff9c46']
  const text = `<text x="60" y="80" font-size="56" font-weight="700" text-anchor="middle" fill="#fff" font-family="sans-serif">${letter}</text>`
  return svg(120, `<rect width="120" height="120" fill="${color}"/>${circle(60, 60, 46, '#ffffff26')}${text}`)
}

/**
 * Contents for a view of 160 by 100, which paper() puts on a pale sheet. The keys are the file
 * names without their ending.
 */
const papers: Record<string, string> = {
  'id-front':
    line('M18 24h34M18 40h56M18 56h46M44 84h98', '#8fa9c4', 5) +
    circle(122, 34, 14, '#8fa9c4') +
    '<path d="M100 70a22 20 0 0 1 44 0z" fill="#8fa9c4"/>',
  'id-back': circle(32, 32, 17, '#d9605a') + line('M70 22h64M64 40h76M44 70h72M44 84h88', '#8fa9c4', 5),
  licence:
    line('M56 20h48', '#b98a55', 8) +
    line('M18 44h90M18 60h70M18 76h80', '#8fa9c4', 4) +
    circle(128, 72, 15, '#d9605a'),
}

const paper = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 100"><rect width="160" height="100" fill="#e6f0f8"/>${content}</svg>`

/** What an empty or failed list shows, from the icon set of the app. */
const icons: Record<string, string> = {
  REQUEST_ERROR: 'wifi-off-line',
  NOT_FOUND: 'compass-3-line',
  DATA: 'inbox-2-line',
  'icon_no_restaurant@3x': 'restaurant-2-line',
  FOLLOW: 'user-heart-line',
  FEED: 'feedback-line',
  SHOP: 'store-2-line',
  WEIBO: 'chat-smile-3-line',
  SEARCH: 'file-search-line',
  TAG: 'price-tag-3-line',
  MESSAGE: 'message-3-line',
  LIVE: 'live-line',
  ORDER: 'file-list-3-line',
  CART: 'shopping-cart-2-line',
  FOOTPRINT: 'footprint-line',
  COUPON: 'coupon-3-line',
  'collection-code': 'qr-code-line',
  'icon_photo@3x': 'camera-line',
  'identity-merchant': 'store-3-line',
  'identity-clerk': 'team-line',
}

/**
 * Just the part of the package's JSON that is read here.
 */
interface IconSet {
  icons: Record<string, { body: string }>
}

/**
 * Kept for the life of the process, so that the large JSON file is parsed once and not for each
 * icon.
 */
let iconSet: IconSet | undefined

function icon(name: string) {
  const file = createRequire(import.meta.url).resolve('@iconify-json/ri/icons.json')
  iconSet ??= JSON.parse(readFileSync(file, 'utf8')) as IconSet
  // A name that the set lacks gives undefined, which the last line passes on in place of a
  // picture. The color on the svg element reaches the shapes that are painted with currentColor.
  const body = iconSet.icons[name]?.body
  return body && `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" color="#8a7b6c">${body}</svg>`
}

/** The picture at a path below /uploads, whatever its ending. */
export function draw(path: string) {
  // "/goods/porridge-2.jpg" gives "goods" and "porridge-2". The name runs up to the last dot and
  // may hold dots, slashes or an @. A path that does not fit leaves kind undefined, and so does no
  // drawing at all.
  const [, kind, name = ''] = /^\/(\w+)\/(.+)\.\w+$/.exec(path) ?? []
  if (kind === 'goods') return dish(name)
  // Members and customers share the faces; a name that is no number gets face 0.
  if (kind === 'avatar' || kind === 'customer') return face(Number(name) || 0)
  if (kind === 'document' && Object.hasOwn(papers, name)) return paper(papers[name]!)
  if (kind === 'referral') return referralPicture(name)
  // The cut bounds how much text goes into one code, whatever length the path has.
  if (kind === 'code') return codePicture(name.slice(0, 100))
  if (kind === 'shop') return sign(Number(name))
  if (kind === 'image' && Object.hasOwn(icons, name)) return icon(icons[name]!)
  return undefined
}
