import { onScopeDispose, type Ref, watch } from 'vue'
import { onHide, onShow } from '@/platform/page'
import { type Board, now } from './board'
import { untilNextDeadline } from './rows'

/** While an order is overdue the tab is read again after so many seconds, until the backend moves it on. */
const OVERDUE_PAUSE = 4

/** Reads the new orders again when one of them comes near its deadline or passes it. */
export function useDeadlines(state: Ref<Board['state']['value']>, refresh: () => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = () => clearTimeout(timer)

  function plan() {
    stop()
    const { tab, rows } = state.value
    const seconds = tab.id === 'wait' ? untilNextDeadline(rows.list, now()) : undefined
    if (seconds !== undefined) timer = setTimeout(refresh, 1000 * (seconds || OVERDUE_PAUSE))
  }

  watch(state, plan)
  onShow(plan)
  onHide(stop)
  onScopeDispose(stop)
}
