/*
 * Answers the account requests of the sample backend: signing in, registering, binding a phone and
 * changing either password. The flows with an SMS code share one order of calls: `getCode` records
 * phone and purpose, `checkCode` compares with that record, and the `use` it returns deletes the
 * record once the change has gone through. Signing in ends in `signIn`, whatever the way, so the
 * client gets the same fields. Operations wrapped in `open` work without a sign-in; the others
 * rely on `me`.
 */
import { type Call, type Domain, open, Refusal, type World } from '../domain'
import {
  addMember,
  me,
  type Member,
  memberById,
  memberByName,
  memberByToken,
  membersOf,
  tokenOf,
} from '../people'

const SMS_CODE = '123456'

const text = (value: unknown) => (value === undefined || value === null ? '' : String(value))

/** What every way of signing in answers with. */
const signIn = (member: Member) => ({
  token: tokenOf(member),
  uid: member.uid,
  shopid: member.shopid,
  real_shopid: member.shopid,
  shop_num: member.shops.length,
  is_pass: member.is_pass,
  isBindPhone: member.isBindPhone,
  openid: member.openid,
})

/** Codes on their way, as phone and purpose. */
const sentCodes = (world: World) => world.slice('sms', () => new Set<string>())

/** The number given, or else the signed-in member's own. */
function phoneOf({ world, uid, params }: Call) {
  const phone = text(params.phone) || memberById(world, uid)?.phone
  if (!phone) throw new Refusal('请输入手机号')
  return phone
}

/**
 * Checks a code without using it up; the caller runs `use` after its own checks. A registration
 * refused for a short password can therefore be repeated with the same code.
 */
export function checkCode(call: Call, code: unknown, type: unknown, phone = phoneOf(call)) {
  // The purpose is part of the key, so a code sent for type 1 does not pass for type 2. It is
  // compared as text: 1 and '1' are the same.
  const isSent = sentCodes(call.world).has(`${phone} ${text(type)}`)
  if (!isSent) throw new Refusal('请先获取验证码')
  if (code !== SMS_CODE) throw new Refusal('验证码错误')
  return {
    phone,
    /** A code works until it has done what it was sent for. */
    use: () => sentCodes(call.world).delete(`${phone} ${text(type)}`),
  }
}

/**
 * Gives back the password once it is long enough and both entries agree. Callers evaluate this
 * before they store anything, so a refusal leaves the old password in force.
 */
function newPassword(password: unknown, repeated: unknown) {
  if (text(password).length < 6) throw new Refusal('密码长度至少6位')
  if (password !== repeated) throw new Refusal('两次输入的密码不一致')
  return text(password)
}

/** The simulated outside services give the sign-in name of a sample account as their code. */
const outsideAccount = ({ world }: Call, code: unknown) =>
  memberByName(world, text(code)) ?? memberByName(world, 'owner')!

/** Signs in with an outside account, or ties it to the member who is signed in already. */
const outside = (mark: 'isweixin' | 'isalipay') =>
  open((call) => {
    const member = memberById(call.world, call.uid)
    if (!member) return signIn(outsideAccount(call, call.params.code))
    // For a member who is signed in already, the code in the request plays no part.
    member[mark] = 1
    return signIn(member)
  })

/**
 * Binding one's own number again passes, because the owner found is then the same member. Callers
 * that hold a code run `use` only afterwards, so a refusal here does not cost them the code.
 */
function bindPhone(call: Call, member: Member, phone: string) {
  const owner = memberByName(call.world, phone)
  if (owner && owner !== member) throw new Refusal('该手机号已绑定其他账号')
  Object.assign(member, { phone, isBindPhone: 1 })
}

