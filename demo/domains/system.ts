import { type Domain, open } from '../domain'
import { phonesOf } from '../phones'

/** What the app itself needs, beside any shop. */
export const system: Domain = {
  'POST /api/wxsite/appVersion': open(() => ({ version_code: 11021, up_addr: '', is_hot_up: 0 })),
  'GET /api/getBaiduAccessToken': open(() => ({ access_token: 'demo-speech', expires_in: 2_592_000 })),
  'GET /api/im/getTxUsersig': ({ uid }) => ({ Usersig: `demo-signature-${uid}` }),
  'GET /api/message/saveGetuiCid': ({ world, uid, params }) => {
    phonesOf(world).set(String(params.cid), uid)
  },
}
