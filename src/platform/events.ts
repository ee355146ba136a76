/** App-wide events, heard in hidden pages too. Pages subscribe with `usePageEvent`, which ends with the page. */
type Listener = (payload: never) => void

const listeners = new Map<string, Listener[]>()

export function on<Payload>(event: string, listener: (payload: Payload) => void) {
  listeners.set(event, [...(listeners.get(event) ?? []), listener])
  return () => {
    const others = listeners.get(event)!.filter((one) => one !== listener)
    listeners.set(event, others)
  }
}

export function once<Payload>(event: string, listener: (payload: Payload) => void) {
  const stop = on<Payload>(event, (payload) => {
    stop()
    listener(payload)
  })
  return stop
}

/** Reaches all who listened when it began, even those that an earlier one has stopped. */
export function emit(event: string, payload?: unknown) {
  for (const listener of listeners.get(event) ?? []) listener(payload as never)
}
