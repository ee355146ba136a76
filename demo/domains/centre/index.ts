/*
 * Answers requests that change the calling member's own settings, mostly by setting a field on the
 * record that `me(call)` returns; handlers with an empty body only let the request succeed. The
 * private-domain texts are kept outside the member record, in a map in a slice of the world, which
 * PrivateDomainAddition writes and ShowDomainAddition reads back. `pages` pairs page addresses
 * with a text, some of them under a named account.
 */
import type { DomainAddition } from '@/common/api/records/centre'
import { answer, type Domain, Refusal, type SamplePage, type World } from '../../domain'
import { me, membersOf } from '../../people'
import { activityOperations } from './activities'

/** By member and kind of channel. */
const additions = (world: World) => world.slice('private domains', () => new Map<string, DomainAddition>())

export const operations: Domain = {
  ...activityOperations,

  'GET /api/pos/viewNotice': () => undefined,
  'GET /api/pos/autoConfirm': (call) => {
    me(call).auto_confirm = Number(call.params.auto_confirm)
  },
  'GET /api/dr/cancellationApply': () => undefined,

  'GET /api/oneself/inputInviteCode': (call) => {
    const code = String(call.params.invitecode).toUpperCase()
    const referrer = membersOf(call.world).find(({ invitecode }) => invitecode === code)
    // An unknown code and the member's own code get the same refusal, so members cannot refer
    // themselves. is_relation is set only once both checks have passed.
    if (!referrer || referrer.uid === call.uid) throw new Refusal('推荐码不存在')
    me(call).is_relation = 1
  },
  'GET /api/dr/readTreaty': (call) => {
    const member = me(call)
    // Any id other than the member's single_id is ignored without a refusal.
    if (Number(call.params.id) === member.single_id) Object.assign(member, { is_read_singe: 1, is_master: 1 })
  },
  'GET /api/oneself/signFairAgreement': (call) => {
    me(call).is_sign_fair = Number(call.params.type)
  },

  'POST /api/pos/ShowDomainAddition': ({ world, uid, params }): DomainAddition =>
    additions(world).get(`${uid} ${params.type}`) ?? { advice: '', image: '' },
  'POST /api/pos/PrivateDomainAddition': (call) => {
    const { type, guide_language, value } = call.params
    // The key is uid, a space and the type, for example `7 2`, and must match the one
    // ShowDomainAddition builds. Saving again replaces that entry, while private_domain_status
    // remembers just the type saved last.
    additions(call.world).set(`${call.uid} ${type}`, { advice: String(guide_language), image: String(value) })
    me(call).private_domain_status = Number(type)
    return answer({ msg: '设置成功' })
  },
}

export const pages: SamplePage[] = [
  { address: 'pages/ucenter/index/index', text: '店铺编号:1001' },
  { address: 'pages/ucenter/index/index', account: 'station', text: '门禁码' },
  { address: 'pages/ucenter/index/index', account: 'applicant', text: '请输入推荐码，才能进入APP' },
  { address: 'pages/index/index', text: '周记砂锅粥' },
  { address: 'package2/ucenter/setUp/setUp?auto_confirm=1', text: '关闭店铺' },
  { address: 'package2/ucenter/movable/index/index', text: '上传活动' },
  { address: 'package2/ucenter/movable/index/index?id=2', text: '跟周师傅学熬粥（第1期）' },
  { address: 'package2/ucenter/movable/list/index', text: '给环卫工送早餐（第3期）' },
]
