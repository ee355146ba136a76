import { getStorage, setStorage } from './storage'

/**
 * Push messages. The phone's own push service is out of a browser's reach, so they come over an event stream
 * that the push address answers with.
 */
type Receiver = (payload: unknown) => void

const receivers = new Set<Receiver>()
const CLIENT_ID = 'pushClientId'

/** Names this phone to the push service. */
export function clientInfo() {
  let clientid = getStorage(CLIENT_ID)
  if (typeof clientid !== 'string') {
    clientid = crypto.randomUUID?.() ?? String(Math.random()).slice(2)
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
}
