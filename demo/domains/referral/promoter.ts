/*
 * Tracks a promoter level, a teacher and an optional application for each member and serves the
 * promoter centre, teacher and referral code routes. The record is first filled from the member's
 * roles, then changed in place by the routes. Applications are review orders in the assessment
 * store; their outcome is read from the order's seats each time, so no copy here can go stale.
 */
import type { ReferralCode } from '@/common/api/distribution'
import type { PromoterCentre, TrainerInfo } from '@/common/api/records/referral'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { me, memberById } from '../../people'
import { openOrder, perMember, type ReviewOrder, seatsOf, standingOf } from '../assessment/store'
import { treatyOf } from '../treaties'
import { hoursAgo } from './samples'

const UNDECIDED = 0
const USER = 1
const RIDER = 2
const MERCHANT = 3

const CHAIN_REVIEW = 6
const LEVEL_REVIEW = 7

interface Promoter {
  level: number
  teacher: number
  /** The application to become an entry promoter. */
  entry?: ReviewOrder
}

const promoterOf = (call: Call) =>
  perMember<Promoter>(call.world, 'promoters', call.uid, () => {
    const { is_rider, is_clerk } = me(call)
    // The rider test comes first, so a rider who is also a clerk still starts as UNDECIDED.
    // Teacher 0 is the state before one is bound.
    return { level: is_rider ? UNDECIDED : is_clerk ? MERCHANT : USER, teacher: 0 }
  })

/** Whoever has withdrawn or been refused may apply again. */
const canApply = ({ entry }: Promoter) =>
  !entry || entry.isCancelled || seatsOf(entry).some(({ isPassed }) => isPassed === false)

/**
 * The gate for all three code routes: whoever is not a master gets a refusal instead of a code.
 */
function codeOf(call: Call) {
  if (!me(call).is_master) throw new Refusal('您还不是达人，是否立即申请成为达人？')
  return me(call).invitecode
}

export const promoterOperations: Domain = {
  'GET /api/dr/distributionCenter': (call): PromoterCentre => {
    const promoter = promoterOf(call)
    // A rider cannot open the centre until `changeUidLevel` has set another level; code 222
    // accompanies this refusal.
    if (promoter.level === UNDECIDED) throw new Refusal('您已成为骑手，是否转换为骑手达人？', 222)
    const { userlogo, username, invitecode, is_master } = me(call)
    // `is_commission` is 2 while the member may apply and 1 while an application stands.
    return {
      userlogo: call.link(userlogo),
      username,
      invitecode,
      is_daredevil: is_master,
      isUseCost: '386.40',
      usercost: '312.15',
      allyjcost: '1528.60',
      uid_level: promoter.level,
      is_commission: canApply(promoter) ? 2 : 1,
      fixedEntrance: '顾长河',
    }
  },
  'GET /api/dr/changeUidLevel': (call) => {
    // A missing, zero or non-numeric level falls back to the member's role, so the result is never
    // UNDECIDED and the centre opens afterwards.
    promoterOf(call).level = Number(call.params.level) || (me(call).is_rider ? RIDER : MERCHANT)
  },
  'GET /api/dr/changeIsCommission': (call) => {
    // A repeated call opens no second order while one stands. A single refusing seat is enough to
    // allow the next.
    const promoter = promoterOf(call)
    // The app goes on offering it until the page is read again.
    if (canApply(promoter))
      promoter.entry = openOrder(call.world, { type: LEVEL_REVIEW, uid: call.uid, contents: {} })
  },
  'GET /api/dr/applicantReview': ({ world, uid }) => {
    // `hoursAgo` counts hours, so 90 * 24 puts the registration 90 days back.
    openOrder(world, { type: CHAIN_REVIEW, uid, contents: { regtime: hoursAgo(world, 90 * 24) } })
    return answer({ msg: '已提交上级达人审核' })
  },

  'GET /api/temporary/teacherInfo': (call): TrainerInfo => {
    const { teacher } = promoterOf(call)
    const trainer = memberById(call.world, teacher)
    // When no member is found for the teacher id, `teacher_info` carries that empty result instead
    // of failing on its fields.
    return {
      teacher,
      exam_review: Number(standingOf(call.world, call.uid).isReviewer),
      teacher_info: trainer && { uid: trainer.uid, username: trainer.username, phone: trainer.phone },
    }
  },
  'POST /api/temporary/bindTeacher': (call) => {
    const teacher = Number(call.params.teacher)
    // Just reviewers can be bound, and the check comes first so that a refusal keeps the previous
    // teacher.
    if (!standingOf(call.world, teacher).isReviewer) throw new Refusal('该用户不是达人老师')
    promoterOf(call).teacher = teacher
  },

  'GET /api/dr/distributionCode': (call): ReferralCode => {
    const invitecode = codeOf(call)
    const { userlogo, username } = me(call)
    return {
      userlogo: call.link(userlogo),
      username,
      invitecode,
      fxurl: call.link(`/uploads/referral/${invitecode}.svg`),
    }
  },
  'GET /api/appletsCode': (call) =>
    call.link(`/uploads/referral/${codeOf(call)}-${Number(call.params.type)}.svg`),
  'GET /api/pos/printDistributionCode': (call) => void codeOf(call),

  'GET /api/dr/readsStatus': () => ({ list: [treatyOf(2, 8), treatyOf(19, 3), treatyOf(9, 7)] }),
}
