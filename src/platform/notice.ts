import { shallowRef } from 'vue'

/** A message that goes by itself. A newer one replaces it. */
export interface Notice {
  title: string
  icon: 'none' | 'success' | 'error'
  /** Blocks taps for a moment, to catch the second half of a double tap. */
  mask: boolean
}

export const notice = shallowRef<Notice>()
/** The text of the loading mask, which stands under any message and blocks taps and the back key. */
export const loading = shallowRef<{ title: string }>()
let timer: ReturnType<typeof setTimeout> | undefined

interface ToastOptions {
  title: string
  icon?: Notice['icon']
  duration?: number
  mask?: boolean
}

export function showToast({ title, icon = 'none', duration = 1500, mask = false }: ToastOptions) {
  clearTimeout(timer)
  notice.value = title ? { title, icon, mask } : undefined
  timer = setTimeout(hideToast, duration)
}

let pending: ReturnType<typeof setTimeout> | undefined

/** Shows a toast a moment from now, unless `cancelPendingToast` is called first. */
export function showToastSoon(options: ToastOptions) {
  pending = setTimeout(() => showToast(options), 60)
}

export const cancelPendingToast = () => clearTimeout(pending)

export function hideToast() {
  notice.value = undefined
}

export function showLoading({ title = '加载中...' } = {}) {
  loading.value = { title }
}

/** Shows the loading mask. The returned function hides it, unless another one has replaced it since. */
export function showOwnLoading() {
  showLoading()
  const own = loading.value
  return () => {
    if (loading.value === own) hideLoading()
  }
}

export function hideLoading() {
  loading.value = undefined
}
