/*
 * Checks readWriteOffCode on whole scanned texts. toEqual treats an undefined type like a missing
 * one, so rows without a type simply omit it.
 */
import { expect, it } from 'vitest'
import { readWriteOffCode } from './code'

it.each([
  ['123&type=1', { id: '123', type: '1', isDirect: false }],
  ['123&type=1&x=9', { id: '123', type: '1', isDirect: false }],
  ['123&type=2type=3', { id: '123', type: '2', isDirect: false }],
  ['77&type=4&juan_id', { id: '77', type: '4', isDirect: true }],
  ['123&x=9', { id: '123', isDirect: false }],
  ['123', { id: '123', isDirect: false }],
])('reads %s', (text, code) => expect(readWriteOffCode(text)).toEqual(code))
