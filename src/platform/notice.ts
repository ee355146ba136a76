import { shallowRef } from 'vue'

/** A toast or the loading mask. Only one shows at a time: the newer replaces the older. */
export interface Notice {
  kind: 'toast' | 'loading'
  title: string
  icon: 'none' | 'success' | 'error'
  /** Blocks taps on the page below; a toast does so for a moment only. */
  mask: boolean
}

export const notice = shallowRef<Notice>()
let timer: ReturnType<typeof setTimeout> | undefined

interface ToastOptions {
  title: string
  icon?: Notice['icon']
  duration?: number
  mask?: boolean
}

export function showToast({ title, icon = 'none', duration = 1500, mask = false }: ToastOptions) {
  clearTimeout(timer)
  notice.value = title ? { kind: 'toast', title, icon, mask } : undefined
  timer = setTimeout(hideToast, duration)
}

let pending: ReturnType<typeof setTimeout> | undefined

/** Shows a toast a moment from now, unless `cancelPendingToast` is called first. */
export function showToastSoon(options: ToastOptions) {
  pending = setTimeout(() => showToast(options), 60)
}

export const cancelPendingToast = () => clearTimeout(pending)

/** Leaves a loading mask alone. */
export function hideToast() {
  if (notice.value?.kind === 'toast') notice.value = undefined
}

export function showLoading({ title = '加载中...', mask = true }: { title?: string; mask?: boolean } = {}) {
  notice.value = { kind: 'loading', title, icon: 'none', mask }
}

/** Shows the loading mask. The returned function hides it, unless another notice has replaced it since. */
export function showOwnLoading() {
  showLoading()
  const own = notice.value
  return () => {
    if (notice.value === own) hideLoading()
  }
}

/** Leaves a toast alone, so that the message of a finished request stays readable. */
export function hideLoading() {
  if (notice.value?.kind === 'loading') notice.value = undefined
}
