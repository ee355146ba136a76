/*
 * Collects the handlers behind the my-centre entries in one object. They share the centre passed
 * in, so a change made by one shows in what the others read. The private-domain choice is handled
 * here, the larger flows in their own modules.
 */
import { readFirst } from '@/common/use/perform'
import { openPopup } from '@/platform/popup'
import { useActivation } from './activation'
import type { Centre } from './centre'
import { useEmployment } from './employment'
import type { Actions } from './entries'
import { settleInMenu } from './menus'
import MenuPopup from './parts/MenuPopup.vue'
import PrivateDomainPopup from './parts/PrivateDomainPopup.vue'
import { usePromoter } from './promoter'
import { useSelfPickup } from './selfPickup/useSelfPickup'

export function useActions(centre: Centre): Actions {
  const { info, inviteShow, initData, patchMember, openMemberPage } = centre

  async function privateDomain() {
    // Another phone may have chosen another channel since.
    if (!(await readFirst(initData()))) return
    // A missing or non-numeric status reaches the popup as 0.
    const saved = Number(info.value.private_domain_status) || 0
    const kind = await openPopup(PrivateDomainPopup, { saved })
    // Compared with undefined instead of tested for truth, so that a kind of 0 is taken over too.
    if (kind !== undefined) patchMember({ private_domain_status: kind })
  }

  return {
    ...useEmployment(centre),
    ...usePromoter(centre),
    activate: useActivation(centre),
    // The menu is built at each opening, so its refusals follow the current member record.
    settleIn: () => openPopup(MenuPopup, { menu: settleInMenu(info.value) }),
    enterReferralCode: () => (inviteShow.value = true),
    selfPickup: useSelfPickup(info, initData),
    privateDomain,
    openMemberPage,
  }
}
