/*
 * Turns the stage of a stored registration into the text, tone and button of its review, and into
 * the button of a settlement mode, where the signing state counts only once the stage is approved.
 */
import type { StoredRegistration } from '@/common/api/records/onboarding'
import { stageOf } from '@/features/onboarding/application'

const reviews = {
  form: { text: '未提交', tone: 'text-ink-3', button: '提交资料' },
  waiting: { text: '审核中', tone: 'text-brand-ink', button: '修改资料' },
  refused: { text: '审核未通过', tone: 'text-danger', button: '修改资料' },
  approved: { text: '已完成', tone: 'text-success', button: '查看/修改资料' },
  unknown: undefined,
}
export const reviewOf = (stored: StoredRegistration) => reviews[stageOf(stored)]

const signingTexts: Record<string, string> = {
  '00': '网上签约',
  '02': '等待审核',
  '03': '签约完成',
  '05': '入网审核中',
  '99': '网上签约',
}

/** The button of a settlement mode; none for a state that has no text. */
export function signingButton(stored: StoredRegistration, state = '') {
  if (stageOf(stored) !== 'approved') return { text: '提交申请', isActive: false }
  // 99 shares its text with 00 but stays inactive; 01 has no text and so gives no button.
  const text = signingTexts[state]
  return text ? { text, isActive: state === '00' } : undefined
}
