import { type Ref, watch } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { ignoreFailure } from '@/common/failure'
import { $TabBar } from '@/common/lib/tabBar'
import { $toast } from '@/common/page'
import { MY_CENTRE } from '@/common/paths'
import { sameCode } from '@/common/values'
import { wait } from '@/platform/clock'
import { dismissDialogs } from '@/platform/dialog'
import { reLaunch, topPage } from '@/platform/navigation'
import { cancelPendingToast, hideToast } from '@/platform/notice'
import { usePage } from '@/platform/page'

const OWNER = 2
/** Milliseconds. Whoever has worked on the board for so long is not interrupted. */
const PATIENCE = 3000

/** The user has not asked for this, so a failed request is not shown. */
function hideFailure(reason: unknown) {
  ignoreFailure(reason)
  cancelPendingToast()
  hideToast()
}

/**
 * The app starts on the board, without a tap on its tab that would ask for the rights. So the board itself asks once,
 * beside its orders, and leads a clerk away who may not work there.
 */
export function useBoardGate(member: Ref<Partial<UserInfo>>) {
  const page = usePage()
  const stop = watch(member, async (record) => {
    if (sameCode(record.is_clerk, OWNER)) return stop()
    const reason = await Promise.race([$TabBar.refusal(record).catch(hideFailure), wait(PATIENCE)])
    // An order that a notification has opened covers the board: ask again when that is closed.
    if (topPage() !== page) return
    stop()
    if (!reason) return
    dismissDialogs()
    reLaunch(MY_CENTRE)
    $toast(reason)
  })
}
