/*
 * Checks `timeLeft` with and without hours, beyond a day, and once time is up.
 */
import { expect, it } from 'vitest'
import { timeLeft } from './countdown'

it.each([
  [124, '02:04'],
  [3724, '01:02:04'],
  [90000, '25:00:00'],
  [0, '00:00'],
  [-5, '00:00'],
])('%i seconds read %s', (seconds, text) => {
  expect(timeLeft(1000 + seconds, 1000)).toBe(text)
})
