/*
 * Pins which marker comes last: the customer's at [114.2, 30.2] while the courier's coordinates
 * are missing, blank, null or zero, and otherwise the courier's.
 */
import { expect, it } from 'vitest'
import { markersOf } from './markers'

const places = { shopLat: 30.1, shopLng: 114.1, userLat: '30.2', userLng: '114.2', userAvatar: '' }

it.each([
  [{}, [114.2, 30.2]],
  [{ transporterLat: '', transporterLng: null }, [114.2, 30.2]],
  [{ transporterLat: '0', transporterLng: 0 }, [114.2, 30.2]],
  [{ transporterLat: '30.3', transporterLng: 114.3 }, [114.3, 30.3]],
])('centres on the courier once there is one: %o', (courier, centre) => {
  expect(markersOf({ ...places, ...courier }, {}).at(-1)?.position).toEqual(centre)
})
