import { shallowRef } from 'vue'
import type { ApiResult } from '@/common/lib/http'

/** What each page of a list tells about all lists, such as badges: from the youngest request that was answered. */
export function useLatestAnswer<Answer extends object>() {
  const answer = shallowRef<Partial<Answer>>({})
  let asked = 0
  let answered = 0

  async function keep(request: Promise<ApiResult<Answer>>) {
    const question = ++asked
    const { data } = await request
    if (question > answered) {
      answered = question
      answer.value = data ?? {}
    }
    return data
  }

  return { answer, keep }
}
