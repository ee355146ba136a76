import type { SoldCategory, SoldGoods } from '@/common/api/records/reports'
import { listOf } from '@/common/values'

const GAP = '    '

const goodsLines = ({ goodsname, goodscount, gg_list }: SoldGoods) => [
  `${GAP}${goodsname}${GAP}${goodscount}份`,
  ...listOf(gg_list).map(({ name, count }) => `${GAP}${GAP}${name}${GAP}${count}份`),
]

/** The goods sales as plain text, to paste into a chat. */
export const sheetText = (dishes: SoldCategory[]) =>
  dishes
    .flatMap(({ name, goods_list }) => [name, ...listOf(goods_list).flatMap(goodsLines)])
    .map((line) => `${line}\n`)
    .join('')
