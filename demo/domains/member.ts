/*
 * Answers for the signed-in member: the profile, its changes, uploads, and the shops to switch
 * between. Each operation finds the record through `me` and changes it in place, so the next read
 * of the profile shows the new values.
 */
import { answer, type Call, type Domain, Refusal } from '../domain'
import { keepUpload } from '../files'
import { me, shopById } from '../people'

async function upload({ world, file, link }: Call) {
  if (!file) throw new Refusal('请选择文件')
  return link(await keepUpload(world, file))
}

export const operations: Domain = {
  'GET /api/pos/posMember': (call) => {
    const record = me(call)
    const shop = shopById(call.world, record.shopid)
    // The fields set to undefined come after the spread, so they blank what the record holds; JSON
    // then leaves them out.
    return {
      ...record,
      password: undefined,
      management: undefined,
      shops: undefined,
      userlogo: call.link(record.userlogo),
      bindPhone: record.phone,
      shop_name: shop?.shopname ?? '',
      shoplogo: shop ? call.link(shop.shoplogo) : '',
    }
  },
  'GET /api/pos/shop_relation': (call) => {
    const { identity_authority, cash_status, is_clerk } = me(call)
    // Translates between two codes: `is_clerk` 2 becomes 1, and other values become 2.
    return { identity_authority, cash_status, is_shopkeeper: is_clerk === 2 ? 1 : 2 }
  },

  'GET /api/dr/updateUserName': (call) => {
    const username = String(call.params.username ?? '')
    // Both ends are allowed. A missing name counts as empty and is refused.
    if (username.length < 2 || username.length > 15) throw new Refusal('用户名修改字数(2-15字之间)')
    me(call).username = username
    return answer({ msg: '修改成功' })
  },
  'GET /api/dr/updateRealName': (call) => {
    if (!call.params.realname) throw new Refusal('请输入真实姓名')
    me(call).realname = String(call.params.realname)
    return answer({ msg: '修改成功' })
  },
  'GET /api/dr/setHeaderLogo': (call) => {
    me(call).userlogo = String(call.params.logo)
    return answer({ msg: '头像已更新' })
  },

  'POST /api/dr/upload': upload,
  'POST /api/dr/pay_upload': upload,
  'POST /api/dr/uploadOssAndWxMedia': async (call) => ({ oss: await upload(call), media_id: 'demo-media' }),

  'GET /api/pos/userAllShop': (call) =>
    me(call)
      .shops.map((id) => shopById(call.world, id)!)
      .map(({ id, shopname, shoplogo }) => ({ id, shopname, shoplogo: call.link(shoplogo) })),
  'GET /api/pos/selectShop': (call) => {
    const id = Number(call.params.shop_id)
    // Checked before the switch, so `shopid` stays within the member's own shops. A missing
    // `shop_id` becomes NaN and is refused as well.
    if (!me(call).shops.includes(id)) throw new Refusal('您不属于该店铺')
    me(call).shopid = id
  },
}
