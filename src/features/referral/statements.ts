/*
 * Shapes commission and points records into the props of one kind of row, with a signed amount, a
 * detail line and a note. Codes are looked up in the tables here, and a code without an entry
 * leaves its prop undefined.
 */
import type { CommissionRow, PointsRow } from '@/common/api/records/referral'
import { secondText } from '@/common/dates'
import { ifKnown, sameCode } from '@/common/values'
import type { StatusTable } from '@/components'

/**
 * Any code other than 1 counts as a deduction, a missing one too.
 */
const signOf = (type: unknown) => (sameCode(type, 1) ? '+' : '-')
/**
 * Empty parts are dropped first, so a lone time shows without a trailing separator.
 */
const joined = (...parts: string[]) => parts.filter(Boolean).join(' | ')

const commissionStates: StatusTable = {
  1: { text: '已发放', tone: 'success' },
  2: { text: '冻结中', tone: 'brand' },
  3: { text: '已退回', tone: 'danger' },
}
const commissionSources: Record<string, string> = { 1: '下单', 2: '平台发放' }

/** The props of a `WmRecordRow`. */
export const commissionLine = (row: CommissionRow) => ({
  title: row.buyername,
  tag: commissionStates[row.status]?.text,
  tone: commissionStates[row.status]?.tone,
  amount: ifKnown`${signOf(row.update_type)}${row.yjbcost}`,
  detail: joined(row.addtime, row.shopphone),
  note: commissionSources[row.type],
})

/** The props of a `WmRecordRow`. */
export const pointsLine = (row: PointsRow) => ({
  title: row.username,
  amount: ifKnown`${signOf(row.type)}${row.score}积分`,
  detail: joined(secondText(Number(row.addtime)), row.shopname),
  note: row.title,
})
