const SILENCE = 'data:audio/wav;base64,UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA='

/**
 * Browsers stay silent until the first tap, and some then only trust the players that were started by it, so a few
 * are started then and used again and again.
 */
const idle = Array.from({ length: 3 }, () => new Audio())

/** During a phone call a sound may neither begin nor fail. */
const LONGEST = 20_000

export function unlockSound() {
  const unlocked = new AbortController()
  const unlock = () => {
    for (const player of idle) {
      player.src = SILENCE
      player.play().then(
        () => unlocked.abort(),
        () => {},
      )
    }
  }
  // On an iPhone a tap beside all buttons is no click.
  for (const tap of ['touchend', 'click'])
    window.addEventListener(tap, unlock, { capture: true, signal: unlocked.signal })
}

/** Ends with the sound; rejects when it cannot be played. */
export function playSound(address: string) {
  const player = idle.pop() ?? new Audio()
  let timer: ReturnType<typeof setTimeout> | undefined
  return new Promise<void>((resolve, reject) => {
    const fail = () => reject(new Error('sound not playable'))
    timer = setTimeout(fail, LONGEST)
    // Comes at the end too, and when a call or another app has cut the sound off.
    player.onpause = () => resolve()
    player.onerror = fail
    player.src = address
    player.play().catch(reject)
  }).finally(() => {
    clearTimeout(timer)
    idle.push(player)
  })
}
