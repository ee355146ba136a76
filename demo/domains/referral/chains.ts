/*
 * Builds a referral network for each member: a promoters' chain, a users' chain and a list of
 * express users, derived from number ranges and not typed in. The list routes page through it,
 * while `known` finds one person for the routes that check or change someone. Changes are written
 * onto the network's own objects, so they last as long as `perMember` returns the same network.
 */
import type { ChainMember, ExpressUser, FeePayer, SendingFees } from '@/common/api/records/referral'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { perMember } from '../assessment/store'
import { hoursAgo, nameOf, times } from './samples'

const sampleFees: SendingFees = {
  province_first_weight: 1,
  province_first_weight_fee: '8.00',
  province_overweight_fee: '2.00',
  outside_first_weight: 1,
  outside_first_weight_fee: '12.00',
  outside_overweight_fee: '5.00',
}
/**
 * Taking the field list from the sample keeps blanking, reading and saving in step: a fee added
 * there is handled by all three.
 */
const feeFields = Object.keys(sampleFees) as (keyof SendingFees)[]
const feesFrom = (valueOf: (field: keyof SendingFees) => unknown) =>
  Object.fromEntries(feeFields.map((field) => [field, valueOf(field)])) as SendingFees

/**
 * Without fees of their own, people still get the same keys, filled with blanks, and `courier_set`
 * 0.
 */
const payer = (uid: number, hasFees: boolean): FeePayer => ({
  uid,
  ...(hasFees ? sampleFees : feesFrom(() => '')),
  courier_set: Number(hasFees),
  platform_express_fee: '6.00',
  platform_renewal_fee: '1.00',
  outside_express_fee: '9.00',
  outside_renewal_fee: '3.50',
})

const identities: Record<string, string>[] = [
  { '1f6fd1': '快递员', b8520a: '达人' },
  { '1a7f45': '商家', b8520a: '达人' },
  { '6b6b6b': '用户' },
]

/**
 * Apart from the time, the result depends on the uid alone, so a person generated again looks the
 * same. For 41003 the number is 3: own fees, the first identity, one junior, a courier, no
 * approval.
 */
function chainMember(world: World, uid: number): ChainMember {
  const number = uid % 100
  const tail = String(uid).slice(-4)
  return {
    ...payer(uid, number % 6 === 3),
    username: nameOf(uid),
    phone: `155****${tail}`,
    real_phone: `1550004${tail}`,
    idcard: identities[number % 3],
    juniorcount: [3, 0, 12, 1][number % 4]!,
    datetime: hoursAgo(world, 20 + number * 61),
    approval: Number(number % 4 === 0),
    is_courier: Number(number % 3 === 0),
  }
}

const networkOf = ({ world, uid }: Call) =>
  perMember(world, 'referral network', uid, () => {
    // The superior sits at +40, clear of the juniors at +0 to +13. Uids must not overlap between
    // the groups, since `known` returns the first match.
    const chain = (first: number) => ({
      superior: chainMember(world, first + 40),
      juniors: times(14, (index) => chainMember(world, first + index)),
    })
    const expressUsers = times(23, (index): ExpressUser => ({
      ...payer(43000 + index, index % 3 === 1),
      username: nameOf(index),
      phone: `1550004${3000 + index}`,
      addtime: hoursAgo(world, 3 + index * 29),
      first: Number(index % 4 === 0),
    }))
    return { promoters: chain(41000), users: chain(42000), expressUsers }
  })

/**
 * Any kind other than 1, a missing one included, means the users' chain.
 */
const chainOf = (call: Call, kind: unknown) => networkOf(call)[Number(kind) === 1 ? 'promoters' : 'users']

function known(call: Call, uid: unknown) {
  const { promoters, users, expressUsers } = networkOf(call)
  const everybody = [promoters, users].flatMap(({ superior, juniors }) => [superior, ...juniors])
  const found = [...everybody, ...expressUsers].find((one) => one.uid === Number(uid))
  if (!found) throw new Refusal('该用户与您没有推荐关系')
  return found
}

function juniorsOf(call: Call) {
  const { uid, sort } = call.params
  if (!uid) return chainOf(call, sort).juniors
  // Express users have no `juniorcount`, hence the Partial, and end up with an empty list.
  const { juniorcount } = known(call, uid) as Partial<ChainMember>
  // The next level is generated on each request: 41000 has three juniors, 44001 to 44003. They are
  // not in the network, so `known` refuses them.
  return times(Number(juniorcount ?? 0), (index) => chainMember(call.world, Number(uid) + 3001 + index))
}

export const chainOperations: Domain = {
  'GET /api/dr/mySuperior': (call) => chainOf(call, call.params.type).superior,
  'GET /api/dr/myJuniorList': (call) => pageOf(juniorsOf(call), call.params.page).list,
  'GET /api/kd/meExpressDeliveryUser': (call) => {
    const { expressUsers } = networkOf(call)
    return answer({ data: pageOf(expressUsers, call.params.page).list, total: expressUsers.length })
  },
  'GET /api/dr/complaint': (call) => {
    // Called just for its refusal when the person is outside the network.
    known(call, call.params.lower)
    return answer({ msg: '投诉已提交，平台将尽快处理' })
  },
  'GET /api/dr/confirmRelevance': (call) => {
    Object.assign(known(call, call.params.other), { approval: 0 })
    return answer({ msg: '核实成功' })
  },
  'POST /api/oneself/courierShippingFee': (call) => {
    const member = known(call, call.params.subordinate_uid)
    const fees = feesFrom((field) => call.params[field])
    // Both first-weight fees are held against the member's platform cost; with a cost of 6.00,
    // 5.50 is refused and 6.00 passes. Checking before the assignment leaves the old fees intact
    // after a refusal.
    if (
      Number(fees.province_first_weight_fee) < Number(member.platform_express_fee) ||
      Number(fees.outside_first_weight_fee) < Number(member.outside_express_fee)
    )
      throw new Refusal('首重寄件费不能低于平台成本价')
    Object.assign(member, fees, { courier_set: 1 })
    return answer({ msg: '设置成功' })
  },
}
