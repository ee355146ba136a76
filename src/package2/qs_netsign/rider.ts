/*
 * Supplies the rules by which a rider's application is read, given a stage, checked and sent.
 */
import type { RiderApplication } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import { copyOf } from '@/common/values'
import type { ApplicationRules, Stage } from '@/features/onboarding/application'
import { emptyTexts, mobileChecks } from '@/features/onboarding/fields'

const stages: Record<string, Stage> = { '-1': 'form', 0: 'waiting', 1: 'approved', 2: 'refused' }

/** The record goes back whole, with its state and whatever else the backend has added. */
export const riderRules: ApplicationRules<RiderApplication, RiderApplication> = {
  // The record is spread last, so its own fields win over the blank texts.
  read: async () => ({
    ...emptyTexts('name', 'phone', 'card_facade', 'card_obverse', 'health_card'),
    ...(await storeApi.riderInfo()).data,
  }),
  // A missing status counts as -1 and opens the form, while one outside the table gives 'unknown'.
  stage: ({ status }) => stages[status ?? -1] ?? 'unknown',
  blank: copyOf,
  refill: copyOf,
  checks: (form) => [
    [!form.name, '请输入骑手名称'],
    ...mobileChecks(form.phone, '骑手手机号'),
    [!form.card_facade, '请上传骑手身份证正面'],
    [!form.card_obverse, '请上传骑手身份证背面'],
    [!form.health_card, '请上传健康证'],
  ],
  send: (form) => storeApi.registeredRider(form),
}
