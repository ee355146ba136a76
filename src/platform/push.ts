import { getStorage, setStorage } from './storage'

const CLIENT_ID = 'pushClientId'
const PAUSE = 5000
const LONGEST_PAUSE = 60_000

/** Names this phone to the push service. */
export function clientInfo() {
  let clientid = getStorage(CLIENT_ID)
  if (typeof clientid !== 'string') {
    clientid = crypto.getRandomValues(new Uint32Array(4)).join('-')
    setStorage(CLIENT_ID, clientid)
  }
  return { clientid: clientid as string }
}

/**
 * Hears the push messages. The phone's own push service is out of a browser's reach, so they come over an event
 * stream that the push address answers with.
 */
export function connectPush(address: string, receive: (payload: unknown) => void, pause = PAUSE) {
  if (!address) return
  const stream = new EventSource(`${address}?cid=${encodeURIComponent(clientInfo().clientid)}`)
  stream.onopen = () => (pause = PAUSE)
  stream.onmessage = (event) => receive(JSON.parse(String(event.data)))
  // The browser comes back by itself after a break, but not after a refusal.
  stream.onerror = () => {
    if (stream.readyState !== EventSource.CLOSED) return
    setTimeout(() => connectPush(address, receive, Math.min(2 * pause, LONGEST_PAUSE)), pause)
  }
}
