/*
 * Takes stored applications through the form and back into a query, once in the earlier shape and
 * once in the newer one. The messages of the checks show whether the converted form counts as
 * complete.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { formOf, pictureChecks, queryOf, shopChecks } from './application'

/**
 * A joinclerknum of 0 is a valid answer here and must pass the check for a missing number.
 */
const kept = {
  id: 5,
  is_pass: 0,
  phone: '155',
  shopname: '周记',
  address: '柳巷',
  joinclerknum: 0,
  license_number: 'L1',
}
const papers = { shoplicense: '/1', hygiene_permit: '/2', facade_photo: '/3', id_card: '/4,/5' }
const adcode = { adcode: 42, name: '江城市' }
const category = { id: 3, name: '粥店' }

test('a stored application goes back with all its fields, also with its way of ordering', () => {
  const form = formOf({
    ...kept,
    ...papers,
    adcode,
    shoptype: category,
    place_order: 2,
    other_photo: ['/6', '/7'],
  })
  expect(firstError([...shopChecks(form), ...pictureChecks(form)])).toBeUndefined()
  // The ID card is split in the form and joined again, and license is filled from license_number.
  expect(queryOf(form)).toEqual({
    ...kept,
    ...papers,
    ...{ adcode: 42, cityName: '江城市', shoptype: 3, shoptypeDesc: '粥店' },
    ...{ license: 'L1', uids: '', place_order: 2, other_photo: '/6,/7' },
  })
})

test('an application of the newer form gives its first category and its ID card', () => {
  const otherPic = { '0001': { id: 1, public_path: '/front' } }
  // There is no id_card, so the front picture comes from otherPic; the back has no entry and stays
  // empty.
  const form = formOf({ ...kept, adcode: null, shoptype: [category, { id: 4, name: '面馆' }], otherPic })
  expect(form).toMatchObject({ shoptype: 3, idFront: '/front', idBack: '', other_photo: [], place_order: 1 })
  expect(firstError(shopChecks(form))).toBe('请选择城市')
})
