/*
 * Feeds recordOf a status and a result shaped like the map library's and compares the JSON text
 * itself, so key order counts and undefined fields have to vanish.
 */
import { expect, it } from 'vitest'
import { type Located, recordOf } from './location'

const found = {
  message: 'ok',
  position: { lat: 30.5, lng: 114.3 },
  formattedAddress: '江城市青石区文昌街道柳巷18号',
}
const addressComponent = {
  city: '江城市',
  district: '青石区',
  township: '文昌街道',
  streetNumber: '18号',
  adcode: '4201',
}
/**
 * The position reads lng before lat although found lists lat first, because recordOf builds that
 * object anew.
 */
const start = '{"errno":0,"errmsg":"ok","position":{"lng":114.3,"lat":30.5},'

it.each<[string, Located, string]>([
  [
    'complete',
    { ...found, addressComponent },
    `${start}"address":{"city":"江城市","district":"青石区","town":"文昌街道","districtCode":"4201","streetCode":"18号"},"format":"柳巷18号"}`,
  ],
  ['complete', found, `${start}"address":{},"format":"江城市青石区文昌街道柳巷18号"}`],
  ['error', { info: 'FAILED', message: 'timeout' }, '{"errno":"FAILED","errmsg":"timeout"}'],
])('stores the outcome of a %s location', (status, result, stored) => {
  expect(JSON.stringify(recordOf(status, result))).toBe(stored)
})
