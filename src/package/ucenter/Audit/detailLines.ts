import type { ReviewInfo, ReviewOrderDetail } from '@/common/api/records/review'
import { namedRows } from '@/features/review/contents'

interface Line {
  label: string
  value?: unknown
  goods?: ReviewInfo['order_goods']
}

const labels: Record<string, string> = {
  content: '内容',
  type: '类型',
  auditee: '单号',
  order_money: '订单金额',
}

/** Nested records are shown by their values. */
const textOf = (value: unknown): string =>
  value && typeof value === 'object' ? Object.values(value).map(textOf).join(' ') : String(value ?? '')

/** Everything that an order's `info` holds, in the backend's order. */
export function detailLines(info: ReviewOrderDetail['info']): Line[] {
  if (Array.isArray(info)) return namedRows(info)
  return Object.entries(info ?? {}).map(([key, value]) =>
    key === 'order_goods'
      ? { label: '订单商品', goods: info?.order_goods }
      : { label: labels[key] ?? '', value: textOf(value) },
  )
}
