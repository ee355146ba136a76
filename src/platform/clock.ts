import { onScopeDispose, readonly, shallowRef } from 'vue'
import { topPage } from './navigation'
import { onHide, onShow, usePage } from './page'

/** Unix seconds. */
export const seconds = () => Math.floor(Date.now() / 1000)

export const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

const now = shallowRef(seconds())
const users = new Set<symbol>()
let timer: ReturnType<typeof setInterval> | undefined

const tick = () => (now.value = seconds())

function join(user: symbol) {
  users.add(user)
  if (timer) return
  tick()
  timer = setInterval(tick, 1000)
}

function leave(user: symbol) {
  users.delete(user)
  if (users.size) return
  clearInterval(timer)
  timer = undefined
}

/** The current time in seconds, reactive. One shared timer, paused while no page that uses it is on top. */
export function useNow() {
  const user = Symbol('user of the clock')
  const page = usePage()
  const top = topPage()
  if (!top || top === page) join(user)
  onShow(() => join(user))
  onHide(() => leave(user))
  onScopeDispose(() => leave(user))
  return readonly(now)
}
