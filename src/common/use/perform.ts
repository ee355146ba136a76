import { NOT_SENT } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $toast } from '@/common/page'
import { topPage } from '@/platform/navigation'
import { hideLoading, type Notice, retireToast, showLoading, showOwnLoading } from '@/platform/notice'

export interface PerformOptions {
  /** Text of the mask while the request runs; false for none. */
  mask?: string | false
  /** Shown on success: a text, or the backend's own message when true. Nothing by default. */
  toast?: string | boolean
  icon?: Notice['icon']
  duration?: number
}

/** Runs a request with a loading mask and an optional success toast. Rejects on failure, which the client shows. */
export async function perform<T>(
  request: () => Promise<ApiResult<T>>,
  { mask = '处理中...', toast, icon, duration }: PerformOptions = {},
) {
  retireToast()
  if (mask !== false) showLoading({ title: mask })
  const answer = await request().finally(() => mask !== false && hideLoading())
  if (toast) $toast(toast === true ? answer.msg : toast, icon, duration)
  return answer
}

/**
 * Reads, under a mask, what a question or form is about. Ends the action if a notification has opened another page
 * meanwhile: they would seem to be about that one.
 */
export async function readFirst<T>(reading: Promise<T>) {
  const page = topPage()
  const answer = await reading.finally(showOwnLoading())
  if (topPage() !== page) throw NOT_SENT
  return answer
}
