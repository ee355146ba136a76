import type { TableRedirect } from '@/common/api/records/codes'
import { storeApi } from '@/common/api/store'
import { $navTo } from '@/common/page'
import { listOf, sameCode } from '@/common/values'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

const HANDED_ROW = 'tableThirdParty'

export const readEntries = async () => listOf((await storeApi.tableNumberRedirectList()).data.list)

/** Opens the form of a row, or of a new entry. */
export function openEntry(row?: TableRedirect) {
  if (row) setStorage(HANDED_ROW, row)
  $navTo('/package/shop/table/thirdParty/tableNumber/detail', { id: row?.id ?? 0 })
}

/**
 * The row that the list has handed over serves once: after a save or a sign-out it would be out of date. An entry that
 * was `known` and is gone still goes out, so that the backend tells what has become of it.
 */
export async function readEntry(id: string, known?: TableRedirect): Promise<TableRedirect> {
  if (sameCode(id, 0))
    return { id: 0, shop_id: 0, table_number: '', image_url: '', miniapp_url: '', h5_url: '' }
  const handed = getStorage(HANDED_ROW) as TableRedirect | undefined
  removeStorage(HANDED_ROW)
  if (handed && sameCode(handed.id, id)) return handed
  const row = (await readEntries()).find((entry) => sameCode(entry.id, id))
  return row ?? known ?? Promise.reject({ msg: '该桌号的绑定已解除' })
}
