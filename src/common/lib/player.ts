import { playSound } from '@/platform/sound'
import chime from './chime.mp3'

/** A chime, then each sound in turn. One that cannot be played ends the sequence. */
export async function play(addresses: string[]) {
  try {
    for (const address of [chime, ...addresses]) await playSound(address)
  } catch {
    // Stop silently: a missing sound needs no message.
  }
}
