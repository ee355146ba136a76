/**
 * App-wide events by name, each with its payload (`void` for none). The module that owns an event adds it:
 *
 *     declare module '@/platform/events' {
 *       interface AppEvents { memberChange: void }
 *     }
 *
 * Covered pages hear them too. Pages subscribe with `usePageEvent`, which ends with the page.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by declaration merging
export interface AppEvents {}

export type EventName = keyof AppEvents
export type Listener<Name extends EventName> = (payload: AppEvents[Name]) => void

const listeners = new Map<EventName, ((payload: never) => void)[]>()

export function on<Name extends EventName>(event: Name, listener: Listener<Name>) {
  listeners.set(event, [...(listeners.get(event) ?? []), listener])
  return () => {
    const others = listeners.get(event)!.filter((one) => one !== listener)
    listeners.set(event, others)
  }
}

export function once<Name extends EventName>(event: Name, listener: Listener<Name>) {
  const stop = on(event, (payload) => {
    stop()
    listener(payload)
  })
  return stop
}

/** Calls every listener that was subscribed when the call began, even one that an earlier listener unsubscribes. */
export function emitEvent<Name extends EventName>(
  event: Name,
  ...[payload]: undefined extends AppEvents[Name] ? [payload?: AppEvents[Name]] : [payload: AppEvents[Name]]
) {
  for (const listener of listeners.get(event) ?? []) listener(payload as never)
}
