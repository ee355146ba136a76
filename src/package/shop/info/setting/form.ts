/*
 * Prepares a shop record for editing, checks it and builds the body that saves it. `readForm`
 * makes sure the lists are lists, which `checks` and `bodyOf` rely on. The form keeps all other
 * fields of the record, so they travel back untouched.
 */
import type { ShopInfo } from '@/common/api/records/shop'
import type { Check } from '@/common/checks'
import { isSet, listOf, sameCode } from '@/common/values'
import { FEE_GROUPS, filledFees } from '@/features/shop/record'

export const readForm = (shop: ShopInfo) => ({
  ...shop,
  notice_info_imgs: listOf(shop.notice_info_imgs),
  labels: listOf(shop.labels),
  per_person: shop.per_person || ['', ''],
})

export type ShopForm = ReturnType<typeof readForm>

const feeChecks = (form: ShopForm) =>
  FEE_GROUPS.flatMap((group): Check[] => {
    // None filled passes both checks, as `every` is true for an empty list. One or two fail the
    // first check, and a full group with '-1' fails the second.
    const filled = filledFees(form, group)
    return [
      [filled.length === 1 || filled.length === 2, `${group.name} 配置必须填完整或全部留空`],
      [!filled.every((value) => Number(value) >= 0), `${group.name} 配置必须为不小于0的数字`],
    ]
  })

/**
 * Each entry pairs a failure condition with its message, and the order decides which message comes
 * first.
 */
export const checks = (form: ShopForm): Check[] => [
  [!isSet(form.shopname), '请输入店铺名称'],
  [!isSet(form.shopaddress), '请输入店铺地址'],
  [!isSet(form.shopphone), '请输入订餐电话'],
  [!isSet(form.per_person[0]) || !isSet(form.per_person[1]), '请输入消费区间'],
  ...feeChecks(form),
]

const NO_PERIOD = '0~0'

/** The whole record goes back, also the fields that the app does not know. */
export const bodyOf = (form: ShopForm) => ({
  ...form,
  dine_rate: form.tomorrow_dine_rate,
  takeaway_rate: form.tomorrow_takeaway_rate,
  group_rate: form.tomorrow_group_rate,
  activity_time1: form.activity_time1 || NO_PERIOD,
  activity_time2: form.activity_time2 || NO_PERIOD,
  notice_info_imgs: form.notice_info_imgs.join(','),
  labels: form.labels
    .filter(({ status }) => sameCode(status, 1))
    .map(({ id }) => id)
    .join(','),
})

/**
 * `keepMealTime` turns '55' into '40' and '0' into '1'. Empty text skips the clamp, which would
 * otherwise make it '1'.
 */
const LONGEST_MEAL_TIME = 40

/** Keeps the typed digits between 1 and 40 minutes. */
export const keepMealTime = (digits: string) =>
  digits && String(Math.min(Math.max(Number(digits), 1), LONGEST_MEAL_TIME))

/**
 * '007' becomes '7', and '0' becomes empty.
 */
export const dropLeadingZeros = (digits: string) => digits.replace(/^0+/, '')
