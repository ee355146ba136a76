/*
 * Converts the stored records of trainer and reviewer interviews into one shape that a status page
 * can show. Each function first settles the finished states and returns a verdict with a score,
 * then describes the interviewers of an interview under way. The answer sheet is offered just
 * while an interviewer has confirmed and has not been scored.
 */
import type { ReviewerInterview, TrainerInterview } from '@/common/api/records/assessment'
import type { Id } from '@/common/lib/http'
import { isSet, isYes, sameCode } from '@/common/values'

interface Interviewer {
  label: string
  /** Missing while nobody is assigned. */
  logo?: string
  isConfirmed?: boolean
  /** Theirs is the sheet to answer now. */
  isCurrent?: boolean
}

/** What a status page shows: an interview under way, or its result. */
export type Interview =
  | {
      interviewers: Interviewer[]
      isHandedIn: boolean
      /** The query of the answer sheet, while one can be started. */
      sheet?: { type: number; examine?: Id }
    }
  | { verdict?: 'passed' | 'failed'; score: number | string }

const stateTexts: Record<number, string> = {
  1: '等待审核员确认',
  2: '审核员已确认',
  3: '审核员审核试卷中',
  4: '审核已通过',
  5: '审核未通过',
}

export function trainerInterview({ status, logo, fraction }: TrainerInterview): Interview {
  if (sameCode(status, 4)) return { verdict: 'passed', score: fraction }
  if (sameCode(status, 5)) return { verdict: 'failed', score: fraction }
  // A status outside 1 to 5 gives a score without a verdict. This exit also guarantees that the
  // text lookup below finds an entry.
  if (!sameCode(status, 1, 2, 3)) return { score: fraction }
  const isConfirmed = sameCode(status, 2)
  return {
    interviewers: [{ label: stateTexts[status]!, logo: logo ?? '', isConfirmed, isCurrent: isConfirmed }],
    isHandedIn: sameCode(status, 3),
    sheet: isConfirmed ? { type: 1 } : undefined,
  }
}

export function reviewerInterview(record: ReviewerInterview): Interview {
  // The numbered fields of the record become two seats in a fixed order. A missing, empty or
  // non-numeric score becomes 0, which the rest of the function reads as no score yet.
  const seats = ([1, 2] as const).map((place) => ({
    uid: record[`audit_uid${place}`],
    logo: record[`logo${place}`] ?? '',
    state: record[`interview_confirm${place}`],
    score: Number(record[`interview_num${place}`]) || 0,
  }))
  const scores = seats.map(({ score }) => score)
  // With scores of 90 and 100, a pass shows 100 and a failure shows 90.
  if (sameCode(record.adopt, 2)) return { verdict: 'passed', score: Math.max(...scores) }
  if (sameCode(record.adopt, 4)) return { verdict: 'failed', score: Math.min(...scores) }
  if (!sameCode(record.adopt, 1, 3)) return { score: 0 }

  // The first confirmed seat without a score takes its turn, so seat 2 comes up once seat 1 has a
  // score.
  const current = seats.find(({ state, score }) => sameCode(state, 2) && !score)
  const interviewers = seats.map((seat) => {
    if (!isYes(seat.uid)) return { label: '未分配审核员' }
    // A score outranks the confirmation state: a scored seat shows text 3 whatever its state says.
    const label = stateTexts[seat.score ? 3 : seat.state] ?? ''
    return { label, logo: seat.logo, isConfirmed: sameCode(seat.state, 2), isCurrent: seat === current }
  })
  return {
    interviewers,
    isHandedIn: scores.every(isSet),
    sheet: current && { type: 2, examine: current.uid },
  }
}
