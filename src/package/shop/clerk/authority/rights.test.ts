/*
 * Runs the clerk's rights against a fake backend whose record the tests can alter between loading
 * and saving. They cover the right that brings another along, the rollback after a failure,
 * changes made elsewhere and the queue of quick taps.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { clerkApi, type ClerkRights } from '@/common/api/clerk'
import { useClerkRights } from './rights'

const answer = <Data>(data: Data) => ({ code: 200, msg: '', data })
/**
 * What the record below reads as: a 0 or a missing field counts as refused, which is 2.
 */
const loaded = { order: 1, cash: 2, entrance: 2, top: 1, manage: 2, goods: 2, exempt_review: 2 }

async function open() {
  const record = { identity_authority: 1, cash_register: 0, top_qualifications: 1 } as ClerkRights
  // Each read copies the record as it stands then, so altering it later acts like a change from
  // another phone.
  vi.spyOn(clerkApi, 'clerkAuthority').mockImplementation(() => Promise.resolve(answer({ ...record })))
  const save = vi.spyOn(clerkApi, 'clerkAuthorityChange').mockResolvedValue(answer(null))
  const page = useClerkRights('7')
  await page.load()
  return { ...page, save, record }
}

afterEach(() => vi.restoreAllMocks())

it('grants dish editing with the management page, and takes both back when the save fails', async () => {
  const { toggle, save, rights } = await open()
  save.mockRejectedValue({ code: 400 })
  await toggle('manage')
  expect(save.mock.calls).toEqual([[{ clerk: '7', ...loaded, manage: 1, goods: 1 }]])
  expect(rights.value).toEqual(loaded)
})

it('leaves alone what another phone has changed since', async () => {
  const { toggle, save, rights, record } = await open()
  record.identity_authority = 2
  await toggle('cash')
  expect(save.mock.calls).toEqual([[{ clerk: '7', ...loaded, order: 2, cash: 1 }]])
  expect(rights.value).toEqual({ ...loaded, order: 2, cash: 1 })
})

it('saves quick taps one after another, each with what the former has left', async () => {
  const { toggle, save, rights, record } = await open()
  // Writes the saved values back under the names they are read by, so the second save finds the
  // cash right that the first one granted.
  save.mockImplementation((sent) => {
    Object.assign(record, { cash_register: sent?.cash, top_qualifications: sent?.top })
    return Promise.resolve(answer(null))
  })
  // The third tap is dropped because `top` is still being saved; otherwise it would switch the
  // right back to 1.
  const taps = [toggle('cash'), toggle('top'), toggle('top')]
  const next = { ...loaded, cash: 1, top: 2 }
  // The taps show at once, before any save has been answered.
  expect(rights.value).toEqual(next)
  await Promise.all(taps)
  expect(save.mock.calls).toEqual([[{ clerk: '7', ...loaded, cash: 1 }], [{ clerk: '7', ...next }]])
  expect(rights.value).toEqual(next)
})
