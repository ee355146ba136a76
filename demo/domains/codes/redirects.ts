/*
 * Stores where the codes of an external ordering system lead, with one target for the whole shop
 * and a list of targets by table. Each shop has its own state object in a slice of the world, and
 * the handlers change that object, so they must go through `redirectsOf` and not keep a copy. New
 * and changed table entries pass `sentEntry` first, which keeps table numbers unique within the
 * shop.
 */
import type { Redirect, TableRedirect } from '@/common/api/records/codes'
import { type Call, type Domain, Refusal } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { shopOf } from '../shop'

interface Redirects {
  whole: Redirect | null
  tables: TableRedirect[]
  lastId: number
}

const PICTURE = '/uploads/image/collection-code.svg'

const leadingTo = (path: string): Redirect => ({
  image_url: PICTURE,
  media_id: 'demo-media',
  miniapp_url: '',
  h5_url: `https://order.example.com/${path}`,
  aliapp_url: '',
})

function redirectsOf(call: Call) {
  const { id: shop_id } = shopOf(call)
  return call.world.slice(`redirects of ${shop_id}`, (): Redirects => {
    // Only the sample shop starts with targets; any other shop begins empty, and its first entry
    // gets id 1.
    if (shop_id !== SAMPLE_SHOP) return { whole: null, tables: [], lastId: 0 }
    const tables = ['A1', 'A2'].map((table_number, index) => ({
      id: index + 1,
      shop_id,
      table_number,
      ...leadingTo(`t/${table_number}`),
    }))
    return { whole: leadingTo('s/1001'), tables, lastId: tables.length }
  })
}

/** The record that was sent, unless another entry has its table. */
function sentEntry(call: Call) {
  const sent = call.params as unknown as TableRedirect
  // An entry with the same id is left out of the comparison, so an update may keep its own table
  // number.
  if (
    redirectsOf(call).tables.some(
      ({ id, table_number }) => table_number === sent.table_number && id !== sent.id,
    )
  )
    throw new Refusal('该桌号已绑定')
  return sent
}

/** The codes of an external ordering system, for the whole shop or by table. */
export const redirects: Domain = {
  'GET /api/pos/globalTableNumberRedirect': (call) => ({ item: redirectsOf(call).whole }),
  'POST /api/pos/globalTableNumberRedirect': (call) => {
    redirectsOf(call).whole = call.params as unknown as Redirect
  },
  'GET /api/pos/tableNumberRedirectList': (call) => {
    const logo = call.link(shopOf(call).shoplogo)
    return { list: redirectsOf(call).tables.map((entry) => ({ ...entry, logo })), count: 1 }
  },
  'POST /api/pos/createTableNumberRedirect': (call) => {
    const state = redirectsOf(call)
    // The id and shop are set after the spread, so values sent for them are overridden. lastId
    // only grows: if entry 2 is deleted, the next one still gets 3.
    state.tables.push({ ...sentEntry(call), id: ++state.lastId, shop_id: call.shopId })
  },
  'POST /api/pos/updateTableNumberRedirect': (call) => {
    const entry = redirectsOf(call).tables.find(({ id }) => id === call.params.id)
    if (!entry) throw new Refusal('该绑定不存在')
    // `sentEntry` throws before the assignment starts, so a refused update leaves the entry
    // unchanged.
    Object.assign(entry, sentEntry(call))
  },
  'POST /api/pos/delTableNumberRedirect': (call) => {
    const state = redirectsOf(call)
    // `includes` compares strictly, so the ids have to arrive as numbers. An id that is not in the
    // list is ignored.
    state.tables = state.tables.filter(({ id }) => !(call.params.ids as unknown[]).includes(id))
  },
}
