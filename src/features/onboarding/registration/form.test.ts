/*
 * Follows a registration from the stored record through the form to the body that is sent, and
 * through a draft on the phone and back. One stored record feeds most tests: `formOf` opens it,
 * and the expectations then cover the body, the checks, a change of merchant type or the draft.
 * The draft tests act as different members and shops over the same storage, so each removes its
 * draft at the end.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import type { StoredRegistration } from '@/common/api/records/onboarding'
import { firstError } from '@/common/checks'
import { useActivity } from '@/store/activity'
import { useSystem } from '@/store/system'
import { readDraft, removeDraft, saveDraft } from './draft'
import { blankForm, bodyOf, changeType, checksOf, formOf, type RegistrationForm } from './form'

/**
 * Splits at any blank, so a list of keys may run over several lines.
 */
const empty = (keys: string, value: unknown = '') =>
  Object.fromEntries(keys.split(/\s+/).map((key) => [key, value]))

const owner = {
  bnfName: '李四',
  bnfCertno: 'P1',
  bnfCertExpire: '2030-01-01',
  bnfCertType: 2,
  bnfHomeAddr: '柳巷',
}
/**
 * These go out under the same names and values as they are stored, so the record and the expected
 * body share them.
 */
const filled = {
  reg_mer_type: '00',
  shop_name: '周记',
  shop_lic: 'L1',
  legal_name: '周敏',
  legal_mobile: '15500000001',
  legal_idcard_no: '4201',
  bank_acct_name: '周记餐饮有限公司',
  bank_acct_no: '6222',
  bank_no: '1025',
  bank_branch_name: '青石支行',
  mccCode: 'unknown',
  is_shareholder: '2',
  shareholderName: '王五',
  is_beneficiary: 2,
  shoptypeText: [{ id: 3, name: '粥店' }],
}
/**
 * The nulls count as missing and give way to the blank values, such as `mode` 1. The end date of
 * the ID card has another key here than in the form, and the begin date of the owner stands only
 * in the JSON text.
 */
const stored: StoredRegistration = {
  ...filled,
  ...(empty('mode address_info starttime', null) as object),
  examine_status: 1,
  bank_name: '工商银行',
  shop_address: '湖北省江城市青石区',
  legalCardBeginDate: '2020-01-01',
  legal_card_dead_line: '2040-01-01',
  photos: ['/a.png'],
  pic_list: { '0001': [71], '0011': [72], '0008': [75, 73], '0003': [9] },
  pic_object_list: { '0008': [{ public_path: '/75' }, { public_path: '/73' }] },
  chinaums_data: JSON.stringify({ bnfList: [{ ...owner, bnfCertBeginDate: '2010-01-01' }] }),
}

test('a stored registration goes back whole, in the fields of each form', () => {
  // The record holds no `bank_acct_type`; the 1 follows from the company type '00'. `shoptype` is
  // joined from the stored categories, and codes without pictures go out as empty lists.
  const further = {
    ...filled,
    ...empty(`shop_logo shop_register_name order_mobile legal_sex legal_occupation legal_email legalmanHomeAddr
      bank_province_id bank_city_id bank_country_id shop_province_id shop_city_id shop_country_id shop_addr_ext
      shareholderCertType shareholderCertno shareholderCertExpire lat lng address_info hygiene_permit`),
    ...{ mode: 1, bank_acct_type: 1, having_fixed_busi_addr: 1, is_save: 0 },
    legal_card_deadline: '2040-01-01',
    shoptype: '3',
    bnfList: [owner],
    pic_list: {
      ...empty(
        '0002 0004 0005 0006 0007 0012 0013 0014 0015 0016 0017 0018 0019 0020 0021 0025 0026 0032 0099',
        [],
      ),
      ...stored.pic_list,
    },
  }
  const form = formOf(stored)
  expect(form.documents['0008']).toEqual([
    { id: 75, url: '/75' },
    { id: 73, url: '/73' },
  ])
  expect(bodyOf('further', form)).toEqual({ info: further })
  expect(bodyOf('current', form, true).info).toEqual({
    ...further,
    ...empty(`shareholderCertBeginDate advertising_words advertising_words_out keywords shield_words broadcast
      broadcast_bz offline_code h5_url miniapp_url aliapp_url preferred_method phone_img`),
    ...{ is_save: 1, isChain: 1, legalCardBeginDate: '2020-01-01', starttime: [], photos: ['/a.png'] },
    bnfList: [{ ...owner, bnfCertBeginDate: '2010-01-01' }],
  })
})

test('a broken record opens as the empty form', () => {
  expect(formOf({ examine_status: 0, chinaums_data: '{no', pic_list: null })).toEqual(blankForm())
})

