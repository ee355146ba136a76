/*
 * Looks up single facts by label, whichever card they are on, and compares the whole fact with the
 * expected text.
 */
import { expect, test } from 'vitest'
import type { ShopInfo } from '@/common/api/records/shop'
import { factsOf } from './facts'

/**
 * A date and time without a zone is read as local time, and noon lies well inside the day that is
 * expected back.
 */
const noon = (day: string) => new Date(`${day}T12:00`).getTime() / 1000
const FEES = '配送费组合·\n立即送+送货上门'

test.each([
  [{}, FEES, '未设置（用默认：\n¥3.00/2km/¥0）'],
  [{ ljs_song_fee: 0, ljs_song_range: 3 }, FEES, '¥0 / 3km / 每km¥0'],
  [{}, '立即送可用时间段', '未设置（默认使用平台不限制）'],
  [{ ljs_open: '0', ljs_time: '08:00~20:00' }, '立即送可用时间段', '—（立即送已关闭）'],
  [{ delivery_distance: 4 }, '配送距离', undefined],
  [{ activity_time1: '0~0' }, '不可调低费率时间段', '未选择'],
  [
    { activity_time1: `${noon('2024-05-01')}~${noon('2024-06-09')}` },
    '不可调低费率时间段',
    '2024-05-01 ~ 2024-06-09',
  ],
])('with %j, %s reads %s', (fields, label, value) => {
  // Sets the few fields that the cases share; each case can override them.
  const shop = { per_person: [], labels: [], min_fee: '3.00', min_range: 2, ...fields } as unknown as ShopInfo
  const facts = Object.values(factsOf(shop)).flat()
  expect(facts.find((fact) => fact.label === label)).toEqual({ label, value })
})
