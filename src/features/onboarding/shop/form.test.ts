/*
 * Checks that a stored shop application can be turned into an editable form by refilledForm and
 * back into a request body by bodyOf without losing anything. One shared record feeds the tests:
 * basics and details hold values that must return as they are, and application adds those that are
 * converted or left out. The last test lays small changes over the refilled form and compares the
 * first message that checksOf yields for a merchant and for a station.
 */
import { expect, test } from 'vitest'
import type { ShopApplication } from '@/common/api/records/onboarding'
import { firstError } from '@/common/checks'
import { blankForm, bodyOf, checksOf, refilledForm, type ShopForm } from './form'

const basics = {
  id: 31,
  shopname: '晴天烘焙',
  shoplogo: '/logo.png',
  realName: '买买提·艾力',
  phone: '16600001111',
  order_mobile: '',
  license_number: 'L1',
  address: '梧桐路31号',
  bank_acct_name: '艾力',
  bank_acct_no: '6222',
  bank_no: '1025',
  bank_branch_name: '青石支行',
  bank_province_id: 42,
  bank_city_id: 4201,
  bank_country_id: 420102,
}
/**
 * The photos must come back in this order, '/b.png' before '/a.png', because toEqual compares
 * arrays by position.
 */
const details = {
  advertising_words: '店内',
  advertising_words_out: '店外',
  keywords: '',
  shield_words: '',
  broadcast: '',
  broadcast_bz: '',
  phone_img: '',
  hygiene_permit: '/permit.png',
  preferred_method: '1',
  offline_code: '/hidden.png',
  h5_url: '',
  miniapp_url: '',
  aliapp_url: '',
  starttime: ['09:00~21:00'],
  photos: ['/b.png', '/a.png'],
}
const application: ShopApplication = {
  examine_status: 1,
  citylist: [{ adcode: '1', name: '首城' }],
  shop: {
    ...basics,
    ...details,
    lat: 30,
    lng: 114,
    bank_name: '工商银行',
    branch_name: '南门网点',
    express_company: '甲,乙',
    adcode: { adcode: '2', name: '次城' },
    shoptype: [
      { id: 3, name: '烘焙' },
      { id: 7, name: '咖啡' },
    ],
    otherPic: { '0001': { id: 71, public_path: '/front.png' }, '0011': { id: 72, public_path: '/back.png' } },
  },
}

test('a stored application goes back unchanged, with ids for its documents and without its position', () => {
  // A code without a stored picture still gets an empty list, while { id: 71, public_path:
  // '/front.png' } shrinks to [71].
  const pic_list = { '0001': [71], '0011': [72], '0025': [], '0026': [], '0002': [] }
  const further = { ...basics, adcode: '2', shoptype: '3,7', pic_list }
  const form = refilledForm('merchant', application)
  // toEqual fails on extra keys that hold a value, so bank_name, lat and lng must not leak into
  // the body.
  expect(bodyOf('further', form)).toEqual(further)
  expect(bodyOf('merchant', form)).toEqual({ ...further, ...details })
  expect(bodyOf('station', form)).toEqual({
    ...further,
    ...details,
    ...{ branch_name: '南门网点', express_company: '甲,乙', is_stage: 1, shoptypeText: '' },
    ...{ shoptype0: 3, shoptype1: 7, shoptype2: 0, shoptype3: 0, shoptype4: 0 },
    ...{
      shoptypeText0: '烘焙',
      shoptypeText1: '咖啡',
      shoptypeText2: '',
      shoptypeText3: '',
      shoptypeText4: '',
    },
  })
})

test('an application with nothing in it opens as an empty form in the first city', () => {
  const form = refilledForm('merchant', {
    ...application,
    shop: { adcode: null, shoptype: null, otherPic: null },
  })
  // The refill hands slotsOf an empty list where blankForm passes no argument, so the expected
  // shoptype is spelled out as ''.
  expect(form).toEqual({ ...blankForm('1'), shoptype: '' })
})

// A row without a third value expects the same message for both kinds, through the default station
// = merchant. The row without a shoptype differs: a station skips that check and gets as far as
// the missing logo.
test.each<[Partial<ShopForm>, string | undefined, string?]>([
  [{}, undefined],
  [blankForm(), '请输入法人姓名'],
  [{ realName: '张 三' }, '请输入正确的法人姓名'],
  [{ realName: '𠮷田' }, undefined],
  [{ phone: '19400001111' }, '请输入正确的法人手机号'],
  [{ address: '', shoplogo: '' }, '请填写正确地址'],
  [{ shoptype: '', shoplogo: '' }, '请选择店铺类型', '请上传店铺头像'],
  [{ documents: { '0001': [{ id: 1, url: '/a' }], '0011': [] } }, '请上传法人身份证背面'],
])('%j is told %s', (changes, merchant, station = merchant) => {
  const form = { ...refilledForm('merchant', application), ...changes }
  expect(firstError(checksOf('merchant', form))).toBe(merchant)
  expect(firstError(checksOf('station', form))).toBe(station)
})
