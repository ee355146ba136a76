/*
 * Checks where `readEntry` finds a row, using real storage calls and a stubbed list from the
 * backend.
 */
import { expect, it, vi } from 'vitest'
import type { TableRedirect } from '@/common/api/records/codes'
import { storeApi } from '@/common/api/store'
import { setStorage } from '@/platform/storage'
import { readEntry } from './entry'

const row = (id: number, table_number: string): TableRedirect => ({
  id,
  table_number,
  shop_id: 1,
  image_url: '',
})

it('takes the handed row once and only for its own id, and otherwise asks the backend', async () => {
  const list = [row(1, 'A1'), row(2, 'A2')]
  vi.spyOn(storeApi, 'tableNumberRedirectList').mockResolvedValue({ code: 200, msg: '', data: { list } })

  setStorage('tableThirdParty', row(1, 'handed'))
  expect(await readEntry('1')).toEqual(row(1, 'handed'))
  // The first read removed the handed row, so the same id now comes from the list.
  expect(await readEntry('1')).toEqual(list[0])

  setStorage('tableThirdParty', row(1, 'handed'))
  expect(await readEntry('2')).toEqual(list[1])
  // Neither the list nor a `known` row has id 3.
  await expect(readEntry('3')).rejects.toHaveProperty('msg')
})
