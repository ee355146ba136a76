import { expect, test } from 'vitest'
import { barWidths } from './barcode'

/** Read back with a scanner. */
test.each([
  ['13900002468', '2112321221322141212122222222211133211141313112221412212331112'],
  ['0512345678', '2112321312221122321311233311212411123212212331112'],
])('the bars of %s', (digits, widths) => expect(barWidths(digits).join('')).toBe(widths))
