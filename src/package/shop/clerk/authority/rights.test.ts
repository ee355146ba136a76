import { afterEach, expect, it, vi } from 'vitest'
import { clerkApi, type ClerkRights } from '@/common/api/clerk'
import { useClerkRights } from './rights'

const answer = <Data>(data: Data) => ({ code: 200, msg: '', data })
const loaded = { order: 1, cash: 2, entrance: 2, top: 1, manage: 2, goods: 2, exempt_review: 2 }

async function open() {
  const record = { identity_authority: 1, cash_register: 0, top_qualifications: 1 } as ClerkRights
  vi.spyOn(clerkApi, 'clerkAuthority').mockResolvedValue(answer(record))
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
  expect(rights).toEqual(loaded)
})

it('shows a right as granted when its own save failed but the next one carried it', async () => {
  const { toggle, save, rights, record } = await open()
  save.mockRejectedValueOnce({ code: 400 })
  Object.assign(record, { cash_register: 1, top_qualifications: 2 })
  await Promise.all([toggle('cash'), toggle('top'), toggle('top')])
  expect(save).toHaveBeenCalledTimes(2)
  expect(rights).toEqual({ ...loaded, cash: 1, top: 2 })
})
