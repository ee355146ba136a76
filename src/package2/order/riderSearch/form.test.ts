/*
 * Takes stored rider filters through the form and back, and checks what typed text turns into.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { checks, filterOf, formOf } from './form'

const unlimited = { distance: 0, line_no_from: 0, line_no_to: 0, shunlu: [] }

// With nothing stored the proposed five kilometres are sent, whereas a stored 0 shows as an empty
// field and comes back as 0.
test.each([
  ['nothing stored', null, { distance: 5 }],
  ['no distance limit', unlimited, {}],
  ['unknown route choices', { distance: 2.5, shunlu: ['gone'] }, { distance: 2.5 }],
])('confirming untouched with %s', (_, stored, expected) => {
  expect(filterOf(formOf(stored))).toEqual({ ...unlimited, ...expected })
})

// '-3' is raised to 0, and '12a' keeps its digits as 12. An end of 0 means no upper limit, so only
// the range from 10 to 3 is refused.
test.each([
  [{ distanceText: '-3', lineNoFromText: '12a' }, { line_no_from: 12 }, undefined],
  [{ lineNoFromText: '0', lineNoToText: '3' }, { line_no_to: 3 }, undefined],
  [{ shunlu: ['same_send_line', 'same_pickup'] }, { shunlu: ['same_pickup', 'same_send_line'] }, undefined],
  [
    { lineNoFromText: '10', lineNoToText: '3' },
    { line_no_from: 10, line_no_to: 3 },
    '线路号起始值需小于等于结束值',
  ],
])('entering %j', (typed, expected, error) => {
  const filter = filterOf({ ...formOf(unlimited), ...typed })
  expect([filter, firstError(checks(filter))]).toEqual([{ ...unlimited, ...expected }, error])
})
