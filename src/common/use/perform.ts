import type { ApiResult } from '@/common/lib/http'
import { $toast } from '@/common/page'
import { hideLoading, type Notice, retireToast, showLoading } from '@/platform/notice'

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
