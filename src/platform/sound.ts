import { shallowRef } from 'vue'

const SILENCE = 'data:audio/wav;base64,UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA='

/**
 * Browsers block audio until the first tap, and some then allow only players started by a tap. So a small pool is
 * unlocked on the first tap and reused.
 */
const idle = Array.from({ length: 3 }, () => new Audio())

/** Timeout in milliseconds: during a phone call a sound may neither start nor fail. */
const LONGEST = 20_000

/** The browser refuses sounds until the next tap. Known once `trySound` has been called. */
export const isSoundBlocked = shallowRef(false)
let isUnlocked = false

function playSilence(player: HTMLAudioElement) {
  player.src = SILENCE
  return player.play()
}

/** A tap helps only against this error. After any other, such as an aborted silence, the hint would stay for good. */
const noteRefusal = (error: Error) => void (isSoundBlocked.value = error.name === 'NotAllowedError')

/** Finds out whether a sound would be heard now. */
export const trySound = () => void playSilence(idle[0] ?? new Audio()).catch(noteRefusal)

export function unlockSound() {
  const unlock = () => {
    if (isUnlocked && !isSoundBlocked.value) return
    for (const player of idle) {
      playSilence(player).then(() => {
        isUnlocked = true
        isSoundBlocked.value = false
      }, noteRefusal)
    }
  }
  // On iOS a tap outside interactive elements fires no click.
  for (const tap of ['touchend', 'click']) window.addEventListener(tap, unlock, true)
}

/** Resolves when the sound ends; rejects if it cannot be played. */
export function playSound(address: string) {
  const player = idle.pop() ?? new Audio()
  let timer: ReturnType<typeof setTimeout> | undefined
  return new Promise<void>((resolve, reject) => {
    const fail = () => reject(new Error('sound not playable'))
    timer = setTimeout(fail, LONGEST)
    // `pause` also fires at the end, and when a call or another app interrupts the sound.
    player.onpause = () => resolve()
    player.onerror = fail
    player.src = address
    player.play().catch(reject)
  }).finally(() => {
    clearTimeout(timer)
    idle.push(player)
  })
}
