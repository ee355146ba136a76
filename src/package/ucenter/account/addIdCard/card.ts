import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { Bank, Branch } from '@/common/api/records/bank'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'

export interface CardForm {
  name: string
  cardNumber: string
  phone: string
  /** Bank and city serve only to find the branch. */
  bank?: Bank
  areaCode?: Id
  branch?: Branch
  hasAgreed: boolean
}

export const cardChecks = (form: CardForm): Check[] => [
  [!form.name.trim(), '请输入持卡人'],
  [!form.cardNumber, '请输入卡号'],
  [!form.bank, '请选择银行'],
  [!form.branch, '请选择开户行'],
  [!form.phone, '请输入手机号'],
  [!/^1[3-9]\d{9}$/.test(form.phone), '请输入正确的手机号'],
  [!form.hasAgreed, '请阅读用户协议并同意'],
]

/** The backend's `bank_name` and `bank_code` are those of the branch. */
export const cardRecord = ({ name, cardNumber, branch, phone }: CardForm) => ({
  name,
  cardNumber,
  bank_name: branch?.branch_name,
  bank_code: branch?.branch_code,
  phone,
})

/** Carries the card from the form to the SMS check in memory, so that its data never stay on the phone. */
export const useCardDraft = defineStore('cardDraft', () => ({
  idCardInfo: shallowRef<ReturnType<typeof cardRecord>>(),
}))