// The owners come from the JSON text or else from the record, whichever list is first to hold an
// entry. If both are empty, type '02' gets none and the others one blank entry.
test.each<[object, object]>([
  [{ reg_mer_type: '02' }, { bnfList: [] }],
  [{ reg_mer_type: '02', bnfList: null, chinaums_data: '{}' }, { bnfList: [] }],
  [{ reg_mer_type: '01' }, { bnfList: [{ bnfName: '' }] }],
  [{ reg_mer_type: '00', bnfList: [], chinaums_data: '{"bnfList":[]}' }, { bnfList: [{ bnfName: '' }] }],
  [{ starttime: '08:00~22:00' }, { starttime: ['08:00~22:00'] }],
  [{ starttime: '' }, { starttime: [] }],
])('a stored %j goes out with %j', (record, sent) => {
  expect(bodyOf('current', formOf({ examine_status: 2, ...record })).info).toMatchObject(sent)
})

test('another merchant type empties what belongs to the former one, but keeps its pictures', () => {
  const form = formOf(stored)
  changeType(form, '02')
  expect(form).toMatchObject({ bank_acct_type: 0, shareholderName: '', bnfList: [] })
  // Occupation 0 is a real choice, so it must be emptied just like sex 1 when '02' is left.
  Object.assign(form, { legal_sex: 1, legal_occupation: 0 })
  changeType(form, '00')
  expect(form).toMatchObject({
    bank_acct_type: 1,
    legal_sex: '',
    legal_occupation: '',
    bnfList: [{ bnfName: '' }],
  })
  expect(form.documents).toEqual(formOf(stored).documents)
})

/**
 * The third entry is the message of the further form where it differs. Without a begin date the
 * current form stops there, while the further one goes on to `bank_no`; the branch name is still
 * set, so the search hint stays silent.
 */
const micro = { reg_mer_type: '02', shop_lic: '' }
test.each<[Partial<RegistrationForm>, string | undefined, string?]>([
  [blankForm(), '请输入姓名'],
  [{ legalCardBeginDate: '', bank_no: '' }, '请输入法人证件开始日期', '请输入开户行行号'],
  [{ shop_lic: '' }, '请输入营业执照号'],
  [{ ...micro, legal_sex: '0', legal_occupation: 1 }, '请选择法人性别'],
  [{ ...micro, legal_sex: 2 }, '请选择法人职业'],
  [{ ...micro, legal_sex: 2, legal_occupation: 0 }, undefined],
])('case %#', (changes, current, further = current) => {
  const form = { ...formOf(stored), ...changes }
  expect(firstError(checksOf('current', form))).toBe(current)
  expect(firstError(checksOf('further', form))).toBe(further)
})

/**
 * Fresh stores stand for another login, while the drafts in the storage remain.
 */
function actAs(uid: number, shopId: unknown) {
  setActivePinia(createPinia())
  useSystem().loginInfo = { uid }
  useActivity().setShopId(shopId as number)
}

test('a draft comes back whole, and only for its own form, member and shop', () => {
  const form = formOf(stored)
  actAs(1, 1001)
  saveDraft('current', form, [])
  expect(readDraft('further')).toBeUndefined()
  saveDraft('further', blankForm(), [])
  removeDraft('further')

  for (const [uid, shopId] of [
    [2, 1001],
    [1, 1002],
    [1, 0],
  ] as const) {
    actAs(uid, shopId)
    expect(readDraft('current')).toBeUndefined()
    // Must do nothing for a stranger: the draft is read again below by its own member.
    removeDraft('current')
  }
  actAs(1, 1001)
  expect(readDraft('current')).toEqual(form)
  removeDraft('current')
  expect(readDraft('current')).toBeUndefined()
})

test('a draft keeps what was changed in it, an account as a whole, and takes the rest as it is stored now', () => {
  const loaded = formOf(stored)
  actAs(1, 1001)
  const reopen = (changes: Partial<RegistrationForm>, now: Partial<RegistrationForm>) => {
    saveDraft('current', { ...loaded, ...changes }, [], loaded)
    return readDraft('current', { ...loaded, ...now })
  }
  const account = { bank_no: '1026', bank_acct_no: '6333' }
  expect(reopen({ legal_name: '李四' }, account)).toEqual({ ...loaded, ...account, legal_name: '李四' })
  // One changed account field keeps the whole account of the draft: `bank_no` stays '1025'
  // although the record now says '1026'.
  expect(reopen({ bank_acct_no: '6444' }, account)).toEqual({ ...loaded, bank_acct_no: '6444' })
  removeDraft('current')
})

// Without a shop number only the member is compared, so the draft still opens once the shop 1007
// exists, but not for member 2.
test.each([null, undefined, 0, '0'])("a draft made with the shop %j stays its member's", (noShop) => {
  const form = formOf(stored)
  actAs(1, noShop)
  saveDraft('current', form, [])
  actAs(2, noShop)
  expect(readDraft('current')).toBeUndefined()
  for (const shopId of [null, undefined, 0, 1007]) {
    actAs(1, shopId)
    expect(readDraft('current')).toEqual(form)
  }
  removeDraft('current')
  expect(readDraft('current')).toBeUndefined()
})
