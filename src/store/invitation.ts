import { uCenterApi } from '@/common/api/ucenter'
import { wait } from '@/platform/clock'
import { launchOptions } from '@/platform/launch'

const PATIENCE = 5000
/** For how long the page may live on after a reload has ended its requests. */
const UNLOADING = 300

/**
 * Reports the invitation that launched the app; gives nothing if there is none. It can move the member to another shop,
 * so the sign-in waits for it, but not for long, and a refused one must not keep the user out.
 */
export function reportInvitation() {
  const { invitecode } = launchOptions().query
  if (!invitecode) return
  // A refusal and a reload are not told apart. After the reload, the browser would show a page that opened during it.
  const answer = uCenterApi.getShopLobby({ invite: invitecode }).catch(() => wait(UNLOADING))
  return Promise.race([answer, wait(PATIENCE)])
}
