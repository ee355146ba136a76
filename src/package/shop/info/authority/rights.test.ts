/*
 * Codes are read into switches, changed and joined again; they come out in ascending order,
 * however they were loaded.
 */
import { expect, it } from 'vitest'
import { joinCodes, readSwitches } from './rights'

it.each([
  ['3,1', {}, '1,3'],
  ['1,3', { 1: false, 2: true }, '2,3'],
  [2, { 2: false }, ''],
  [null, { 4: true }, '4'],
])('saves %s with the changes %o as "%s"', (loaded, changes, sent) => {
  expect(joinCodes({ ...readSwitches(loaded), ...changes })).toBe(sent)
})
