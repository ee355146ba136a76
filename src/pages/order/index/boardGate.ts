import { type Ref, watch } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { $TabBar } from '@/common/lib/tabBar'
import { $toast } from '@/common/page'
import { MY_CENTRE } from '@/common/paths'
import { sameCode } from '@/common/values'
import { dismissDialogs } from '@/platform/dialog'
import { reLaunch, topPage } from '@/platform/navigation'
import { usePage } from '@/platform/page'

const OWNER = 2

/**
 * The app starts on the board, without a tap on its tab that would ask for the rights. So the board itself asks once,
 * beside its orders, and leads a clerk away who may not work there.
 */
export function useBoardGate(member: Ref<Partial<UserInfo>>) {
  const page = usePage()
  const stop = watch(member, async ({ is_clerk }) => {
    const reason = sameCode(is_clerk, OWNER) ? undefined : await $TabBar.refusal(member.value)
    // An order that a notification has opened covers the board: ask again when that is closed.
    if (topPage() !== page) return
    stop()
    if (!reason) return
    dismissDialogs()
    reLaunch(MY_CENTRE)
    $toast(reason)
  })
}
