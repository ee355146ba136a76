/*
 * Checks that answered and open questions merge into one list and are written out in that order,
 * with nothing after the colon for a skipped question.
 */
import { expect, it } from 'vitest'
import { choiceOf, questionsOf } from './sheet'

it('hands in resumed, skipped and new answers in the order of the sheet', () => {
  const question = (id: number) => ({ id, content: '', answer: [] })
  const questions = questionsOf({
    answered_problems: [{ ...question(9), answer_id: 93, sure: 1, analysis: '' }],
    list: [question(7), question(8)],
    num: 1,
  })
  // Index 2 is question 8, since the answered 9 leads.
  questions[2]!.checked = 81
  expect(choiceOf(questions)).toBe('9:93;7:;8:81')
})
