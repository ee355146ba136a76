/*
 * Mounts the suggestion row by itself, then inside the form sections that use it, and expects that
 * typed text does not count as a choice. The first test runs on fake time and lets a newer answer
 * overtake an older one. The second shares two reactive forms between its cases: a case starts
 * without an error, types into the row, reads the first check message and puts the old values
 * back.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { type Component, reactive, shallowRef } from 'vue'
import { firstError } from '@/common/checks'
import * as registration from '../registration/form'
import ShopSection from '../registration/ShopSection.vue'
import * as shop from '../shop/form'
import BranchByBank from './BranchByBank.vue'
import BranchByRegion from './BranchByRegion.vue'
import SuggestRow from './SuggestRow.vue'

// The fields read their choices when they are mounted.
vi.mock('@/platform/request', () => ({ request: () => Promise.reject(new Error('offline')) }))

test('drops a late answer, and closes the suggestions when it is left', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  // The search for 慢 takes 1000 ms and any other 10 ms, so the later search is answered first.
  const search = (text: string) =>
    new Promise<string[]>((resolve) => setTimeout(resolve, text === '慢' ? 1000 : 10, [`${text}支行`]))
  const row = mount(SuggestRow, {
    props: {
      ...{ label: '开户行', placeholder: '', text: '青石支行', delay: 200, search, textOf: String },
      onType: (text: string) => row.setProps({ text }),
    },
  })
  const field = row.get('input')
  // 300 ms outlast the delay of 200: 慢 is searched at 200 and due at 1200, 快 is searched at 500
  // and due at 510. The 1000 ms after the loop bring in the outdated answer.
  for (const text of ['慢', '快']) {
    await field.setValue(text)
    await vi.advanceTimersByTimeAsync(300)
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(row.get('[role=listbox]').text()).toBe('快支行')

  await field.trigger('blur')
  await vi.advanceTimersByTimeAsync(400)
  expect(row.find('[role=listbox]').exists()).toBe(false)
  expect(row.emitted('choose')).toBeUndefined()
})

/**
 * Has to satisfy the checks of all three forms, or an error would show before anything is typed.
 */
const filled = {
  ...{
    realName: '周敏',
    phone: '15500000001',
    shopname: '周记',
    address: '柳巷',
    shoptype: '3',
    shoplogo: '/a',
  },
  ...{ legal_name: '周敏', legal_mobile: '15500000001', legal_idcard_no: '4201', shop_lic: 'L1' },
  ...{ legal_card_deadline: '2040-01-01', shop_name: '周记', bank_acct_name: '周敏', bank_acct_no: '6222' },
  ...{ mccCode: '5812', bank_no: '1025', bank_branch_name: '青石支行', branchText: '青石支行' },
  documents: { '0001': [{ id: 1, url: '/a' }], '0011': [{ id: 2, url: '/b' }] },
}
const shopForm = reactive({ ...shop.blankForm('1'), ...filled })
const registrationForm = reactive({ ...registration.blankForm(), ...filled })
const checksOf = {
  merchant: () => shop.checksOf('merchant', shopForm),
  station: () => shop.checksOf('station', shopForm),
  registration: () => registration.checksOf('further', registrationForm),
}
const industries = { entries: shallowRef([]), get: () => Promise.resolve([]) }

test.each<[keyof typeof checksOf, string, Component, object, string]>([
  ['merchant', '开户行', BranchByRegion, { label: '开户行', placeholder: '' }, '请从搜索结果中选择开户行'],
  ['station', '开户行', BranchByBank, {}, '请从搜索结果中选择开户行'],
  ['registration', '开户行', BranchByBank, {}, '请从搜索结果中选择开户行'],
  ['registration', '行业类别编码', ShopSection, { industries }, '请选择行业类别'],
])(
  'the %s form refuses a text in %s that was typed and not chosen',
  async (kind, label, section, props, message) => {
    const modelValue = kind === 'registration' ? registrationForm : shopForm
    // The cases share the forms and typing empties `bank_no` or `mccCode`, so the former values
    // are kept for the end.
    const before = { ...modelValue }
    expect(firstError(checksOf[kind]())).toBeUndefined()
    const fields = mount(section, { props: { ...props, modelValue } })
    const row = fields.findAllComponents(SuggestRow).find((one) => one.text().includes(label))!
    await row.get('input').setValue('临江')
    expect(firstError(checksOf[kind]())).toBe(message)
    expect(row.get('input').element.value).toBe('临江')
    Object.assign(modelValue, before)
  },
)
