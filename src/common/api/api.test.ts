/*
 * Checks what the API classes hand to the platform layer: operation, address, data and, in some
 * cases, headers. The real request building runs, while `@/platform/request` and `@/platform/maps`
 * are mocked, so each case calls an API method and then inspects the arguments that arrived at the
 * mock. Answers are set anew before each test. Cases about sign-in, invitations and location first
 * put their state into the storage or the mocks.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { accountApi } from '@/common/api/account'
import { addressApi } from '@/common/api/address'
import { activityApi } from '@/common/api/activity'
import { clerkApi } from '@/common/api/clerk'
import { commonApi } from '@/common/api/common'
import { distributionApi } from '@/common/api/distribution'
import { examineApi } from '@/common/api/examine'
import { loginApi } from '@/common/api/login'
import { openApi } from '@/common/api/open'
import { orderApi } from '@/common/api/order'
import { passwordApi } from '@/common/api/password'
import { registerApi } from '@/common/api/register'
import { storageApi } from '@/common/api/storage'
import { storeApi } from '@/common/api/store'
import { uCenterApi } from '@/common/api/ucenter'
import { config, services } from '@/common/config'
import { getLocation } from '@/platform/maps'
import { request, upload } from '@/platform/request'
import { getStorage, setStorage } from '@/platform/storage'

vi.mock('@/platform/request')
vi.mock('@/platform/maps')

/**
 * Reads the latest request only, so call it after awaiting the API method and before starting
 * another one.
 */
const sent = () => vi.mocked(request).mock.lastCall![0]

beforeEach(() => {
  // One answer serves all requests; `params` is there for `getCityInfo`, which passes it on to the
  // map service as data.
  vi.mocked(request).mockResolvedValue({
    statusCode: 200,
    data: { code: 200, data: { params: { sig: 's' } } },
  })
  // An upload answers with JSON as text, whereas `request` above yields a parsed object.
  vi.mocked(upload).mockResolvedValue({ statusCode: 200, data: '{"code":200,"data":"/a.png"}' })
})

/**
 * Plays the argument that an event handler passes when a method is bound to it directly; it must
 * not end up in the request.
 */
const tap = new Event('click')

// Columns are title, call, method with path, and expected data; a row without the last expects
// none. Kinds given as text must work too: `'1'` becomes 1 in `clerkApi.list` and selects
// `subAccountList`, leaving no data to send.
it.each<[string, () => Promise<unknown>, string, object?]>([
  [
    'a record as it is',
    () => storeApi.goodsList({ typeid: 3, page: 1 }),
    'GET /api/pos/goodsList',
    { typeid: 3, page: 1 },
  ],
  [
    'a record as body',
    () => accountApi.withdraw({ amount: '9.90' }),
    'POST /api/payment/master_withdraw',
    { amount: '9.90' },
  ],
  [
    'nothing, whatever it is called with',
    () => Reflect.apply(uCenterApi.init, undefined, [tap]),
    'GET /api/pos/posMember',
  ],
  [
    'the kind of phone',
    () => commonApi.checkUpdate(),
    'POST /api/wxsite/appVersion',
    { type: 2, system_type: 1 },
  ],
  ['a default', () => orderApi.get(8), 'GET /api/pos/orderDetail', { orderid: 8, is_rider: 0 }],
  ['a default', () => activityApi.addDishes(5), 'POST /api/pos/addDishes', { shopid: 5, id: 0 }],
  ['a key without a value', () => uCenterApi.changeUidLevel(), 'GET /api/dr/changeUidLevel', { level: '' }],
  ['a constant', () => uCenterApi.getAgreement(2), 'GET /api/getAgreement', { id: 2, group: 3 }],
  ['the kind as a path', () => clerkApi.list('1'), 'GET /api/pos/subAccountList'],
  ['the kind as a path', () => examineApi.initExamineQuestion('0'), 'GET /api/examine/writeQuestionList'],
  ['the kind as a path', () => openApi.aduitResult(2, { id: 1 }), 'GET /api/examine/applyResult', { id: 1 }],
  [
    'the kind as a path',
    () => passwordApi.retrieve({ code: '1234', setType: 'admin' }),
    'GET /api/pos/forgetMangePwd',
    { code: '1234', setType: 'admin' },
  ],
])('sends %s: %s', async (_, call, operation, data) => {
  await call()
  const { method, url } = sent()
  // Requests carry the full address, so the domain is cut off to compare the path alone.
  expect(`${method} ${url.replace(config.domain, '')}`).toBe(operation)
  expect(sent().data).toEqual(data)
})

