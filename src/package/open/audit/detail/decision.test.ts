/*
 * Checks which step an audit order offers and what passing it sends. The step depends on the
 * order's type, its status and the confirmation state in `info`, and passing needs further choices
 * for some types.
 */
import { expect, it } from 'vitest'
import type { ReviewOrderDetail } from '@/common/api/records/review'
import { firstError } from '@/common/checks'
import { noChoices } from '@/features/review/types'
import { nextStep, passChecks, passRequest } from './decision'

/**
 * An untouched order offers the decision, so each case lists just what differs.
 */
const order = (changes: object): ReviewOrderDetail => ({
  id: '8',
  type: 1,
  uid: 5,
  status: 1,
  is_examine: 0,
  ...changes,
})

// Codes arrive as numbers or as text, and both must work. `undefined` means that no step is
// offered.
it.each([
  [{ is_examine: '0' }, 'decide'],
  [{ is_examine: 1 }, 'decided'],
  [{ status: '2' }, undefined],
  [{ type: 5, info: { interview_confirm: 1 } }, 'confirmInterview'],
  [{ type: '5', info: { interview_confirm: '2' } }, 'decide'],
  [{ type: 21, info: { examine_confirm: 1 } }, undefined],
  [{ type: 21, info: { examine_confirm: 2 } }, 'decide'],
  [{ type: 21, info: { examine_confirm: 3 } }, undefined],
])('offers for %j: %s', (changes, step) => {
  expect(nextStep(order(changes))).toBe(step)
})

const pass = { id: '8', adopt: 2, note: '' }
const parting = { type: 9, info: { apply_status: 4 } }

// The last column holds either a message or a request, as the request is compared when no check
// fails. For type 6 the superior goes out as `relationuid`, and `develop` is 2 when `isInShop` is
// set. The allocation is required for the first order but isn't expected in the request.
it.each([
  [parting, {}, '请选择分配方时'],
  [parting, { allocation: 2 }, pass],
  [{ type: 9, info: { apply_status: 2 } }, {}, pass],
  [{ type: 6 }, {}, '请输入上级id'],
  [{ type: 6 }, { superior: '77' }, { ...pass, relationuid: '77', develop: 1 }],
  [{ type: 6 }, { superior: '77', isInShop: true }, { ...pass, relationuid: '77', develop: 2 }],
])('passes %j with %j', (changes, chosen, outcome) => {
  const choices = { ...noChoices(), ...chosen }
  expect(firstError(passChecks(order(changes), choices)) ?? passRequest(order(changes), choices)).toEqual(
    outcome,
  )
})
