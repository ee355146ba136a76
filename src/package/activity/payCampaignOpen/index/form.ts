/*
 * Maps a pay-the-bill offer to a schedule and a rate, and back. The fixed values in the body
 * replace whatever rule, cap or threshold was stored.
 */
import type { PayCampaign, Stored } from '@/common/api/records/promotions'
import type { Id } from '@/common/lib/http'
import { readSchedule, scheduleBody } from '@/features/promotions/terms'

export const readForm = (stored: Stored<PayCampaign>) => ({
  ...readSchedule(stored),
  rate: stored?.controlcontent ?? '',
})

/** Always a rate, without threshold or cap. */
export const bodyOf = (form: ReturnType<typeof readForm>, shopid: Id) => ({
  shopid,
  ...scheduleBody(form),
  price_calculation: 1,
  best_offer: 0,
  limitcontent: 0,
  controlcontent: form.rate,
})
