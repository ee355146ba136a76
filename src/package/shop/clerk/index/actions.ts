/*
 * Ties each button of a staff row to its effect: a backend call, a page, or a popup. The backend
 * calls go through `useAction`, set up once for each button when the record is built, and are
 * given the host's `reload` to renew the list. The popup and the account form call `reload`
 * themselves, and only after a truthy result.
 */
import { clerkApi, type ClerkRow } from '@/common/api/clerk'
import type { Id } from '@/common/lib/http'
import { $navTo } from '@/common/page'
import { useAction } from '@/common/use/action'
import { readFirst } from '@/common/use/perform'
import { openPopup } from '@/platform/popup'
import { currentShopId } from '@/store/activity'
import HandOverPopup from './parts/HandOverPopup.vue'
import { RELATION, type StaffAction } from './rows'
import { openSubAccountForm } from './subAccount'

interface Host {
  /** 0 clerks, 1 sub-accounts. */
  type: number
  /**
   * A getter, so the shop is looked up at the time of the tap and not when the actions are set up.
   */
  shopId: () => Id
  reload: () => unknown
}

/** What the buttons of a row do. */
export function useStaffActions({
  type,
  shopId,
  reload,
}: Host): Record<StaffAction, (row: ClerkRow) => unknown> {
  // Answers a request by sending the status the member shall have next: accepting sends 2,
  // refusing to let someone join 5, refusing to let someone leave 6.
  const decide = (apply_status: number) =>
    useAction(({ uid }: ClerkRow) => clerkApi.shopkeeper({ uid, shop_id: shopId(), apply_status }), {
      perRow: true,
      renew: reload,
    }).run

  // 1 turns service on and 2 turns it off, the same codes by which `is_stop_service` picks the
  // button in the row.
  const setService = (operation: 1 | 2) =>
    useAction(({ uid }: ClerkRow) => clerkApi.clerkStopService({ uid, operation }), {
      perRow: true,
      renew: reload,
    }).run

  // The data is read before the popup opens, so a failed read rejects here and no popup appears.
  async function handOver({ uid }: ClerkRow) {
    const { data } = await readFirst(clerkApi.shopScanClerk({ uid, shopid: currentShopId() }))
    if (await openPopup(HandOverPopup, { uid, shopId: shopId(), handOver: data })) reload()
  }

  return {
    accept: decide(RELATION.clerk),
    refuseJoin: decide(RELATION.joinRefused),
    refuseLeave: decide(RELATION.leaveRefused),
    stop: setService(2),
    resume: setService(1),
    report: ({ uid }) => $navTo('/package2/report/index/index', { clerkid: uid }),
    rights: ({ uid }) => $navTo('/package/shop/clerk/authority/index', { id: uid, type }),
    dismiss: useAction(({ uid }: ClerkRow) => clerkApi.expelledClerk(uid), {
      ask: '确定开除该店员？',
      toast: '开除申请已提交',
      perRow: true,
      renew: reload,
    }).run,
    handOver,
    edit: async (row) => (await openSubAccountForm(row)) && reload(),
    remove: useAction(({ uid }: ClerkRow) => clerkApi.accountDel(uid), {
      toast: true,
      perRow: true,
      renew: reload,
    }).run,
  }
}
