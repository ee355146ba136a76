/*
 * Searches a shop's orders by turning each request parameter into a predicate and keeping the
 * orders that pass all of them. A criterion left open becomes a test that passes everything, so
 * criteria combine without special cases. The word goes into the caller's history before the
 * search runs, so words without a hit are remembered too.
 */
import dayjs from 'dayjs'
import type { OrderSearchPage } from '@/common/api/records/order'
import { dayText } from '@/common/dates'
import type { Call, Domain, SamplePage } from '../domain'
import { pageOf } from '../paging'
import { isIn, newestFirst, present } from './orders/lists'
import { destinationOf } from './orders/places'
import type { DemoOrder } from './orders/sample'
import { idsOf, ordersOf } from './orders/store'

type Test = (order: DemoOrder) => boolean

/**
 * The words sit inside an object so that `search` can swap the array and the stored state still
 * sees it.
 */
const historyOf = ({ world, uid }: Call) =>
  world.slice(`search words ${uid}`, () => ({ words: ['虾饺皇', 'B06', '金桂苑'] }))

/** `tests` belong to the ids 1, 2, …; with 0 or nothing chosen every order passes. */
function oneOf(chosen: unknown, tests: Test[]): Test {
  const ids = idsOf(chosen).filter(Boolean)
  // Several chosen ids widen the result, since one match is enough. An id without a test matches
  // nothing.
  return (order) => !ids.length || ids.some((id) => tests[id - 1]?.(order))
}

function hasWord(word: string, kinds: unknown): Test {
  // The order gives the ids 1 to 4 of `search_number`. Phone numbers match in part, the other
  // three as a whole, and `buycode` ignores case.
  const numbers: Test[] = [
    ({ userphone, revphone }) => userphone.includes(word) || revphone.includes(word),
    ({ daycode }) => String(daycode) === word,
    ({ buycode }) => buycode.toLowerCase() === word.toLowerCase(),
    ({ id }) => String(id) === word,
  ]
  const namesOf = (order: DemoOrder) => [
    order.username,
    order.designated_info?.user_info?.name,
    order.buyeraddress,
    destinationOf(order).shopname,
    ...order.order_goods.map(({ goodsname }) => goodsname),
  ]
  if (!word) return () => true
  // Choosing a kind of number limits the search to it; names, address and goods are then left out.
  if (idsOf(kinds).some(Boolean)) return oneOf(kinds, numbers)
  return (order) => numbers.some((test) => test(order)) || namesOf(order).some((name) => name?.includes(word))
}

function isWithin(time: string): Test {
  // Today counts as a day, so 1 covers three days and 2 covers seven.
  const daysBack = { 0: 0, 1: 2, 2: 6 }[time]
  const since = dayjs()
    .subtract(daysBack ?? 0, 'day')
    .format('YYYY-MM-DD')
  // A comma marks an explicit range with both ends. A preset gives just a start, and anything else
  // leaves both ends open.
  const [first = '', last = '9999'] = time.includes(',')
    ? time.split(',')
    : daysBack === undefined
      ? []
      : [since]
  return ({ created }) => {
    // Text comparison works because the days are written year first with leading zeros; "9999"
    // sorts after them. Both ends are included.
    const day = dayText(created)
    return first <= day && day <= last
  }
}

function search(call: Call): OrderSearchPage {
  const { world, shopId, params } = call
  const word = String(params.search_value ?? '').trim()
  const history = historyOf(call)
  // The set keeps the first occurrence, so a repeated word moves to the front: searching B06 in
  // the initial list gives B06, 虾饺皇, 金桂苑. The tenth word is the last kept.
  if (word) history.words = [...new Set([word, ...history.words])].slice(0, 10)

  // Inside a group one chosen id suffices, but every group must pass. A test's place is its id, so
  // moving one changes what a request means; id 3 in the last group accepts order types 1 and 3.
  const tests = [
    hasWord(word, params.search_number),
    isWithin(String(params.search_time)),
    oneOf(params.search_service, [
      ({ is_designated }) => !is_designated,
      ({ is_designated }) => is_designated === 1,
    ]),
    oneOf(params.search_order_status, [isIn('is_send'), isIn('over'), isIn('refund'), isIn('waitsend')]),
    oneOf(params.search_order_type, [
      ({ is_designated }) => is_designated === 1,
      ({ order_type }) => order_type === 2,
      ({ order_type }) => order_type === 1 || order_type === 3,
      ({ reservation_id, rev_type }) => reservation_id > 0 && rev_type === 0,
      ({ reservation_id, rev_type }) => reservation_id > 0 && rev_type === 1,
    ]),
  ]
  // `filter` returns a new array, so the in-place sort leaves the stored orders as they were.
  const found = ordersOf(world, shopId)
    .filter((order) => tests.every((test) => test(order)))
    .sort(newestFirst)
  const { list, count } = pageOf(found, params.page)
  // Conversion for output comes after paging and so runs just for the rows of one page.
  return { data: list.map((order) => present(call, order, 'all')), count }
}

export const operations: Domain = {
  'GET /api/pos/appOrderSearch': search,
  'GET /api/pos/appOrderSearchHistory': (call) => historyOf(call).words,
}

/**
 * The first text is one of the initial history words, so it depends on the list in `historyOf`.
 */
export const pages: SamplePage[] = [
  { address: 'package2/order/search/index', text: '虾饺皇' },
  { address: 'package/order/history/index', text: '次下单' },
]
