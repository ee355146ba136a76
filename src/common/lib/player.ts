import { config } from '@/common/config'
import { playSound } from '@/platform/sound'

const chime = `${config.domain}/uploads/static/chime.mp3`

/** A chime, then each sound in turn. One that cannot be played ends the sequence. */
export async function play(addresses: string[]) {
  try {
    for (const address of [chime, ...addresses]) await playSound(address)
  } catch {
    // Nothing more to hear.
  }
}
