import { makePhoneCall } from '@/platform/phone'
import { openPopup } from '@/platform/popup'
import MultiPhone from './MultiPhone.vue'

/** Calls the buyer. If the pickup contact has another number, the user chooses between the two. */
export function callCustomer(phones: { userphone: string; pickupPhone: string; pickupName?: string }) {
  const { userphone, pickupPhone } = phones
  if (userphone && pickupPhone && userphone !== pickupPhone) return openPopup(MultiPhone, phones)
  return makePhoneCall(userphone || pickupPhone)
}
