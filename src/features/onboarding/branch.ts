import type { Branch } from '@/common/api/records/bank'
import type { BankAccount } from '@/common/api/records/onboarding'
import type { BranchSearch } from './fields'

export type BranchForm = BankAccount & BranchSearch

export const SEARCH_DELAY = 200

/** Without a branch it empties the choice: a branch must not outlive its bank or city. */
export function setBranch(form: BranchForm, branch?: Branch) {
  form.bank_no = branch?.branch_code ?? ''
  form.bank_branch_name = branch?.branch_name ?? ''
  form.branchText = form.bank_branch_name
}
