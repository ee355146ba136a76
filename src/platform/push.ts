import { getStorage, setStorage } from './storage'

/**
 * Push messages. The phone's own push service is out of a browser's reach, so they come over an event stream
 * that the push address answers with.
 */
type Receiver = (payload: unknown) => void

const receivers = new Set<Receiver>()
const CLIENT_ID = 'pushClientId'
const PAUSE = 5000

/** Names this phone to the push service. */
export function clientInfo() {
  let clientid = getStorage(CLIENT_ID)
  if (typeof clientid !== 'string') {
    clientid = crypto.getRandomValues(new Uint32Array(4)).join('-')
    setStorage(CLIENT_ID, clientid)
  }
  return { clientid: clientid as string }
}

export function onPush(receiver: Receiver) {
  receivers.add(receiver)
}

export function connectPush(address: string) {
  if (!address) return
  const stream = new EventSource(`${address}?cid=${encodeURIComponent(clientInfo().clientid)}`)
  stream.onmessage = (event) => {
    const payload: unknown = JSON.parse(String(event.data))
    for (const receive of receivers) receive(payload)
  }
  // The browser comes back by itself after a break, but not after a refusal.
  stream.onerror = () => {
    if (stream.readyState === EventSource.CLOSED) setTimeout(() => connectPush(address), PAUSE)
  }
}
