import { shallowRef } from 'vue'
import type { ApiResult } from '@/common/lib/http'

/** Keeps the fields that come with every page of a list, such as badge counts, from the newest response. */
export function useLatestAnswer<Answer extends object>() {
  const answer = shallowRef<Partial<Answer>>({})
  let asked = 0
  let answered = 0

  async function keep(request: Promise<ApiResult<Answer>>) {
    const number = ++asked
    const { data } = await request
    if (number > answered) {
      answered = number
      answer.value = data ?? {}
    }
    return data
  }

  return { answer, keep }
}
