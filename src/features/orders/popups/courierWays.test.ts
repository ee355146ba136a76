/*
 * Replays taps from `noMarks` through `toggleWay` and checks what `kindOf` makes of the result.
 */
import { expect, test } from 'vitest'
import { kindOf, noMarks, toggleWay, type Way } from './courierWays'

// A second tap on a courier removes its mark.
test.each<[Way[], ReturnType<typeof kindOf>]>([
  [[], undefined],
  [['zp'], 'shop'],
  [['dada'], 1],
  [['jdk'], 2],
  [['dada', 'jdk'], 3],
  [['dada', 'jdk', 'zp'], 'shop'],
  [['zp', 'jdk'], 2],
  [['dada', 'jdk', 'dada'], 2],
  [['zp', 'zp'], undefined],
  [['dada', 'dada'], undefined],
])('taps on %j send the order out as %s', (taps, kind) => {
  expect(kindOf(taps.reduce(toggleWay, noMarks))).toBe(kind)
})
