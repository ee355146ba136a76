interface SocketHandlers {
  /** The connection is open. */
  accepted: () => void
  /** It could not be opened; no `close` follows. */
  refused: () => void
  message: (text: string) => void
  close: (code: number, reason: string) => void
  error: () => void
}

export interface SocketTask {
  send: (text: string) => void
  close: () => void
}

const TIMEOUT = 60_000

export function openSocket(address: string, handlers: SocketHandlers): SocketTask {
  const socket = new WebSocket(address)
  let opened = false
  let ended = false
  const giveUp = setTimeout(() => socket.close(), TIMEOUT)

  socket.onopen = () => {
    clearTimeout(giveUp)
    opened = true
    handlers.accepted()
  }
  socket.onmessage = (event) => handlers.message(String(event.data))
  // A browser reports a failed connection as both error and close; the app gets a single `refused`.
  socket.onerror = () => opened && handlers.error()
  socket.onclose = (event) => {
    clearTimeout(giveUp)
    if (ended) return
    ended = true
    if (opened) handlers.close(event.code, event.reason)
    else handlers.refused()
  }

  return {
    send: (text) => socket.readyState === WebSocket.OPEN && socket.send(text),
    close: () => socket.close(),
  }
}
