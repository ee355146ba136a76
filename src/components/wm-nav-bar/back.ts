import { getCurrentPages, navigateBack, reLaunch } from '@/platform/navigation'
import { SIGN_IN } from '@/store/gate'
import { useSystem } from '@/store/system'

const MANAGEMENT = '/pages/index/index'
/** Behind them a signed-out user would only meet the sign-in page again. */
const guardedTabs = [MANAGEMENT, '/pages/ucenter/index/index']

export const BackHome = () => reLaunch(MANAGEMENT)

/** One page back; from the sign-in page over the page that asked for the sign-in as well. */
export function BackPage() {
  const [top, below] = getCurrentPages()
    .map(({ route }) => `/${route}`)
    .reverse()
  if (useSystem().hasLogin || top !== SIGN_IN) navigateBack()
  else if (below && guardedTabs.includes(below)) BackHome()
  else navigateBack(2)
}
