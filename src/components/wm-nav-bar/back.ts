import { MANAGEMENT, MY_CENTRE, SIGN_IN } from '@/common/paths'
import { getCurrentPages, navigateBack, reLaunch } from '@/platform/navigation'
import { useSystem } from '@/store/system'

/** Behind them a signed-out user would only meet the sign-in page again. */
const guardedTabs = [MANAGEMENT, MY_CENTRE]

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
