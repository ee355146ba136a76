import type { App } from 'vue'
import { announceEnvironment, services } from '@/common/config'
import { isFailure } from '@/common/failure'
import { $WS } from '@/common/lib/webSocket'
import { Log } from '@/common/log'
import { MY_CENTRE, ORDERS, SIGN_IN, UPGRADE } from '@/common/paths'
import { initVersionCheck } from '@/common/versionCheck'
import { mergeDoubleTaps } from '@/platform/doubleTaps'
import { followHistory, startAddress, type Visit } from '@/platform/history'
import { setLaunchOptions } from '@/platform/launch'
import { providePlaces } from '@/platform/maps'
import { asPagePath, navigateTo, reLaunch, routeOf, setForeground, setupPages } from '@/platform/navigation'
import { showToast } from '@/platform/notice'
import type { Page } from '@/platform/page'
import { connectPush } from '@/platform/push'
import { unlockSound } from '@/platform/sound'
import { provideServices } from '@/platform/services'
import { removeStorage, whenStorageFull } from '@/platform/storage'
import { routes } from '@/routes'
import { type PushPayload, useSystem } from '@/store/system'
import { isFailedFile, watchFiles } from './outdated'
import { loadPageFile } from './pages'
import { receivePush } from './push'
import { handleLogin, watchOtherTabs } from './restore'
import { speechToken } from './speech'

/** The landing page of shared shop links. It needs no sign-in. */
const SHARED_SHOP = 'pages/Search/Search'

const open = ({ route, query, openedByApp }: Visit) =>
  (routeOf(route)?.isTabBar ? reLaunch : navigateTo)(asPagePath(route), query, { openedByApp })

/** The back key on the last open page: tabs and the sign-in page stay, any other page leads to my centre. */
function onRootBack({ route, failed }: Page) {
  // A launch from a shared link skips restoring the sign-in, so do that now.
  if (route === SHARED_SHOP) void handleLogin()
  // A tab whose file did not arrive has no tab bar to leave it by.
  else if (failed.value && routeOf(route)?.isTabBar) reLaunch(ORDERS)
  else if (!routeOf(route)?.isTabBar && `/${route}` !== SIGN_IN) reLaunch(MY_CENTRE)
}

/** Whether the page in the launch address may open on top of the start page. */
function mayFollow(route: string, isSignedIn: boolean) {
  if ([SIGN_IN, UPGRADE].includes(`/${route}`)) return false
  // Sign-in pages survive a reload: the phone may discard the page while the user reads the SMS code.
  if (!isSignedIn) return /(^|\/)oauth\//.test(route)
  // The sign-in is stored before the shop is chosen, so the address can still be that of its form.
  if (route.includes('oauth/login/mobile/')) return false
  return !routeOf(route)?.isTabBar || Number(useSystem().loginInfo.is_pass) === 1
}

/** Opens the page of a deep link, and stores the link so that the page can read it. */
function handleCheckArguments(address: string) {
  useSystem().setScheme(address)
  reLaunch(asPagePath(address.replace(/^(web\+)?hepanpum:\/\//, '')), {}, { openedByApp: false })
}

async function onLaunch() {
  const address = startAddress()
  const link = new URLSearchParams(location.search).get('scheme')
  setLaunchOptions(address)
  removeStorage('adminLogin')
  hearPushes()

  if (address.route === SHARED_SHOP) return open(address)
  // Taking over the sign-in opens the first tab; the page in the launch address then opens on top of it.
  const isSignedIn = await handleLogin()
  if (mayFollow(address.route, isSignedIn)) open(address)
  if (link) handleCheckArguments(link)
}

const hearPushes = () => connectPush(services.push, (payload) => receivePush(payload as PushPayload))

function renewConnections() {
  $WS.renew()
  hearPushes()
}

/** Reconnects when silent: after sleep or a router timeout, a dead connection still looks open. */
const checkConnections = () => $WS.isSilent && renewConnections()

function onShow() {
  void initVersionCheck()
  checkConnections()
  setTimeout(() => $WS.connectSocket(), 2000)
}

function watchForeground() {
  document.addEventListener('visibilitychange', () => {
    const isVisible = document.visibilityState === 'visible'
    setForeground(isVisible)
    if (isVisible) onShow()
  })
  window.addEventListener('online', renewConnections)
  setInterval(checkConnections, 30_000)
}

function watchErrors(app: App) {
  // Ignore failed requests (already shown) and cancelled dialogs, so that callers need not catch them.
  const report = (error: unknown) => {
    if (isFailure(error)) return
    console.error(error)
    Log.Error('app error', error)
    if (!isFailedFile(error)) showToast({ title: '出错了，请稍后重试', duration: 2000 })
  }
  app.config.errorHandler = report
  window.addEventListener('unhandledrejection', (event) => {
    event.preventDefault()
    report(event.reason)
  })
}

export function start(app: App) {
  watchErrors(app)
  watchFiles()
  mergeDoubleTaps()
  announceEnvironment()
  Log.start()
  whenStorageFull(() => showToast({ title: '手机存储空间不足，部分设置仅本次有效', duration: 2000 }))
  unlockSound()
  if (services.simulate) provideServices(() => import('@/platform/simulation'))
  providePlaces(async (text, start) => (await import('@/common/lib/places')).findPlaces(text, start))
  void speechToken()
  $WS.connectSocket()
  setupPages({ routes, load: loadPageFile, onRootBack })
  void onLaunch()
  followHistory()
  watchForeground()
  watchOtherTabs()
  onShow()
}
