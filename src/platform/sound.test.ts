/*
 * Checks that interrupted sounds hand their players back to the pool, using a fake player that
 * records each instance.
 */
import { expect, it, vi } from 'vitest'

class Player {
  static all: Player[] = []
  onpause = () => {}
  play = () => Promise.resolve()
  constructor() {
    Player.all.push(this)
  }
}

it('plays on with the players that a tap has unlocked after phone calls have cut sounds off', async () => {
  vi.stubGlobal('Audio', Player)
  // Imported only after the stub, because the module creates its pool while loading.
  const { playSound } = await import('./sound')
  const unlocked = Player.all.length
  // One round more than the pool holds: with three players, one lost per round would make the
  // fourth round create another.
  for (let calls = 0; calls <= unlocked; calls++) {
    const sound = playSound('chime.mp3')
    Player.all.forEach((player) => player.onpause())
    await sound
  }
  expect(Player.all).toHaveLength(unlocked)
})
