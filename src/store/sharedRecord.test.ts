/*
 * Checks how a save combines three versions of a record: the one read before, the form as typed,
 * and what is stored by now. The cases open a form, let the stored record move away from it, and
 * tap save. A tap either sends the merged form or ends with the news written into it, so that the
 * next tap can send it.
 */
import { expect, it } from 'vitest'
import { NOT_SENT } from '@/common/failure'
import { copyOf } from '@/common/values'
import { sharedRecord } from './sharedRecord'

const sizes = (small: string, large: string, unit = '元') => [
  { id: 1, price: small, unit },
  { id: 2, price: large, unit: '元' },
]
const voucher = {
  days: ['周一'],
  full: '50' as string | number,
  off: '5',
  stock: { count: 20 },
  hours: { from: '09:00', to: '21:00' },
  bank: '工行',
  account: '6222',
  sizes: sizes('28', '48'),
}
type Changes = Partial<typeof voucher> & { read?: number; note?: string }

const REFUSED = { code: 400 }
/**
 * A rejection without a reason stands for an answer that never came.
 */
const LOST = undefined

/** The form of one phone, while others change what is stored. A tap on save resolves with what it has sent. */
async function openForm(read: (stored: Changes) => Changes = (stored) => stored) {
  const backend = { stored: voucher as Changes }
  // `bank` and `account` are kept together as a pair; `count` may change without ending a save.
  const record = sharedRecord(() => copyOf(read(backend.stored)), ['bank', 'account'], ['count'])
  const form = await record.load()
  // The copy is taken after the save, so it includes what was merged into the form. An ended save
  // gives 'ended', any other failure its own reason.
  const tap = (send = () => Promise.resolve()) =>
    record.save(form, send).then(
      () => copyOf(form),
      (reason: unknown) => (reason === NOT_SENT ? 'ended' : reason),
    )
  return { backend, form, tap }
}

it.each<[taps: 1 | 2, name: string, typed: Changes, byOther: Changes, kept?: Changes]>([
  [1, 'what one phone alone has typed', { off: '8' }, {}],
  [1, 'a value that the record lacked', { note: '外带' }, {}],
  [1, 'a value that was built anew', { hours: { to: '22:00', from: '09:00' } }, {}],
  [1, 'what both have typed alike', { off: '8' }, { off: '8' }],
  [1, 'a text that is stored as a number', { off: '8' }, { full: 50 }],
  [1, 'what both have typed, as it is shown here', { off: '8' }, { off: '1' }],
  [2, 'a mixture', { off: '8' }, { off: '1', full: '10' }],
  [1, 'a list as it was typed', { days: ['周二'] }, { days: ['周一', '周日'] }],
  [
    2,
    'rows that both have changed',
    { sizes: sizes('28', '50') },
    { sizes: sizes('30', '48') },
    { sizes: sizes('30', '50') },
  ],
  [1, 'a row as it was typed', { sizes: sizes('8', '48') }, { sizes: sizes('28', '48', '折') }],
  [1, 'a shorter list', { sizes: sizes('28', '48').slice(1) }, { sizes: sizes('30', '48') }],
  [1, 'a stock that has been sold meanwhile', { off: '8' }, { stock: { count: 3 } }],
  [
    1,
    'an account beside its bank, as typed',
    { account: '6333' },
    { bank: '农行', account: '6444' },
    { bank: '工行' },
  ],
  [2, "another phone's account with its bank", { off: '8' }, { bank: '农行', account: '6444' }],
])('%i tap(s) send %s', async (taps, _name, typed, byOther, kept) => {
  const { backend, form, tap } = await openForm()
  backend.stored = { ...voucher, ...byOther }
  Object.assign(form, typed)
  // Later spreads win: typed over stored, and `kept` where neither side alone gives the result,
  // such as prices 28 and 50 against 30 and 48 becoming 30 and 50.
  const body = { ...voucher, ...byOther, ...typed, ...kept }
  if (taps === 2) {
    expect(await tap()).toBe('ended')
    expect(form).toEqual(body)
  }
  expect(await tap()).toEqual(body)
})

it.each<[name: string, reason: unknown, taps: 1 | 2]>([
  ['a lost answer, since the backend may have stored more than was sent', LOST, 1],
  ['a refusal', REFUSED, 2],
])('after %s, a value that was put back goes out', async (_name, reason, taps) => {
  const { backend, form, tap } = await openForm()
  form.off = '8'
  expect(await tap(() => Promise.reject(reason))).toBe(reason)
  backend.stored = { ...voucher, off: '8', full: '50.00' }
  // This equals the first reading again, yet the try with 8 may have been stored, so 5 must count
  // as a change.
  form.off = '5'
  if (taps === 2) expect(await tap()).toBe('ended')
  expect(await tap()).toEqual({ ...voucher, full: '50.00' })

  // Once answered, the tries before it no longer count.
  backend.stored = { ...voucher, off: '9' }
  expect(await tap()).toBe('ended')
  expect(form.off).toBe('9')
})

it('an account that was put back after a refusal goes out with its bank', async () => {
  const { backend, form, tap } = await openForm()
  form.account = '6333'
  await tap(() => Promise.reject(REFUSED))
  form.account = '6222'
  backend.stored = { ...voucher, bank: '农行', account: '6444' }
  // The refused try makes 6222 count as typed, and it takes 工行 along instead of landing beside the
  // other phone's 农行.
  expect(await tap()).toEqual(voucher)
})

it('a value that changes with every reading does not end every save', async () => {
  let read = 0
  const { tap } = await openForm((stored) => ({ ...stored, read: ++read }))
  // The readings give 1 at opening, 2 here and 3 below. The change to 2 ends this save; the change
  // to 3 no longer does.
  expect(await tap()).toBe('ended')
  expect(await tap()).toEqual({ ...voucher, read: 3 })
})
