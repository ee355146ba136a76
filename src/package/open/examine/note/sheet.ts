import type { AnswerCheck, ExamQuestion, ExamSheet } from '@/common/api/records/assessment'
import type { Id } from '@/common/lib/http'
import { listOf } from '@/common/values'

export interface SheetQuestion extends ExamQuestion {
  /** The chosen option; "" until there is one. */
  checked: Id
  /** The backend's verdict. Once it is there, the choice is locked. */
  answerRes?: AnswerCheck
}

/** One list, the answered questions first. */
export const questionsOf = ({ answered_problems, list }: ExamSheet): SheetQuestion[] => [
  ...listOf(answered_problems).map((question) => ({
    ...question,
    checked: question.answer_id,
    answerRes: { is_true: question.sure, analysis: question.analysis },
  })),
  ...listOf(list).map((question) => ({ ...question, checked: '' })),
]

/** The whole sheet as it is handed in: "7:71;8:;9:93". */
export const choiceOf = (questions: SheetQuestion[]) =>
  questions.map(({ id, checked }) => `${id}:${checked}`).join(';')
