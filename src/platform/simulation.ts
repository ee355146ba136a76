/*
 * Answers service calls from what the user picks on screen. Sign-ins go through `chooseAccount`,
 * yes-or-no questions through `confirm`, and sharing and printing through popups that are loaded
 * when needed. A refusal surfaces as a thrown `ServiceFailure`, except in one-click login, which
 * reports it in its result.
 */
import { showActionSheet, showModal } from './dialog'
import { lazyPopup } from './popup'
import type { OneClickLogin, OutsideServices, ServiceFailure } from './services'

/** Simulates the third-party services for the local backend: the user picks the response. */

/** Sign-in names of sample accounts; the local backend takes them as the code of an authorisation. */
const accounts = [
  { name: 'owner', title: '店主，一家店' },
  { name: 'owner3', title: '店主，三家店' },
  { name: 'social', title: '尚未绑定手机号' },
]

const cancelled: ServiceFailure = { errMsg: '已取消' }

/**
 * The answer is used as an index into `accounts`, so the titles must keep that order. An index
 * outside the list gives undefined, which both callers treat as declined.
 */
async function chooseAccount(service: string) {
  const answer = await showActionSheet(accounts.map(({ title }) => `${service}模拟账号：${title}`))
  return accounts[answer]?.name
}

/**
 * Index 1 gives the code `owner3` and `simulated-owner3` for both ids and both tokens, so signing
 * in again with the same account yields the same identity.
 */
export const authorize: OutsideServices['authorize'] = async (provider) => {
  const code = await chooseAccount(provider === 'weixin' ? '微信' : '支付宝')
  if (!code) throw cancelled
  const token = `simulated-${code}`
  return { code, openid: token, unionid: token, access_token: token, refresh_token: token }
}

export const signOut = () => Promise.resolve()

const success = { success: true }

export const oneClickLogin: OneClickLogin = {
  shouldQuickLogin: () => Promise.resolve(success),
  registerWithBusinessID: () => Promise.resolve(success),
  setCustomView: () => {},
  getPhoneNumberCompletion: () => Promise.resolve({ ...success, token: 'simulated' }),
  // Declining resolves with `cancel: true` instead of throwing as `authorize` does. The access
  // token is the bare account name, without the `simulated-` prefix.
  cucmctAuthorizeLoginCompletion: async () => {
    const accessToken = await chooseAccount('本机号码')
    return accessToken ? { ...success, accessToken } : { success: false, cancel: true }
  },
  closeAuthController: () => {},
}

/**
 * Resolves with nothing on consent and throws otherwise, so a caller can simply await it before
 * returning its result.
 */
async function confirm(title: string, content: string) {
  const answer = await showModal({ title: `${title}（模拟）`, content })
  if (!answer.confirm) throw cancelled
}

export async function phoneNumber() {
  await confirm('授权手机号', '允许获取微信绑定的手机号？')
  return { iv: 'simulated', encryptedData: 'simulated' }
}

export const openMiniProgram: OutsideServices['openMiniProgram'] = ({ path }) => confirm('打开小程序', path)

export const confirmTransfer = () => confirm('微信收款', '确认收下这笔商家转账？')

const showShareSheet = lazyPopup(() => import('./ui/SimulatedShare.vue'))

export const share: OutsideServices['share'] = async (card, page) => {
  if (!(await showShareSheet({ card, page }))) throw cancelled
}

const showTicket = lazyPopup(() => import('./ui/SimulatedTicket.vue'))

/**
 * A falsy result from the popup plays a printer that cannot be reached, so the failure names
 * address and port rather than reusing `cancelled`.
 */
export const printTicket: OutsideServices['printTicket'] = async (address, port, ticket) => {
  const printer = `${address}:${port}`
  const failure: ServiceFailure = { errMsg: `无法连接打印机 ${printer}` }
  if (!(await showTicket({ printer, ticket }))) throw failure
}
