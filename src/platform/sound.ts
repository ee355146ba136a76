const SILENCE = 'data:audio/wav;base64,UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA='
/** Milliseconds. */
const LONGEST = 20_000

/**
 * Browsers stay silent until the first tap, and some then only trust the players that were started by it, so a few
 * are started then and used again and again.
 */
const idle = Array.from({ length: 3 }, () => new Audio())

export function unlockSound() {
  const unlock = () => {
    for (const player of idle) {
      player.src = SILENCE
      void player.play().catch(() => {})
    }
  }
  window.addEventListener('click', unlock, { once: true, capture: true })
}

/** Ends with the sound; rejects when it cannot be played, or hangs for want of a network. */
export function playSound(address: string) {
  const player = idle.pop() ?? new Audio()
  return new Promise<void>((resolve, reject) => {
    player.onended = () => resolve()
    player.onerror = () => reject(new Error('sound not playable'))
    player.src = address
    player.play().catch(reject)
    setTimeout(reject, LONGEST, new Error('sound too slow'))
  }).finally(() => idle.push(player))
}
