/**
 * Browsers stay silent until the first touch and then only trust the players that were started by it, so a few
 * are started then and used in turn.
 */
const SILENCE = 'data:audio/wav;base64,UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA='
const players = Array.from({ length: 3 }, () => new Audio())
let next = 0

export function unlockSound() {
  const unlock = () => {
    for (const player of players) {
      player.src = SILENCE
      void player.play().catch(() => {})
    }
  }
  window.addEventListener('pointerdown', unlock, { once: true, capture: true })
}

/** Ends with the sound; rejects when it cannot be played. */
export function playSound(address: string) {
  const player = players[next++ % players.length]!
  return new Promise<void>((resolve, reject) => {
    player.onended = () => resolve()
    player.onerror = () => reject(new Error('sound not playable'))
    player.src = address
    player.play().catch(reject)
  })
}
