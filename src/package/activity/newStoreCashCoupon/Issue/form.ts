import type { CashRule, DayPart } from '@/common/api/records/campaigns'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { type Figure, isSet, isYes, sameCode } from '@/common/values'

export type Split = Record<DayPart, Figure>

export const noSplit = (): Split => ({ morning_num: 0, noon_num: 0, night_num: 0 })

export const sumOf = (split: Split) =>
  Number(split.morning_num) + Number(split.noon_num) + Number(split.night_num)

/** The remainder goes to the morning first, then to noon. */
const evenSplit = (quantity: number): Split => ({
  morning_num: Math.ceil(quantity / 3),
  noon_num: Math.round(quantity / 3),
  night_num: Math.floor(quantity / 3),
})

/** A rule in force replaces the whole form, the time slot that the page was opened for too. */
export function readForm(rule: Partial<CashRule> | null, slot: Figure = 1) {
  const params = isYes(rule?.id)
    ? { ...(rule as CashRule), quannum: rule.num ?? '' }
    : { quannum: '', quannum1: 0, ...noSplit(), cost: '', limitcost: '', cash_type: slot, yxtime: 7 }
  return {
    params,
    ruleId: isYes(rule?.id) ? rule.id : undefined,
    needsReservation: isYes(rule?.id) && sameCode(rule.is_reserve, 1),
  }
}

export type IssueForm = ReturnType<typeof readForm>

export const quantityCheck = ({ params }: IssueForm): Check => [!isSet(params.quannum), '请输入数量']

export const checks = (form: IssueForm): Check[] => [
  quantityCheck(form),
  [!isSet(form.params.cost), '请输入金额'],
  [!isSet(form.params.limitcost), '请输入门槛金额'],
]

/** A split holds only while it adds up to the quantity; otherwise the quantity is split evenly. */
export const bodyOf = ({ params, needsReservation }: IssueForm, shopid: Id) => ({
  ...params,
  ...(sumOf(params) !== Number(params.quannum) && evenSplit(Number(params.quannum))),
  shopid,
  is_reserve: needsReservation ? 1 : 2,
})
