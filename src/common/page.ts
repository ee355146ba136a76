import { config } from '@/common/config'
import { type ModalOptions, type ModalResult, showModal } from '@/platform/dialog'
import { isTemporary } from '@/platform/files'
import { navigateTo, type PagePath } from '@/platform/navigation'
import { cancelPendingToast, hideLoading, hideToast, type Notice, showToast } from '@/platform/notice'

export { previewImage } from '@/platform/media'

/** The platform number sent with sign-in, SMS and socket requests. */
export const Platform = 2001

/** A masked toast; the callback runs when its time is over. */
export function $toast(title: string, callback?: () => void): void
export function $toast(title: string, icon?: Notice['icon'], duration?: number, callback?: () => void): void
export function $toast(
  title: string,
  iconOrCallback: Notice['icon'] | (() => void) = 'none',
  duration = 2000,
  callback?: () => void,
) {
  const isCallback = typeof iconOrCallback === 'function'
  const after = isCallback ? iconOrCallback : callback
  showToast({ title, icon: isCallback ? 'none' : iconOrCallback, duration, mask: true })
  if (after) setTimeout(after, duration)
}

/** Resolves when the user confirms and rejects otherwise. */
export async function $showModal(options: ModalOptions): Promise<ModalResult> {
  const result = await showModal(options)
  if (!result.confirm) throw result
  return result
}

/** Call right after a failed request to cancel the error toast that the client is about to show. */
export function $hide(name: 'hideToast' | 'hideLoading' = 'hideToast') {
  if (name === 'hideToast') cancelPendingToast()
  setTimeout(name === 'hideToast' ? hideToast : hideLoading, 61)
}

/** Opens a page on top. `params` become its query, whatever characters they hold. */
export function $navTo(path: PagePath, params?: object) {
  navigateTo(path, params)
}

/** Puts the backend's address before an uploaded picture's path. */
export function formatImage(path: string) {
  return path && !/https?:\/\//.test(path) && !isTemporary(path) ? config.domain + path : path
}

/** Hides digits 4 to 7 of a mobile number. */
export function maskPhone(value: unknown) {
  if (typeof value !== 'string') return ''
  return value.length === 11 ? `${value.slice(0, 3)}****${value.slice(7)}` : value
}
