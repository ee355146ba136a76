/*
 * Runs the whole benchmark and prints one line per measure. The measures are awaited one by one,
 * so they don't compete for the processor. Opening the browser comes first, because it also sets
 * the speed by which slowDown throttles.
 */
import { createDemo } from '../demo/server'
import { measureBoard } from './board'
import { openBrowser } from './browser'
import { measureCounter } from './counter'
import { measureDetail } from './detail'
import { measureFrame } from './frame'
import { measureGoods } from './goods'
import { measureRegistration } from './registration'
import { measureWeight } from './weight'

/** What was measured, how much of what, and how much it may be. */
export type Measure = [name: string, value: number, unit: string, limit?: number]

const demo = await createDemo()
const { browser, speed } = await openBrowser()
const measures: Measure[] = [
  ["This machine's speed, against a mid-range phone's", speed, 'times'],
  ...(await measureFrame(browser, demo.url)),
  ...(await measureWeight()),
  ...(await measureBoard(browser)),
  ...(await measureRegistration(browser, demo.url)),
  ...(await measureDetail(browser)),
  ...(await measureCounter(browser)),
  ...(await measureGoods(browser)),
]
await browser.close()
await demo.close()

for (const [name, value, unit, limit] of measures) {
  // A value equal to its limit still passes, and a measure without one can't fail.
  const isOver = limit !== undefined && value > limit
  const aim = limit === undefined ? '' : `(at most ${limit})${isOver ? '  ← too much' : ''}`
  console.log(`${value.toFixed(1).padStart(8)} ${unit.padEnd(6)} ${name} ${aim}`)
  // Sets only the exit code, so the remaining lines are still printed.
  if (isOver) process.exitCode = 1
}
