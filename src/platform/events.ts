/** App-wide events, heard in hidden pages too. Pages subscribe with `usePageEvent`, which ends with the page. */
type Listener = (payload: never) => void

const listeners = new Map<string, Listener[]>()

export function on<Payload>(event: string, listener: (payload: Payload) => void) {
  listeners.set(event, [...(listeners.get(event) ?? []), listener])
  return () => off(event, listener)
}

export function once<Payload>(event: string, listener: (payload: Payload) => void) {
  const stop = on<Payload>(event, (payload) => {
    stop()
    listener(payload)
  })
  return stop
}

/** Without a listener, drops all that hear this event, also those of other pages. */
export function off<Payload>(event: string, listener?: (payload: Payload) => void) {
  const left = listener ? (listeners.get(event) ?? []).filter((one) => one !== listener) : []
  if (left.length) listeners.set(event, left)
  else listeners.delete(event)
}

/** Reaches all who listened when it began, even if the first of them drops the others. */
export function emit(event: string, payload?: unknown) {
  for (const listener of listeners.get(event) ?? []) listener(payload as never)
}
