/*
 * Sends clicks with chosen times and positions to a few elements and compares the ids that get
 * through with the expected row. The listener is installed once and remembers its last tap from
 * case to case.
 */
import { expect, it } from 'vitest'
import { mergeDoubleTaps } from './doubleTaps'

mergeDoubleTaps()

interface Tap {
  on: string
  /**
   * Milliseconds from the start of the case.
   */
  at: number
  x?: number
  /**
   * 0 stands for a click by keyboard.
   */
  detail?: number
}

/** The elements that a row of taps gets through to. */
function reached(taps: Tap[]) {
  document.body.innerHTML = `
    <button id="save"></button><button id="delete"></button><input id="field"><div id="shield" class="tap-shield"></div>
    <button id="plus" data-repeated><i id="sign"></i></button><button id="minus" data-repeated></button>`
  const ids: string[] = []
  // The listener captures on `window`, so a dropped tap never bubbles up to this handler.
  document.body.onclick = ({ target }) => void ids.push((target as Element).id)
  for (const { on, at, x = 0, detail = 1 } of taps) {
    const event = new MouseEvent('click', { bubbles: true, detail, clientX: x })
    // `timeStamp` is read-only, so an own property has to shadow it.
    Object.defineProperty(event, 'timeStamp', { value: at })
    document.getElementById(on)!.dispatchEvent(event)
  }
  return ids.join(' ')
}

let start = 0
// prettier-ignore
it.each<[string, Tap[], string]>([
  ['drops the second half, whatever it hits', [{ on: 'save', at: 0 }, { on: 'delete', at: 290 }], 'save'],
  ['lets a later tap through', [{ on: 'save', at: 0 }, { on: 'save', at: 200 }, { on: 'delete', at: 310 }], 'save delete'],
  ['lets two fingers tap at once', [{ on: 'save', at: 0 }, { on: 'delete', at: 50, x: 60 }], 'save delete'],
  ['counts each tap on the same stepper', [{ on: 'plus', at: 0 }, { on: 'sign', at: 90 }], 'plus sign'],
  ['drops a tap on a stepper that has moved under the finger', [{ on: 'minus', at: 0 }, { on: 'plus', at: 90 }], 'minus'],
  ['lets a label pass its tap on to its field', [{ on: 'save', at: 0 }, { on: 'field', at: 0 }], 'save field'],
  ['forgets a tap that a shield has caught', [{ on: 'shield', at: 0 }, { on: 'plus', at: 90 }], 'shield plus'],
  ['ignores the keyboard', [{ on: 'save', at: 0 }, { on: 'save', at: 9, detail: 0 }], 'save save'],
])('%s', (_case, taps, ids) => {
  // A second between cases exceeds the 300 ms pause, so no case continues the one before. Gaps
  // within a case stay: the save at 200 is dropped without being remembered, so the delete at 310
  // is measured from 0 and passes.
  start += 1000
  expect(reached(taps.map((tap) => ({ ...tap, at: start + tap.at })))).toBe(ids)
})
