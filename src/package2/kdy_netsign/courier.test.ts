/*
 * Runs a stored application through `refill` and `send` and checks the request that comes out,
 * with the API call replaced by a spy.
 */
import { expect, test, vi } from 'vitest'
import { storeApi } from '@/common/api/store'
import { courierRules } from './courier'

test('a stored application goes back with its ids, and without its position and review', async () => {
  const send = vi.spyOn(storeApi, 'courierRigester').mockResolvedValue({ code: 200, msg: '', data: null })
  const texts = {
    courier_name: '马骏',
    phone: '155',
    address: '柳巷',
    range: '2.5',
    branch_name: '南门',
    express: '甲',
  }
  // Only one side is stored: 0001 becomes [71], and the absent 0011 must still go out as an empty
  // list.
  const id_card = { '0001': { id: 71, public_path: '/front' } }
  await courierRules.send(
    courierRules.refill({ ...texts, id: 4, uid: 9, lat: 30, lng: 114, examine_status: 1, id_card }),
  )
  expect(send).toHaveBeenCalledWith({ ...texts, id: 4, uid: 9, id_card: { '0001': [71], '0011': [] } })
})
