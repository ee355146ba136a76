/*
 * Lists, adds, changes and deletes the extra sign-ins of the caller's own shop. Such an account is
 * an ordinary member plus an entry in the map from subAccountsOf, which holds the job number under
 * the member's uid. Changing and deleting look the member up through subAccountOf first. Adding
 * and changing share the checks of readForm, which run before anything is written, so a refused
 * form leaves the members as they were.
 */
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { addMember, type Member, memberById, memberByName, membersOf } from '../../people'
import { employ, employeeOf, ownShopId, release, subAccountsOf } from './store'

function subAccountOf(call: Call, uid: unknown) {
  const member = employeeOf(call, uid)
  if (!subAccountsOf(call.world).has(member.uid)) throw new Refusal('子账号不存在')
  return member
}

/** The member fields that the form sets. The user name is also the sign-in name. */
function readForm({ world, params }: Call, edited?: Member) {
  // When a member is edited, its own present name does not count as taken. For a new account any
  // holder refuses the name, even one who has it as a phone number.
  const name = String(params.name)
  const holder = memberByName(world, name)
  if (holder && holder !== edited) throw new Refusal('用户名已存在')
  if (String(params.password).length < 6) throw new Refusal('密码长度至少6位')
  return { account: name, username: name, password: String(params.password) }
}

export const subAccounts: Domain = {
  'GET /api/pos/subAccountList': (call) => {
    const shopId = ownShopId(call)
    return [...subAccountsOf(call.world).keys()]
      .map((uid) => memberById(call.world, uid)!)
      .filter(({ shops }) => shops.includes(shopId))
      .map(({ uid, username }) => ({ uid, username, apply_status: 2 }))
  },
  'GET /api/pos/addSubAccount': (call) => {
    const shopId = ownShopId(call)
    const member = addMember(membersOf(call.world), readForm(call))
    employ(member, shopId)
    subAccountsOf(call.world).set(member.uid, String(call.params.job_num))
    return answer({ msg: '添加成功' })
  },
  'GET /api/pos/saveSubAccount': (call) => {
    const member = subAccountOf(call, call.params.uid)
    Object.assign(member, readForm(call, member))
    subAccountsOf(call.world).set(member.uid, String(call.params.job_num))
    return answer({ msg: '修改成功' })
  },
  'GET /api/pos/accountDel': (call) => {
    const member = subAccountOf(call, call.params.id)
    release(member, ownShopId(call))
    // The record stays, since uids follow the position in the list of members.
    Object.assign(member, { account: '', phone: '' })
    return answer({ msg: '删除成功' })
  },
}
