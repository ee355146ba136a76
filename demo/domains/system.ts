/*
 * Answers the calls that concern the app and not a shop: version, tokens, sign-in options,
 * treaties and links. Handlers wrapped in open use no uid, while those for the messaging signature
 * and the phone's cid take the caller's. Apart from the cid, which is remembered in the world,
 * nothing is stored.
 */
import { type Domain, open, Refusal } from '../domain'
import { phonesOf } from '../phones'
import { treatyOf } from './treaties'

/**
 * The names are part of the picture address: "clerk" leads to identity-clerk, which must be a key
 * of the icons in drawings.ts.
 */
const identities = [
  { id: 1, name: 'merchant' },
  { id: 2, name: 'clerk' },
]

/** What the app needs beside any shop. */
export const operations: Domain = {
  'POST /api/wxsite/appVersion': open(() => ({ version_code: 11021, up_addr: '', is_hot_up: 0 })),
  'GET /api/getBaiduAccessToken': open(() => ({ access_token: 'demo-speech', expires_in: 2_592_000 })),
  'GET /api/im/getTxUsersig': ({ uid }) => ({ Usersig: `demo-signature-${uid}` }),
  'GET /api/message/saveGetuiCid': ({ world, uid, params }) => {
    phonesOf(world).set(String(params.cid), uid)
  },
  'GET /api/signGeo2Pois': ({ params }) => ({
    params: { location: `${params.lng},${params.lat}`, sig: 'demo' },
  }),

  'GET /api/wxsite/getLoginConfig': open(() => ({ show_quick_login: 1 })),
  'GET /api/wxsite/getShopLobby': open(({ params }) => {
    if (!params.invite) throw new Refusal('邀请码无效')
  }),
  'GET /api/oneself/identityList': open(({ link }) =>
    identities.map(({ id, name }) => ({ id, img_url: link(`/uploads/image/identity-${name}.svg`) })),
  ),
  'GET /api/getAgreement': open(() => treatyOf(2, 8)),
  'GET /api/getTreatyDetail': open(({ params }) => treatyOf(params.id, params.type)),
  'GET /api/shopEvaluation': open(({ params, link }) => ({
    url: link(`/m/reviews?shop=${Number(params.shop_id)}`),
  })),
}
