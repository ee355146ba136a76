import type { Id } from '@/common/lib/http'
import type { Recruit } from './centre'

/** Somebody of the shop who can take something over. */
export interface Colleague {
  uid: Id
  username: string
}

export interface HandedRecruit extends Recruit {
  /** 1: the leaving clerk wants to take this person along. */
  clerkischoice: number
}

/** The promoters and users of a leaving clerk, and who can take them over. */
export interface HandOver {
  masterlist?: HandedRecruit[]
  userList?: HandedRecruit[]
  clerklist?: Colleague[]
}

export interface CounselorRow extends Colleague {
  /** Only rows with 1 count. */
  apply_status: number
  /** 0 in office; 1 to 3 tell about the invitation, 4 and 5 about the removal. */
  idea_status: number
}

export interface ShiftEntry {
  username: string
  content: string
  /** Unix seconds. */
  create_time: number
}

export interface CashierInfo {
  shop_name?: string
  name: string
  job_number: Id
  /** 1 on shift, 0 off. */
  online_status: number
  /** Start of the shift in unix seconds; 0 without one. */
  online_time?: number
  /** The name of the cashier on duty. */
  on_duty: string
  list?: ShiftEntry[]
}
