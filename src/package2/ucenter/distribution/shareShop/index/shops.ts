import { ref } from 'vue'
import { distributionApi } from '@/common/api/distribution'
import { usePageList } from '@/store/pageList'

/** The shops to share, with a search that follows every keystroke. */
export function useShops() {
  /** Undefined until something is typed, and again after a pull. */
  const keyword = ref<string>()

  function request(page: number) {
    // A box that has just been emptied is searched for too; its further pages come from the plain list.
    const isSearch = page === 1 ? keyword.value !== undefined : Boolean(keyword.value)
    return isSearch
      ? distributionApi.searchShopname(keyword.value!, page)
      : distributionApi.sharingCenterList({ page, type: 0, order: 'desc' })
  }

  const list = usePageList(
    async (page) => {
      const { data } = await request(page)
      return { rows: data.list, pages: data.count }
    },
    { id: (shop) => shop.id, gate: false },
  )

  function search(text: string) {
    // The box also reports being emptied by a pull.
    if (text === (keyword.value ?? '')) return
    keyword.value = text
    void list.reload()
  }

  function refresh() {
    keyword.value = undefined
    list.source.refresh()
  }

  return { list: { ...list, source: { ...list.source, refresh } }, keyword, search }
}