it.each([
  [() => storeApi.upload(12, 'blob:1'), '/api/dr/upload?type=12', 'image'],
  [() => storageApi.pay_upload(1, 'blob:1'), '/api/dr/pay_upload?type=1', 'image'],
  [() => storeApi.uploadOssAndWxMedia('blob:1'), '/api/dr/uploadOssAndWxMedia?type=11', 'image'],
  [() => storeApi.uploadAttachment('blob:1'), '/api/pos/ums/upload-attachment?is_register=2', 'file'],
])('uploads with %s', async (call, path, name) => {
  await call()
  // Further fields of the upload are ignored here; the type has to travel in the query string.
  expect(upload).toHaveBeenLastCalledWith(
    expect.objectContaining({ url: config.domain + path, name, filePath: 'blob:1' }),
  )
})

it('asks for the reviews of a shop without the sign-in', async () => {
  setStorage('loginInfo', { token: 'secret' })
  await distributionApi.shopEvaluation(5)
  expect(sent().header).toEqual({ 'api-key': '' })
})

it('gives each new account a password of its own unless one is set', async () => {
  const first = async () => {
    await registerApi.post({ phone: '13800000000' })
    return sent().data as { pwd: string; pwd2: string }
  }
  // The array awaits one registration after the other; run in parallel, both could read the same
  // last request.
  const [one, other] = [await first(), await first()]
  expect(one.pwd).toMatch(/^\d{6}$/)
  expect(one.pwd2).toBe(one.pwd)
  expect(other.pwd).not.toBe(one.pwd)
})

it('sends a waiting invitation along with one mini-program sign-in', async () => {
  setStorage('wm_info', { shopid: 5, invitecode: 'ABCDEF', other: 1 })
  await loginApi.bindWeApp({ code: 'c', shopid: 1 })
  // The stored shop 5 replaces the caller's 1, and `other` is dropped.
  expect(sent().data).toEqual({ code: 'c', shopid: 5, invitecode: 'ABCDEF' })
  expect(getStorage('wm_info')).toBeUndefined()
  await loginApi.bindWeApp({ code: 'c', shopid: 1 })
  // The first sign-in used up the invitation, so the caller's own shop counts again.
  expect(sent().data).toEqual({ code: 'c', shopid: 1 })
})

it('unwraps the messaging signature', () => {
  services.signaturePadding = { tail: 2, head: 3 }
  const signIn = vi.fn().mockResolvedValue(undefined)
  // Wrapped in the reverse order of `imLogin`: that decodes once, cuts 2 characters off the end,
  // decodes again, drops the first 3 and decodes the rest.
  loginApi.imLogin('u1', btoa(btoa(`abc${btoa('signature')}`) + 'xy'), signIn)
  expect(signIn).toHaveBeenCalledWith({ userID: 'u1', userSig: 'signature' })
})

it('asks the map service, without the token, for the address where the phone is', async () => {
  setStorage('loginInfo', { token: 'secret' })
  vi.mocked(getLocation).mockResolvedValue({ latitude: 30.1, longitude: 120.2 })
  const query = { location: true }
  const { address } = await addressApi.getCityInfo(query)
  // The very object passed in comes back, with the coordinates written into it.
  expect(address).toBe(query)
  expect(query).toEqual({ location: true, lat: 30.1, lng: 120.2 })
  // The last request is the second of two: its data are the `params` from the backend's answer,
  // and an added header would fail the comparison.
  expect(sent()).toEqual({ url: `${services.map}/v3/geocode/regeo`, data: { sig: 's' } })
})
