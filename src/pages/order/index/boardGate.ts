import { type Ref, watch } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { $TabBar } from '@/common/lib/tabBar'
import { $toast } from '@/common/page'
import { MY_CENTRE } from '@/common/paths'
import { isOwner } from '@/features/account/owner'
import { dismissDialogs } from '@/platform/dialog'
import { reLaunch, topPage } from '@/platform/navigation'
import { usePage } from '@/platform/page'

/**
 * The app starts on the board, without a tap on its tab that would ask for the rights. So the board itself asks once,
 * beside its orders, and leads a clerk away who may not work there.
 */
export function useBoardGate(member: Ref<Partial<UserInfo>>) {
  const page = usePage()
  const stop = watch(member, async (shown) => {
    const reason = isOwner(shown) ? undefined : await $TabBar.refusal(shown)
    // An order that a notification has opened covers the board: ask again when that is closed.
    if (topPage() !== page) return
    stop()
    if (!reason) return
    dismissDialogs()
    reLaunch(MY_CENTRE)
    $toast(reason)
  })
}
