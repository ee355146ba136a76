import { getStorage, setStorage } from './storage'

const CLIENT_ID = 'pushClientId'
const PAUSE = 5000
const LONGEST_PAUSE = 60_000

/** Identifies this phone to the push service. */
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
 * Listens for push messages. A browser cannot use the phone's native push service, so they arrive as server-sent
 * events from `address`. Calling it again replaces the current stream, which may be dead.
 */
export function connectPush(address: string, receive: (payload: unknown) => void, pause = PAUSE) {
  if (!address) return
  // EventSource reconnects after a dropped connection, but not after an HTTP error or while its request hangs.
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
