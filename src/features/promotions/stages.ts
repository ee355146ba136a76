/*
 * Turns a stored staged promotion into form state, checks that form and builds the request body
 * from it. Dates, weekly times and the agreement are handled by `terms`; only the list of stages
 * is added here.
 */
import type { StagedPromotion, Stored } from '@/common/api/records/promotions'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { isSet } from '@/common/values'
import { agreementCheck, readSchedule, scheduleBody } from './terms'

export const emptyStage = () => ({ full: '', reduction: '' })

/**
 * A missing or empty stored list gives one blank stage, so the form starts with a row to fill in.
 */
export const readForm = (stored: Stored<StagedPromotion>) => ({
  ...readSchedule(stored),
  stage: stored?.stage?.length ? stored.stage : [emptyStage()],
})

type Form = ReturnType<typeof readForm>

export const checks = (form: Form): Check[] => [
  ...form.stage.flatMap(({ full, reduction }): Check[] => [
    [!isSet(full), '请输入阶段满值'],
    [!isSet(reduction), '请输入阶段减值'],
  ]),
  agreementCheck(form),
]

export const bodyOf = (form: Form, shopid: Id) => ({ shopid, ...scheduleBody(form), stage: form.stage })
