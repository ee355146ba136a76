import { showToast } from './notice'

/** Services of other apps on the phone and of its carrier. A plain browser has none of them. */
export interface OutsideServices {
  /** Asks the user to authorise the app at the provider; rejects if they decline. */
  authorize: (provider: Provider) => Promise<Authorization>
  signOut: (provider: Provider) => Promise<void>
  oneClickLogin: OneClickLogin
  phoneNumber: () => Promise<SealedPhone>
  openMiniProgram: (target: MiniProgram) => Promise<void>
  /** Lets the user confirm in WeChat that a payout has been received. */
  confirmTransfer: (transfer: Transfer) => Promise<void>
  /** Sends a link to a chat; `page` is the card that the page on top offers for it. */
  share: (card: SharedCard, page?: PageCard) => Promise<void>
  /** The receipt printer's plugin: sends marked-up text to a printer in the local network. */
  printTicket: (address: string, port: number, ticket: string) => Promise<void>
}

type Provider = 'weixin' | 'alipay'

/** The code is for signing in, the rest for binding the account to a signed-in member. */
interface Authorization {
  code: string
  openid: string
  unionid: string
  access_token: string
  refresh_token: string
}

/** An encrypted phone number that only the backend can decrypt. */
interface SealedPhone {
  iv: string
  encryptedData: string
}

interface Transfer {
  mchId: string
  appId: string
  package: string
}

interface MiniProgram {
  appId: string
  path: string
  extraData?: object
}

/** A card for a chat: a link, or a page of a mini-program with the link for those who cannot open it. */
export interface SharedCard {
  title?: string
  link: string
  imageUrl?: string
  miniProgram?: MiniProgram
}

/** A page of the app as a card in a chat. */
export interface PageCard {
  title: string
  /** Begins with a slash; its query is encoded. */
  path: string
  imageUrl?: string
}

interface Outcome {
  success: boolean
}

/** Confirms the number of the phone's SIM card through the carrier. */
export interface OneClickLogin {
  shouldQuickLogin: () => Promise<Outcome>
  registerWithBusinessID: (businessId: string, timeout: number) => Promise<Outcome>
  setCustomView: (view: object, onEvent: (event: ScreenEvent) => void) => void
  getPhoneNumberCompletion: () => Promise<Outcome & { token?: string; msg?: string }>
  cucmctAuthorizeLoginCompletion: () => Promise<Outcome & { accessToken?: string; cancel?: boolean }>
  closeAuthController: () => void
}

/** iOS reports the action, Android the control or the state of the screen. */
export interface ScreenEvent {
  action?: string
  checked?: boolean
  viewId?: string
  lifecycle?: string
}

/** What all of these operations reject with. */
export interface ServiceFailure {
  errMsg: string
}

/** WeChat shows the app inside a mini-program of its own. */
export const isInMiniProgram = /miniProgram/i.test(navigator.userAgent)

let load: (() => Promise<OutsideServices>) | undefined

/** Registers the implementation of the services. It is loaded on first use. */
export function provideServices(loader: () => Promise<OutsideServices>) {
  load = loader
}

async function need(name: string) {
  if (load) return load()
  const failure: ServiceFailure = { errMsg: `当前环境不支持${name}` }
  // Show this after the rejection, so that it replaces the caller's generic message.
  setTimeout(() => showToast({ title: failure.errMsg, duration: 2000 }), 60)
  throw failure
}

export const authorize = async (provider: Provider) =>
  (await need(provider === 'weixin' ? '微信授权' : '支付宝授权')).authorize(provider)

/** Where there is no such service there is nothing to sign out of. */
export const signOutOfWeixin = async () => (await load?.())?.signOut('weixin')

export const oneClickLogin = async () => (await need('一键登录')).oneClickLogin

/** The user's phone number from WeChat; rejects if they decline. */
export const phoneNumber = async () => (await need('获取手机号')).phoneNumber()

export const openMiniProgram = async (target: MiniProgram) =>
  (await need('打开小程序')).openMiniProgram(target)

export const confirmTransfer = async (transfer: Transfer) =>
  (await need('微信收款确认')).confirmTransfer(transfer)

/** Rejects with a `ServiceFailure` when the printer fails, and with an `Error` where there is no plugin. */
export const printTicket: OutsideServices['printTicket'] = async (...job) => {
  if (!load) throw new Error('当前环境不支持局域网打印')
  return (await load()).printTicket(...job)
}

/** Phones let a browser hand a link to any app, chats among them. */
export async function sendToChat(card: SharedCard, page?: PageCard) {
  if (load || !('share' in navigator)) return (await need('分享')).share(card, page)
  return navigator.share({ title: card.title, url: card.link }).catch((error: Error) => {
    const failure: ServiceFailure = { errMsg: error.message }
    throw failure
  })
}
