/*
 * Reads the goods of a category or the hits of a search and opens the editor for them. The query
 * decides once which of the two requests is used, for the first load as well as for later ones.
 * When the editor reports a saved item, its row is replaced in place if the list holds it;
 * otherwise the list is loaded again from the top.
 */
import { ref } from 'vue'
import type { GoodsRow } from '@/common/api/records/goods'
import { storeApi } from '@/common/api/store'
import { $navTo } from '@/common/page'
import { listOf, sameCode } from '@/common/values'
import { useUpdateMode } from '@/features/catalogue/updateMode'
import { onShow, usePage, usePageEvent } from '@/platform/page'
import { usePageLoad } from '@/store/pageLoad'

/** The goods of a category or of a search, kept current by what the editor hands back. */
export function useGoodsList(scrollToTop: () => void) {
  const { type, typeId = '', typeName = '', searchValue } = usePage().query
  const { noteType, isUpdate, is_update } = useUpdateMode()
  const isSearch = type === 'search'
  const pageCount = ref(1)
  /** Travels with the request: 1 once an item has been added. */
  let scrollTop = 0

  // Asks for page 1 each time and passes on the count from the previous answer, 1 at first. A
  // search leaves that count alone.
  async function readCategory() {
    const paging = { typeid: typeId, loadMore: false, scrollTop, page: 1, count: pageCount.value, is_update }
    const { data } = await storeApi.goodsList(paging)
    pageCount.value = data.count
    return listOf(data.list)
  }

  async function readSearch() {
    const { data } = await storeApi.goodsSearchList({
      typeid: typeId || undefined,
      text: searchValue,
      is_update,
    })
    return listOf(data.list)
  }

  const read = isSearch ? readSearch : readCategory
  const source = usePageLoad(read, { gate: false })

  /** The editor above was opened by this list, not by a search list in between. */
  let isOpener = false
  // Once this page shows again the mark is gone, so a reload has to be requested while the editor
  // is still open.
  onShow(() => (isOpener = false))

  function openEditor(params: object) {
    isOpener = true
    $navTo('/package/shop/goods/detail/index', params)
  }

  function reloadFromTop() {
    if (!isOpener) return
    // Set before the load, because readCategory reads it when the request is built. It stays 1
    // from then on.
    scrollTop = 1
    scrollToTop()
    void source.load()
  }

  usePageEvent('handleRefresh', reloadFromTop)
  usePageEvent('handleRefresh_updata', ({ data }) => {
    const rows = source.answer.value ?? []
    const isSaved = ({ id }: GoodsRow) => sameCode(data.id, id)
    if (!rows.some(isSaved)) return reloadFromTop()
    // The row keeps its own id, whatever type the handed-back one has.
    source.answer.value = rows.map((row) => (isSaved(row) ? { ...row, ...data, id: row.id } : row))
  })

  return {
    source,
    read,
    pageCount,
    isSearch,
    isUpdate,
    add: () => openEditor({ typeId, typeName }),
    edit: (row: GoodsRow, i: number) =>
      openEditor({ has_goods: 1, typeName: typeName || row.typeName, id: row.id, i, noteType }),
  }
}
