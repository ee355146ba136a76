/*
 * Checks that overlapping loads keep the newest question's answer: the second is answered first,
 * and the late first one must not replace it.
 */
import { expect, it } from 'vitest'
import { usePageLoad } from './pageLoad'

it('keeps the answer to the last question, also when an older one is answered later', async () => {
  const answers: ((text: string) => void)[] = []
  const ask = () => new Promise<string>((resolve) => answers.push(resolve))
  const { answer, load } = usePageLoad(ask, { gate: false, on: 'call' })
  const loads = [load(), load()]
  answers[1]!('30 days')
  answers[0]!('7 days')
  await Promise.all(loads)
  expect(answer.value).toBe('30 days')
})
