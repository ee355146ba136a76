import type { Id } from '@/common/lib/http'

/** A province, city or district. */
export interface Region {
  name: string
  code: Id
}

export interface Bank {
  bank_name: string
  bank_code: string
}

/** A city of the branch search. Its `area_code` is not a code of the region tree. */
export interface BranchCity {
  city: string
  area_code: Id
}

/** A branch found by bank and city. */
export interface Branch {
  branch_name: string
  branch_code: string
}

/** A branch found by keyword in a city of the region tree. */
export interface KeywordBranch {
  bankBranchName: string
  code: string
}
