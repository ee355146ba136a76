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

let stream: EventSource | undefined
let timer: ReturnType<typeof setTimeout> | undefined

/**
 * Hears the push messages. The phone's own push service is out of a browser's reach, so they come over an event
 * stream that the push address answers with. Called again, it gives up the stream at hand, which may be dead.
 */
export function connectPush(address: string, receive: (payload: unknown) => void, pause = PAUSE) {
  if (!address) return
  // The browser comes back by itself after a break, but not after a refusal, nor while its request hangs.
  function tryAgainLater() {
    clearTimeout(timer)
    timer = setTimeout(() => connectPush(address, receive, Math.min(2 * pause, LONGEST_PAUSE)), pause)
  }
  tryAgainLater()
  stream?.close()
  stream = new EventSource(`${address}?cid=${encodeURIComponent(clientInfo().clientid)}`)
  stream.onerror = tryAgainLater
  stream.onopen = () => {
    clearTimeout(timer)
    pause = PAUSE
  }
  stream.onmessage = (event) => receive(JSON.parse(String(event.data)))
}
