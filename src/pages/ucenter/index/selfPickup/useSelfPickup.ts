// @unocss-include
import { reactive, type Ref } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import { perform } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { lazyPopup } from '@/platform/popup'
import { pickupFormOf, sortingFormOf } from './forms'

const openChoice = lazyPopup(() => import('./SelfPickup.vue'))
const openPickupSheet = lazyPopup(() => import('./PickupSheet.vue'))
const openSortingSheet = lazyPopup(() => import('./SortingSheet.vue'))

/**
 * The state goes through `Number` first because the string '0' would otherwise count as true.
 */
const hasApplied = (state: number) => Boolean(Number(state))

/** A station applies as a pickup or sorting point. What is typed outlives the popups, but not the calling page. */
export function useSelfPickup(info: Ref<UserInfo>, onSaved: () => unknown) {
  // Both forms are created once per call of `useSelfPickup`. Later openings assign into these
  // objects instead of replacing them, so the sheets keep working on the same reactive state.
  const pickup = reactive(pickupFormOf())
  const sorting = reactive(sortingFormOf())

  async function openPickup(isChange: boolean) {
    // If the request rejects, the function ends here, with the form unchanged and no sheet opened.
    const stored = pickupFormOf((await perform(() => uCenterApi.pickupInfo())).data)
    // Before the first application the backend only proposes a range.
    Object.assign(
      pickup,
      hasApplied(info.value.is_pickup) ? stored : { delivery_range: stored.delivery_range },
    )
    return openPickupSheet({ modelValue: pickup, isChange })
  }

  async function openSorting(isChange: boolean) {
    // Nothing is requested before the first application.
    const form = hasApplied(info.value.is_sorting)
      ? sortingFormOf((await perform(() => uCenterApi.sortingInfo())).data)
      : { ...sortingFormOf(), isOn: sorting.isOn }
    // `Object.assign` returns `sorting` itself, so the sheet gets the shared form and not a copy.
    return openSortingSheet({ modelValue: Object.assign(sorting, form), isChange })
  }

  // The member's state is read at each opening, so the tiles follow changes in `info`.
  return async () => {
    const { is_pickup, is_sorting } = info.value
    const tiles = [
      {
        name: '自提点',
        icon: 'i-ri-store-2-fill text-brand',
        isOne: sameCode(is_pickup, 1),
        open: openPickup,
      },
      {
        name: '分拣点',
        icon: 'i-ri-archive-stack-fill text-info',
        isOne: sameCode(is_sorting, 1),
        open: openSorting,
      },
    ]
    // The tiles carry their own `open` functions into the popup; `onSaved` runs only if the popup
    // resolves to something truthy.
    if (await openChoice({ tiles })) onSaved()
  }
}
