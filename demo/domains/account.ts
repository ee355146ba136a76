import { type Domain, open, Refusal } from '../domain'
import { type Member, memberByName, tokenOf } from '../people'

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

export const account: Domain = {
  'GET /api/login': open(({ world, params }) => {
    const member = memberByName(world, String(params.tname))
    if (!member || member.password !== params.pwd) throw new Refusal('账号或密码错误')
    return signIn(member)
  }),
}
