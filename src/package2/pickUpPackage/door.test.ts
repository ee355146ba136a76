/*
 * Sends a stored door through `doorOf` and on through `requestOf`: missing hours become midnight,
 * and a link displaces the device number.
 */
import { expect, test } from 'vitest'
import { doorOf, requestOf } from './door'

const stored = { door_code_links: '', door_dno: 'M7', open_door_links: '', open_distance: 50 }

test.each([
  [
    'a device number and no hours',
    { door_open_time: [] },
    { door_open_time: '00:00:00|00:00:00', open_door_link: '', door_dno: 'M7' },
  ],
  [
    'both a number and a link',
    { door_open_time: ['07:00:00', '22:30:00'], open_door_links: 'https://door.example/7' },
    { door_open_time: '07:00:00|22:30:00', open_door_link: 'https://door.example/7', door_dno: '' },
  ],
])('a door with %s is sent back', (_, changes, expected) => {
  // The distance passes through unchanged in both cases, so it is expected here.
  expect(requestOf(doorOf({ ...stored, ...changes }))).toEqual({ open_distance: 50, ...expected })
})
