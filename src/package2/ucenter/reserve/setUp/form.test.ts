/*
 * Follows station settings from a backend answer through `formOf` into the form and back through
 * `bodyOf`. The shared record mixes numbers with numeric text, so an unwanted conversion on the
 * way would show in the comparison.
 */
import { expect, test } from 'vitest'
import { bodyOf, formOf } from './form'

const stored = {
  is_scheduled: 1,
  is_scheduled_rev: 0,
  is_gift: 1,
  gift_money: '10.00',
  gift_number: 2,
  scheduled_require: '放门口',
  package_monthly: 1,
  new_user_monthly_number: 7,
  reservation_door_monthly: 1,
  reservation_door_monthly_number: '30',
  parcel_chargeback_setting: [3, '1', '0.5'],
  door_parcel_chargeback_setting: ['2', '2', '1'],
  withholding_fee: '1.5',
  door_withholding_fee: 2,
  arrears_amount: ['5', 7],
  appointment_time: ['08:00-12:00', '14:00-20:00'],
  appointment_not_time: [2],
  reservation_appointment_time: [],
  reservation_appointment_not_time: [],
}

// `shopid` is dropped because the form picks its fields by name. A missing `arrears_amount` in
// stored settings becomes two blanks, not the default 3 and 10.
test('untouched settings go back as they came, without the fields that only the backend keeps', () => {
  const answer = { ...stored, shopid: 1000 }
  expect(bodyOf(formOf(answer))).toEqual(stored)
  expect(bodyOf(formOf({ ...stored, arrears_amount: undefined })).arrears_amount).toEqual(['', ''])
})

// Without `gift_money` the whole answer is passed over, so even its `is_scheduled: 1` comes back
// as 0.
test('a station without stored settings starts from the defaults, whatever else the answer holds', () => {
  expect(bodyOf(formOf({ is_scheduled: 1 }))).toMatchObject({
    is_scheduled: 0,
    arrears_amount: ['3', '10'],
    appointment_time: ['08:00-20:00'],
    reservation_appointment_time: ['19:00-21:30'],
    reservation_appointment_not_time: [1, 3],
  })
})

test('an empty list keeps a row to fill in; unfinished rows are left out and days are sorted', () => {
  const form = formOf(stored)
  expect(form.reservation_appointment_time).toHaveLength(1)
  // This row has no end and must not reach the body, while day 1, added after 2, must come out
  // before it.
  form.appointment_time.push({ start: '21:00', end: '' })
  form.appointment_not_time.push(1)
  expect(bodyOf(form)).toEqual({ ...stored, appointment_not_time: [1, 2] })
})
