import type { Branch } from '@/common/api/records/bank'
import type { BankAccount } from '@/common/api/records/onboarding'
import type { Check } from '@/common/checks'
import type { BranchSearch } from './fields'

export type BranchForm = BankAccount & BranchSearch

export const SEARCH_DELAY = 200

/** Without a branch it empties the choice: a branch must not outlive its bank or city. */
export function setBranch(form: BranchForm, branch?: Branch) {
  form.bank_no = branch?.branch_code ?? ''
  form.bank_branch_name = branch?.branch_name ?? ''
  form.branchText = form.bank_branch_name
}

/** Gives up the choice at once: the former branch must not go out under the text of another one. */
export function typeBranch(form: BranchForm, text: string) {
  setBranch(form)
  form.branchText = text
}

export const branchChecks = ({ branchText, bank_no, bank_branch_name }: BranchForm): Check[] => [
  [Boolean(branchText) && !bank_no && !bank_branch_name, '请从搜索结果中选择开户行'],
]
