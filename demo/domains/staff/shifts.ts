/*
 * Tracks who is on duty at a shop's till and logs the start and end of shifts. tillOf supplies the
 * shared state, a map of start times by uid and a log, after shopOf has checked membership.
 * clerkHandover changes both, and the other two handlers read them.
 */
import type { CashierInfo, ShiftEntry } from '@/common/api/records/staff'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { me, memberById, SAMPLE_SHOP } from '../../people'
import { shopOf } from '../shop'
import { subAccountsOf } from './store'

/** Shifts of seven hours, newest first. */
const pastShifts = (world: World): ShiftEntry[] =>
  ['陈晓燕', '刘洋', '前台收银', '陈晓燕', '周敏', '刘洋', '前台收银'].flatMap((username, index) => [
    { username, content: '下班', create_time: world.time(-20 - index * 487) },
    { username, content: '上班', create_time: world.time(-443 - index * 487) },
  ])

/**
 * Seeded entries run backwards in time: -20, -443, then -507, -930, each end before its start.
 */
function tillOf(call: Call) {
  const { id } = shopOf(call)
  return call.world.slice(`till of ${id}`, (world) => ({
    /** When each member on duty began, by uid. */
    starts: new Map<number, number>(),
    log: id === SAMPLE_SHOP ? pastShifts(world) : [],
  }))
}

export const shifts: Domain = {
  'GET /api/pos/cashierInfo': (call): CashierInfo => {
    const { world, uid } = call
    const { starts, log } = tillOf(call)
    // Members without a sub-account number show their uid as job number.
    return {
      shop_name: shopOf(call).shopname,
      name: me(call).username,
      job_number: subAccountsOf(world).get(uid) ?? uid,
      online_status: Number(starts.has(uid)),
      online_time: starts.get(uid) ?? 0,
      on_duty: [...starts.keys()].map((one) => memberById(world, one)!.username).join('、'),
      list: log.slice(0, 4),
    }
  },
  'GET /api/pos/clerkHandover': (call) => {
    const { starts, log } = tillOf(call)
    const isStart = Number(call.params.type) === 1
    const content = isStart ? '上班' : '下班'
    // Only starting needs the cash right, so someone who loses it on duty can still sign off.
    if (isStart && !me(call).cash_status) throw new Refusal('暂无收银权限')
    // Equal values mean that nothing would change: starting while on duty or ending while off.
    if (isStart === starts.has(call.uid)) throw new Refusal(`您已${content}`)
    if (isStart) starts.set(call.uid, call.world.time())
    else starts.delete(call.uid)
    // Added in front, because cashierInfo takes the first four entries as the latest.
    log.unshift({ username: me(call).username, content, create_time: call.world.time() })
    return answer({ msg: `${content}成功` })
  },
  'GET /api/pos/handoverLog': (call) => pageOf(tillOf(call).log, call.params.page),
}
