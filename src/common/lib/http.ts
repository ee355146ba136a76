import type { LoginInfo } from '@/common/api/records/login'
import { config, CONST } from '@/common/config'
import { UNREADABLE } from '@/common/failure'
import { safeJsonParse } from '@/common/json'
import { $WS } from '@/common/lib/webSocket'
import { SIGN_IN } from '@/common/paths'
import type { MaybeList } from '@/common/values'
import { dismissDialogs } from '@/platform/dialog'
import { emitEvent } from '@/platform/events'
import { getCurrentPages, reLaunch } from '@/platform/navigation'
import { showFailure, showToast } from '@/platform/notice'
import { type Progress, request, upload } from '@/platform/request'
import { getStorage, removeStorage } from '@/platform/storage'

/** The body of every backend answer. */
export interface ApiResult<T = unknown> {
  code: number
  msg: string
  data: T
}

/** An id as records and page queries name it. */
export type Id = number | string

/** Parameters of an operation: any of the keys `K`, or any object if no keys are declared. */
export type Params<K extends string> = string extends K ? object : { [key in K]?: unknown }

/** A list answer: the rows and, for most lists, the number of pages. */
export interface PageData<Row> {
  list: MaybeList<Row>
  count: number
}

interface RequestOptions {
  url: string
  data?: object
  method?: 'GET' | 'POST'
  header?: Record<string, string>
}

interface UploadOptions {
  url: string
  filePath: string
  name: string
  progress?: (event: Progress) => void
}

const isGood = (status: number) => String(status).startsWith('2') || status === 304
const isResult = (body: unknown): body is ApiResult =>
  typeof body === 'object' && body !== null && 'code' in body

/** The sign-in as it is stored now. All tabs of a browser share it. */
export const storedSignIn = () => safeJsonParse<LoginInfo>(getStorage(CONST.LOGIN_INFO))
const storedToken = () => storedSignIn()?.token

declare module '@/platform/events' {
  interface AppEvents {
    /** The shop has changed or the sign-in has ended: stores drop what they hold of the shop. */
    shopLeft: void
    signedOut: void
  }
}

/**
 * Storage keys to remove when the shop changes or the member signs out. Drafts are kept: each is stored with its
 * owner's id and is only restored for that owner.
 */
const SHOP_KEYS = ['adminLogin', 'shopId', 'stocking_post_confirm_data', 'tableThirdParty']
const MEMBER_KEYS = [CONST.LOGIN_INFO, 'rider_search_filter', 'rider_selected_address', 'dr_confirm']

/** Drops the socket subscription and all that is kept about the current shop. */
export function forgetShop() {
  $WS.loginOut()
  SHOP_KEYS.forEach(removeStorage)
  emitEvent('shopLeft')
}

export function forgetSignIn() {
  forgetShop()
  MEMBER_KEYS.forEach(removeStorage)
  emitEvent('signedOut')
}

const isSigningIn = () => getCurrentPages().some((page) => `/${page.route}` === SIGN_IN)

function endSignIn(sentToken?: string) {
  // Ignore a stale 401: it must not end a newer sign-in or interrupt one in progress.
  if (storedToken() !== sentToken || (!sentToken && isSigningIn())) return
  forgetSignIn()
  dismissDialogs()
  reLaunch(SIGN_IN)
}

/** The only backend client. It shows every failure itself, so callers only reset their flags. */
export class HTTP {
  /**
   * An `api-key` in the header takes the place of the stored token; an empty one sends none.
   * A few answers carry fields beside `data`.
   */
  async request<T, Beside = unknown>(options: RequestOptions): Promise<ApiResult<T> & Beside> {
    const { url, data, method = 'GET', header = {} } = options
    const token = header['api-key'] ?? storedToken()
    const answer = await request({
      url: config.domain + url,
      data,
      method,
      header: token ? { ...header, 'api-key': token } : header,
    }).catch(() => undefined)

    if (!answer) {
      showFailure({ title: '无网络，请连接网络' })
      throw undefined
    }
    if (!isGood(answer.statusCode)) {
      toastSoon(`网络错误，code:${answer.statusCode}`)
      throw undefined
    }
    const body = isResult(answer.data) ? answer.data : UNREADABLE
    if (Number(body.code) === 200) return body as ApiResult<T> & Beside
    if (Number(body.code) === 401) endSignIn(token)
    else toastSoon(body.msg || UNREADABLE.msg)
    throw body
  }

  async uploadFile<T>({ url, ...options }: UploadOptions): Promise<ApiResult<T>> {
    const token = storedToken()
    const header: Record<string, string> = token ? { 'api-key': token } : {}
    const answer = await upload({ url: config.domain + url, header, ...options }).catch(() => undefined)
    if (!answer) {
      showToast({ title: '请求失败' })
      throw undefined
    }
    if (!isGood(answer.statusCode)) {
      showToast({ title: `网络错误，code:${answer.statusCode}`, duration: 2000 })
      throw undefined
    }
    const parsed = safeJsonParse<unknown>(answer.data)
    // A success without a file address counts as a failure.
    const body = isResult(parsed) && (parsed.data || Number(parsed.code) !== 200) ? parsed : UNREADABLE
    if (Number(body.code) === 200) return body as ApiResult<T>
    showToast({ title: body.msg || UNREADABLE.msg, duration: 2000 })
    throw body
  }
}

const http = new HTTP()

/** An operation that takes one record, sent in the query as it is. */
export const get =
  <T = unknown, K extends string = string>(url: string) =>
  (data?: Params<K>) =>
    http.request<T>({ url, data })

/** An operation that takes one record, sent as the JSON body. */
export const post =
  <T = unknown, K extends string = string>(url: string) =>
  (data?: Params<K>) =>
    http.request<T>({ url, data, method: 'POST' })

/** An operation without parameters. Arguments such as a click event are not sent. */
export const call =
  <T = unknown>(url: string, method?: 'GET' | 'POST') =>
  () =>
    http.request<T>({ url, method })

/** Delays the toast until after the rejection, so that a caller can cancel it with `$hide`. */
function toastSoon(title: string) {
  showFailure({ title, duration: 2000 }, 60)
}
