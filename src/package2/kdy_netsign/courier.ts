/*
 * Supplies the courier's part of an onboarding application: reading it, turning it into a form,
 * checking the form and sending it. `blank` sets which fields a form has, and `refill` lays a
 * stored record over a fresh one. Documents stay whole records in the form and are reduced to
 * their ids only on sending.
 */
import type { CourierApplication } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { type ApplicationRules, stageOf } from '@/features/onboarding/application'
import { documentsOf, ID_CARD, idCardChecks, idsOf } from '@/features/onboarding/documents'
import { emptyTexts, fieldsOf, mobileChecks } from '@/features/onboarding/fields'

/**
 * A function, so that each form starts from its own object.
 */
const blank = () => ({
  ...emptyTexts('courier_name', 'phone', 'address', 'range', 'branch_name', 'express'),
  id_card: documentsOf(ID_CARD),
})

/** `id` and `uid` come with a stored application, `lat` and `lng` with a newly chosen address. */
type CourierForm = ReturnType<typeof blank> & Partial<Record<'id' | 'uid' | 'lat' | 'lng', Id>>

export const courierRules: ApplicationRules<CourierApplication, CourierForm> = {
  read: async () => (await storeApi.courierInfo()).data,
  stage: stageOf,
  blank,
  // `id` and `uid` are copied by hand because `blank` lacks them. The stored position and review
  // status are left behind.
  refill: (stored) => ({
    ...fieldsOf(blank(), stored),
    id: stored.id,
    uid: stored.uid,
    id_card: documentsOf(ID_CARD, stored.id_card),
  }),
  checks: (form) => [
    [!form.courier_name, '请输入快递员名称'],
    ...mobileChecks(form.phone, '快递员手机号'),
    [!form.range, '请输入服务范围'],
    [!form.branch_name, '请输入网点名称'],
    [!form.address, '请填写正确地址'],
    [!form.express, '请输入主营快递'],
    ...idCardChecks(form.id_card),
  ],
  send: (form) => storeApi.courierRigester({ ...form, id_card: idsOf(form.id_card) }),
}
