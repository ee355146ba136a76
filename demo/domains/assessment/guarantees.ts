/*
 * Keeps the points that members pledge for one another in one list per world, read from both ends:
 * by guarantor and by the member guaranteed. New and changed pledges have to pass `affordable`,
 * which holds a guarantor to 1000 points. Ending one takes two steps: `guaranteeIsBind` freezes it
 * and opens a review order, then `settleGuarantee` removes or revives it as the reviewer decided.
 * The member guaranteed has the guarantees received rated through `sureGuarantee`.
 */
import { secondText } from '@/common/dates'
import type {
  GivenGuarantee,
  GuaranteePoints,
  ReceivedGuarantee,
} from '../../../src/common/api/records/assessment'
import type { PageData } from '../../../src/common/lib/http'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { memberById } from '../../people'
import { openOrder, standingOf, uidOf } from './store'

const TOTAL_POINTS = 1000
const MAIN = 2

interface Guarantee {
  /** Who is guaranteed, and by whom. */
  uid: number
  guarantee_uid: number
  guarantee_score: number
  main_lesser: number
  /** The guarantor has applied to end it; its points are frozen until a reviewer agrees. */
  isEnding?: boolean
}

function seed(world: World): Guarantee[] {
  // The points follow from the rank: 50 × 1 for a secondary guarantee, 50 × 2 = 100 for a main
  // one.
  const guarantee = (uid: number, guarantee_uid: number, main_lesser = 1) => ({
    uid,
    guarantee_uid,
    guarantee_score: 50 * main_lesser,
    main_lesser,
  })
  const secondary = (account: string) =>
    [20202, 20203, 20204].map((uid) => guarantee(uidOf(world, account), uid))
  // The candidate gets one main and three secondary guarantees, exactly what `sureGuarantee` rates
  // as 2; the owner lacks the main one.
  return [
    ...secondary('owner'),
    guarantee(uidOf(world, 'candidate'), 20201, MAIN),
    ...secondary('candidate'),
    ...Array.from({ length: 12 }, (_, index) => guarantee(20101 + index, uidOf(world, 'reviewer'))),
  ]
}

const all = (world: World) => world.slice('guarantees', seed)
export const guaranteesFor = (world: World, uid: number) => all(world).filter((one) => one.uid === uid)
const givenBy = ({ world, uid }: Call) => all(world).filter((one) => one.guarantee_uid === uid)
const pointsOf = (guarantees: Guarantee[]) => guarantees.reduce((sum, one) => sum + one.guarantee_score, 0)

/**
 * Finds the caller's guarantee for the member in the request. One that is being ended is refused,
 * so that its points stay fixed and no second review order is opened for it.
 */
function named(call: Call) {
  const guarantee = givenBy(call).find(({ uid }) => uid === Number(call.params.uid))
  if (!guarantee) throw new Refusal('担保记录不存在')
  if (guarantee.isEnding) throw new Refusal('该担保正在解除审核中')
  return guarantee
}

/** The points asked for, if the guarantor can spare them. */
function affordable(call: Call, replaced = 0) {
  const score = Number(call.params.score)
  // Put as a negation so that NaN, from a missing or non-numeric score, is refused as well.
  if (!(score > 0)) throw new Refusal('担保积分必须大于0')
  // Frozen points still count as given. For a change, the old points are taken off first: with 950
  // given, a guarantee of 100 can rise to 150, as 950 - 100 + 150 = 1000, but not to 151.
  if (pointsOf(givenBy(call)) - replaced + score > TOTAL_POINTS) throw new Refusal('剩余担保积分不足')
  return score
}

/** A reviewer has decided on the application to end a guarantee. */
export function settleGuarantee(world: World, uid: unknown, guarantor: number, isEnded: boolean) {
  const guarantee = guaranteesFor(world, Number(uid)).find((one) => one.guarantee_uid === guarantor)
  // A guarantee that is already gone leaves nothing to settle.
  if (!guarantee) return
  guarantee.isEnding = false
  // The splice works on the stored list itself, so the guarantee vanishes for both members. If the
  // reviewer declines, it stays with its points and can be changed again.
  if (isEnded) all(world).splice(all(world).indexOf(guarantee), 1)
}

export const guarantees: Domain = {
  'GET /api/examine/getGuaranteeScore': (call): GuaranteePoints => ({
    guarantee_score: String(TOTAL_POINTS),
    guarantee_use_score: pointsOf(givenBy(call).filter(({ isEnding }) => !isEnding)).toFixed(2),
    guarantee_frozen_score: pointsOf(givenBy(call).filter(({ isEnding }) => isEnding)).toFixed(2),
  }),
  'GET /api/examine/guaranteeList': (call): PageData<GivenGuarantee> =>
    pageOf(givenBy(call), call.params.page),
  'GET /api/examine/guaranteeToUid': (call) => {
    const uid = Number(call.params.uid)
    if (!memberById(call.world, uid)) throw new Refusal('该用户不存在')
    if (uid === call.uid) throw new Refusal('不能为自己担保')
    // At most one guarantee per pair, which lets `named` go by the uid alone.
    if (givenBy(call).some((one) => one.uid === uid)) throw new Refusal('您已为该用户担保')
    const main_lesser = Number(call.params.main_lesser)
    // `affordable` runs before the insertion, so a refusal adds nothing.
    all(call.world).unshift({ uid, guarantee_uid: call.uid, guarantee_score: affordable(call), main_lesser })
    return answer({ msg: '担保成功' })
  },
  'GET /api/examine/inputGuaranteeScore': (call) => {
    const guarantee = named(call)
    guarantee.guarantee_score = affordable(call, guarantee.guarantee_score)
    return answer({ msg: '修改成功' })
  },
  'GET /api/examine/guaranteeIsBind': (call) => {
    const { world, uid } = call
    const guarantee = named(call)
    // Guarantees carry no date, so the start is put 1440 minutes, one day, back.
    const times = { guarantee_time: secondText(world.time(-24 * 60)), create_time: secondText(world.time()) }
    openOrder(world, { type: 15, uid, contents: { info: { ...guarantee, ...times, is_bind: 2 } } })
    // Set after the order has been opened with a copy, which therefore does not carry this mark.
    guarantee.isEnding = true
    return answer({ msg: '已提交解除申请，请等待审核' })
  },

  'GET /api/examine/oneselfGuarantee': ({ world, uid }): ReceivedGuarantee[] =>
    guaranteesFor(world, uid).map(({ guarantee_uid, guarantee_score, main_lesser, isEnding }) => ({
      guarantee_uid,
      guarantee_score,
      is_bind_name: isEnding ? '解除中' : '已绑定',
      main_lesser_name: main_lesser === MAIN ? '主担保' : '副担保',
    })),
  'GET /api/examine/sureGuarantee': ({ world, uid }) => {
    const received = guaranteesFor(world, uid)
    if (!received.length) throw new Refusal('还没有人为您担保，请先联系骑手或商家')
    const mains = received.filter(({ main_lesser }) => main_lesser === MAIN).length
    // One main and three secondary guarantees give 2, anything less 1: three secondary ones alone
    // stay at 1. The rating is stored, so a guarantee that ends later does not change it here by
    // itself.
    standingOf(world, uid).guarantee = mains >= 1 && received.length - mains >= 3 ? 2 : 1
    return answer({ msg: '担保人已确认' })
  },
}
