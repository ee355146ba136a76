import type { Check } from '@/common/checks'

/** Each copy is a request of its own, and all are sent at once. */
const MOST_COPIES = 99

/** Reads the leading digits: "2.9" is two copies. */
export const copiesOf = (text: string) => parseInt(text, 10)

export const copyChecks = (copies: number): Check[] => [
  [Number.isNaN(copies), '请输入正确的整数'],
  [copies <= 0, '请输入正确的打印数量'],
  [copies > MOST_COPIES, `一次最多打印${MOST_COPIES}张`],
]
