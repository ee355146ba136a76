/*
 * Changes whether goods are on sale, for one item or for the marked ones. Both ways end in change,
 * which sends the ids in one request and then patches the rows shown. The batch ways read the list
 * again first, then check, ask and send.
 */
import type { Ref } from 'vue'
import type { GoodsRow } from '@/common/api/records/goods'
import { storeApi } from '@/common/api/store'
import { useAction } from '@/common/use/action'
import { readFirst } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import type { Arranging } from '@/features/catalogue/arranging'

/**
 * The values run against the field's name: is_live 0 means on sale.
 */
const ON_SALE = 0
const OFF_SALE = 1

export const isOnSale = ({ is_live }: GoodsRow) => sameCode(is_live, ON_SALE)

/** Puts goods on sale and takes them off, one by one or all marked ones. */
export function useSaleChanges(
  rows: Ref<GoodsRow[] | undefined>,
  list: Arranging<GoodsRow>,
  read: () => Promise<GoodsRow[]>,
) {
  async function change(goods: GoodsRow[], islive: number) {
    const ids = goods.map(({ id }) => id)
    const answer = await storeApi.liveGoods({ id: ids.join(','), islive })
    // Comes after the awaited request, so a rejected one leaves the rows as they were. Rows that
    // were not sent stay the same objects.
    rows.value = list.rows.map((row) => (ids.includes(row.id) ? { ...row, is_live: String(islive) } : row))
    return answer
  }

  function useBatch(islive: number, nothingToDo: string, question: string) {
    // A function, so that the check and the request each work from the current marks and rows, not
    // from those at set-up.
    const affected = () => list.marked.filter(({ is_live }) => !sameCode(is_live, islive))
    const { run } = useAction(() => change(affected(), islive), {
      checks: () => [[!affected().length, nothingToDo]],
      ask: { title: '提示', content: question, confirmText: '是', cancelText: '否' },
      mask: '正在操作……',
      toast: true,
      then: list.finishEditing,
    })
    return async () => {
      // Another phone may have put some of the goods on or off sale since.
      rows.value = await readFirst(read())
      await run()
    }
  }

  const single = useAction((goods: GoodsRow) => change([goods], isOnSale(goods) ? OFF_SALE : ON_SALE), {
    mask: '修改中',
    toast: true,
  })

  return {
    toggle: single.run,
    putMarkedOn: useBatch(ON_SALE, '当前选择商品没有需要上架的', '是否批量上架所有待上架商品？'),
    takeMarkedOff: useBatch(OFF_SALE, '当前选择商品没有需要下架的', '是否批量下架所有待下架商品？'),
  }
}
