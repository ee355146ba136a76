/*
 * Serves the applicant's side of the trainer and reviewer interviews: applying, polling an
 * interview and reading the overall application status. An application passes checkApplicant and
 * then opens an order in the list that the reviewers' queue also reads. The two polling endpoints
 * find that order again and let actForInterviewers advance it before they answer, so polling is
 * what makes the automatic steps happen. States are worked out from the order's seats on every
 * call and are not stored.
 */
import type {
  ApplicationStatus,
  ReviewerInterview,
  TrainerInterview,
} from '../../../src/common/api/records/assessment'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { guaranteesFor } from './guarantees'
import { reviewerApplication } from './samples'
import {
  COLLEAGUE,
  hasDecided,
  isPassed,
  openOrder,
  ordersOf,
  REVIEWER_INTERVIEW,
  type ReviewOrder,
  type Seat,
  seatsOf,
  standingOf,
  statusOf,
  TRAINER_INTERVIEW,
} from './store'

/** After so many seconds an interviewer acts by itself, so that one browser is enough to try an interview. */
const PATIENCE = 15
/**
 * Inclusive: a score of 80 passes, 79 fails.
 */
const PASS_MARK = 80

/** The member's latest interview of a type. */
export const interviewOf = ({ world, uid }: Call, type: number) =>
  ordersOf(world).find((order) => order.uid === uid && order.type === type && !order.isCancelled)

/**
 * Waiting and under way both count as open. A cancelled order would come out as open too, so
 * gradeOf, which doesn't filter cancelled orders, still doesn't count one as passed.
 */
function stateOf(order?: ReviewOrder) {
  if (!order) return 'none'
  if (statusOf(order) !== 2) return 'open'
  return isPassed(order) ? 'passed' : 'failed'
}

/**
 * Resetting the time makes each automatic step wait another 15 seconds. In a reviewer interview
 * the first step confirms the first seat and adds the colleague; only the next one confirms the
 * colleague, because the seat is pushed after the loop.
 */
function actForInterviewers({ world }: Call, order: ReviewOrder) {
  if (world.time() - order.changed < PATIENCE) return
  order.changed = world.time()
  for (const seat of seatsOf(order).filter((one) => !hasDecided(one))) {
    // Without a score the seat stays undecided and is merely confirmed, so the applicant can still
    // take the interview.
    if (seat.score !== undefined) seat.isPassed = seat.score >= PASS_MARK
    seat.isTaken = seat.isConfirmed = true
  }
  if (order.type === REVIEWER_INTERVIEW && seatsOf(order).length < 2) order.seats.push({ uid: COLLEAGUE })
}

function followInterview(call: Call, type: number) {
  const order = interviewOf(call, type)
  if (!order) throw new Refusal('您还没有提交面试申请')
  actForInterviewers(call, order)
  return order
}

/**
 * The decision is tested first because a decided seat keeps its score and would otherwise stay at
 * 3.
 */
function seatState(seat: Seat) {
  if (hasDecided(seat)) return seat.isPassed ? 4 : 5
  if (seat.score !== undefined) return 3
  return seat.isConfirmed ? 2 : 1
}

const portrait = (call: Call, seat?: Seat) => (seat ? call.link(`/uploads/avatar/${seat.uid}.svg`) : '')

/**
 * Only an open interview blocks a new one; after a failed one the member may apply again.
 */
function checkApplicant(call: Call, type: number) {
  if (!standingOf(call.world, call.uid).write) throw new Refusal('请先通过笔试')
  if (stateOf(interviewOf(call, type)) === 'open') throw new Refusal('您已提交申请，请等待面试')
}

/** 0 for a member who is no reviewer; each passed interview adds one. */
export function gradeOf({ world, uid }: Call) {
  const passed = ordersOf(world).filter(
    (order) => order.uid === uid && order.type === REVIEWER_INTERVIEW && stateOf(order) === 'passed',
  )
  return Number(standingOf(world, uid).isReviewer) + passed.length
}

export const interviews: Domain = {
  'GET /api/examine/applicationStatus': (call): ApplicationStatus => {
    const { write, guarantee, isReviewer } = standingOf(call.world, call.uid)
    const trainer = stateOf(interviewOf(call, TRAINER_INTERVIEW))
    // An open interview shows as 3 even for a member who already has a grade.
    const isApplying = stateOf(interviewOf(call, REVIEWER_INTERVIEW)) === 'open'
    return {
      write,
      guarantee,
      is_teacher: isReviewer ? 2 : { none: 1, passed: 2, open: 3, failed: 4 }[trainer],
      examine_status: isApplying ? 3 : gradeOf(call) ? 2 : 1,
      want_level: gradeOf(call),
    }
  },

  'GET /api/temporary/applyTeacher': (call) => {
    checkApplicant(call, TRAINER_INTERVIEW)
    // openOrder puts the order at the front of the list, which is why interviewOf gets the latest
    // one by taking the first match.
    openOrder(call.world, { type: TRAINER_INTERVIEW, uid: call.uid, contents: {} })
    return answer({ msg: '申请已提交' })
  },
  'GET /api/temporary/trainerInfo': (call): TrainerInterview => {
    // There is a first seat because a new order starts with one and handing a seat on adds a
    // replacement.
    const seat = seatsOf(followInterview(call, TRAINER_INTERVIEW))[0]!
    return { status: seatState(seat), logo: portrait(call, seat), fraction: seat.score ?? '' }
  },

  'GET /api/examine/application': (call) => {
    const { world, uid } = call
    checkApplicant(call, REVIEWER_INTERVIEW)
    if (!standingOf(world, uid).guarantee) throw new Refusal('请先确认担保人')
    const contents = reviewerApplication(world, guaranteesFor(world, uid))
    openOrder(world, { type: REVIEWER_INTERVIEW, uid, contents })
    return answer({ msg: '申请已提交' })
  },
  'GET /api/examine/examineApplyInfo': (call): ReviewerInterview => {
    const order = followInterview(call, REVIEWER_INTERVIEW)
    // The second seat is missing until the colleague has joined; the answer then carries empty
    // texts and state 1 for it.
    const [first, second] = seatsOf(order)
    return {
      adopt: { none: 1, open: 3, passed: 2, failed: 4 }[stateOf(order)],
      audit_uid1: first?.uid ?? '',
      audit_uid2: second?.uid ?? '',
      logo1: portrait(call, first),
      logo2: portrait(call, second),
      interview_confirm1: first ? seatState(first) : 1,
      interview_confirm2: second ? seatState(second) : 1,
      interview_num1: first?.score ?? '',
      interview_num2: second?.score ?? '',
    }
  },
}
