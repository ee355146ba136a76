import type { Id } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'

/** How far the member is on the way to becoming a trainer or a reviewer. */
export interface ApplicationStatus {
  /** 0 until the written test is passed. */
  write: number
  /** Trainer interview: 1 or 4 may apply, 2 passed, 3 under way. */
  is_teacher: number
  /** 2 is a reviewer, 3 has applied, else may apply. */
  examine_status: number
  /** The reviewer's grade, 1 for junior. */
  want_level: number
  /** Guarantors: 0 not passed, 1 passed, 2 complete. */
  guarantee: number
}

export interface ExamQuestion {
  id: Id
  content: string
  /** The options. */
  answer: { aid: Id; content: string }[]
}

interface AnsweredQuestion extends ExamQuestion {
  answer_id: Id
  /** 1: the choice was correct. */
  sure: number
  analysis: string
}

export interface ExamSheet {
  answered_problems: AnsweredQuestion[]
  /** The questions that are still open. */
  list: ExamQuestion[]
  /** Where the sheet opens, from 0. */
  num: number
}

export interface AnswerCheck {
  /** 1: correct. */
  is_true: number
  analysis: string
}

export interface TrainerInterview {
  /** 1 waits for the interviewer, 2 may start, 3 being marked, 4 passed, 5 failed. */
  status: number
  /** The interviewer's portrait. */
  logo: string
  fraction: number | string
}

/** The fields of an interviewer end in 1 or 2. They are empty until one is assigned, or has given a score. */
export interface ReviewerInterview {
  /** 1 or 3 under way, 2 passed, 4 failed. */
  adopt: number
  audit_uid1: Id
  audit_uid2: Id
  logo1: string
  logo2: string
  /** As `status` of the trainer interview. */
  interview_confirm1: number
  interview_confirm2: number
  interview_num1: number | string
  interview_num2: number | string
}

export interface ReceivedGuarantee {
  guarantee_uid: Id
  guarantee_score: number | string
  is_bind_name: string
  main_lesser_name: string
}

export interface GivenGuarantee {
  uid: Id
  guarantee_score: number | string
}

export interface GuaranteePoints {
  guarantee_score: number | string
  guarantee_use_score: number | string
  guarantee_frozen_score: number | string
}

/** Each time is a date-time text, or a number of seconds or milliseconds. */
export interface TrainTime {
  start_time: number | string
  end_time: number | string
}

export interface TrainSlot extends TrainTime {
  id: Id
  max_number: number
  /** Places taken. */
  current: number
}

export interface TrainEnrolment extends TrainTime {
  id: Id
  tel: string
  invite_tel: string
}

export interface TraineeRow {
  /** Of the request. */
  id: Id
  uid: Id
  username: string
  logo: string
  /** 1: has passed the written test. */
  exam_review: number
}

export interface TraineeList {
  /** All open requests, with every page. */
  apply: MaybeList<TraineeRow>
  trainee: MaybeList<TraineeRow>
  /** Pages of trainees. */
  num: number
}