export const operations: Domain = {
  'GET /api/login': open(({ world, params }) => {
    const member = memberByName(world, text(params.tname))
    if (!member || member.password !== params.pwd) throw new Refusal('账号或密码错误')
    return signIn(member)
  }),

  'GET /api/getCode': open((call) => {
    const phone = phoneOf(call)
    if (!/^1\d{10}$/.test(phone)) throw new Refusal('手机号格式不正确')
    // Asking twice for the same phone and purpose leaves one entry, which a single `use` clears.
    sentCodes(call.world).add(`${phone} ${text(call.params.type)}`)
  }),
  'GET /api/yz/proveCode': open((call) => {
    // Only tests the code, which stays valid for the step that follows.
    checkCode(call, call.params.code, call.params.type)
  }),
  'GET /api/codeLogin': open((call) => {
    const { phone, use } = checkCode(call, call.params.code, 1)
    const member = memberByName(call.world, phone)
    // 10002 sets an unregistered number apart from refusals with the default 400. The code is not
    // used up yet, and as registering also asks for type 1, it still works there.
    if (!member) throw new Refusal('该手机号尚未注册', 10002)
    use()
    return signIn(member)
  }),
  'GET /api/register': open((call) => {
    const { world, params } = call
    const { phone, use } = checkCode(call, params.code, 1)
    if (memberByName(world, phone)) throw new Refusal('该手机号已注册')
    const password = newPassword(params.pwd, params.pwd2)
    use()
    return signIn(addMember(membersOf(world), { account: phone, phone, password }))
  }),

  'GET /api/wxGetUserInfo': outside('isweixin'),
  'GET /api/getUserInfo': outside('isalipay'),
  'POST /api/appletsLogin': open((call) => signIn(outsideAccount(call, call.params.code))),
  'GET /api/mainOneclick': open((call) => signIn(outsideAccount(call, call.params.accessToken))),
  'GET /api/oneself/bindOrUnbind': (call) => {
    // Type 1 with status 2 sets `isweixin` to 0; a status other than 2 sets the mark to 1.
    me(call)[Number(call.params.type) === 1 ? 'isweixin' : 'isalipay'] =
      Number(call.params.status) === 2 ? 0 : 1
  },

  'GET /api/bindPhone': open((call) => {
    // The openid is one of the fields that `signIn` answers with.
    const member = membersOf(call.world).find((one) => one.openid === call.params.openid)
    if (!member) throw new Refusal('授权已失效，请重新登录')
    const { phone, use } = checkCode(call, call.params.yzm, 4)
    bindPhone(call, member, phone)
    use()
    return signIn(member)
  }),
  'GET /api/dr/sureBinding': (call) => {
    // Purpose 3 here, but 4 in `bindPhone` above: a code for one does not serve the other.
    const { phone, use } = checkCode(call, call.params.yzm, 3)
    bindPhone(call, me(call), phone)
    use()
  },
  'GET /api/dr/appletsBindPhone': open((call) => {
    const member = memberByToken(call.world, call.params.token)
    if (!member) throw new Refusal('授权已失效，请重新登录')
    // No code is involved; the number is made from the uid, so 20301 gets 15500000301.
    bindPhone(call, member, `1550000${String(member.uid).slice(-4)}`)
    return signIn(member)
  }),

  'GET /api/yz/savePwd': open((call) => {
    const { params } = call
    const { phone, use } = checkCode(call, params.code, 2)
    const member = memberByName(call.world, phone)
    if (!member) throw new Refusal('该手机号尚未注册')
    member.password = newPassword(params.pwd, params.pwd2)
    use()
  }),
  'GET /api/dr/updatePwd': (call) => {
    const { original_pwd, new_pwd, renew_pwd } = call.params
    if (me(call).password !== original_pwd) throw new Refusal('原密码错误')
    me(call).password = newPassword(new_pwd, renew_pwd)
  },

  ...managementPassword(),
}

/** The second password, which guards the management tab. */
function managementPassword(): Domain {
  const check = (call: Call, password: unknown) => {
    const { management } = me(call)
    if (management.password !== text(password)) throw new Refusal('管理密码错误')
  }
  // Replaces state and password together, so that they cannot disagree. `isSetManagePwd` reports
  // the state: 1 with a password, 3 once it has been given up.
  const set = (call: Call, password: string) => {
    me(call).management = { state: password ? 1 : 3, password }
  }
  return {
    'GET /api/pos/isSetManagePwd': (call) => {
      if (!call.shopId) throw new Refusal('您还没有店铺', 205)
      return me(call).management.state
    },
    'GET /api/pos/updateManagePwd': (call) => {
      const { old_pwd, new_pwd, renew_pwd } = call.params
      check(call, old_pwd)
      set(call, newPassword(new_pwd, renew_pwd))
    },
    'GET /api/pos/managePwdLogin': (call) => check(call, call.params.pwd),
    'GET /api/pos/cancelMangePwd': (call) => {
      // Both entries are compared with the stored password rather than with each other.
      check(call, call.params.pwd)
      check(call, call.params.re_pwd)
      set(call, '')
    },
    'GET /api/pos/setCancelPwd': (call) => {
      // Passes only while no password is stored, so an existing one cannot be dropped this way.
      check(call, '')
      set(call, '')
    },
    // Its request names the purpose of the other reset; the code was sent for this one.
    'GET /api/pos/forgetMangePwd': (call) => {
      // The phone is the member's own and not one from the request, so a code sent to another
      // number does not count.
      const { use } = checkCode(call, call.params.code, 6, me(call).phone)
      set(call, newPassword(call.params.pwd, call.params.pwd2))
      use()
    },
  }
}
