/*
 * Runs the written exam and the interviews as multiple-choice papers. Answers checked along the
 * way are remembered per member and type, and `sheet` uses them to split the paper into answered
 * and remaining questions. Handing in goes by the request's `choice` text instead: `mark` scores
 * it and forgets the remembered answers. A written pass is noted in the member's standing, an
 * interview score on the interviewer's seat.
 */
import type { AnswerCheck, ExamSheet } from '../../../src/common/api/records/assessment'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { interviewOf } from './interviews'
import { interviewPaper, writtenPaper } from './questions'
import { perMember, REVIEWER_INTERVIEW, seatsOf, standingOf, TRAINER_INTERVIEW } from './store'

const PASS_MARK = 85

/** The paper that the call is about, and the option chosen for each question that has been checked. */
function examOf({ world, uid, params }: Call) {
  const type = Number(params.type ?? 0)
  // Type 0, also the default, is the written exam. The other types share one paper, but the type
  // in the key keeps their answers apart.
  const chosen = perMember(world, `examAnswers${type}`, uid, () => new Map<number, number>())
  return { paper: type ? interviewPaper : writtenPaper, chosen }
}

function sheet(call: Call): ExamSheet {
  const { paper, chosen } = examOf(call)
  const answered_problems = paper
    .filter(({ id }) => chosen.has(id))
    .map(({ correct, ...question }) => {
      // `correct` has been taken out of the question, so the client learns only whether its own
      // choice was right.
      const answer_id = chosen.get(question.id)!
      return { ...question, answer_id, sure: Number(answer_id === correct) }
    })
  const list = paper
    .filter(({ id }) => !chosen.has(id))
    .map(({ id, content, answer }) => ({ id, content, answer }))
  // Stays a valid index into the paper: of 10 questions, 3 answered give 3, but all 10 give 9.
  return { answered_problems, list, num: Math.min(chosen.size, paper.length - 1) }
}

function check(call: Call): AnswerCheck {
  const { paper, chosen } = examOf(call)
  const question = paper.find(({ id }) => id === Number(call.params.problem_id))
  if (!question) throw new Refusal('题目不存在')
  // The first choice stands; checking the question again reports on that one, whatever `answer_id`
  // says now.
  if (!chosen.has(question.id)) chosen.set(question.id, Number(call.params.answer_id))
  return { is_true: Number(chosen.get(question.id) === question.correct), analysis: question.analysis }
}

/** The share of correct answers. The next sheet starts empty. */
function mark(call: Call) {
  const { paper, chosen } = examOf(call)
  const pairs = String(call.params.choice).split(';')
  chosen.clear()
  // Only a whole "id:option" pair counts, so a question left out is wrong. With 17 of 20 right
  // this gives 0.85, which `choiceAnswer` turns into 85 points, just enough.
  return paper.filter(({ id, correct }) => pairs.includes(`${id}:${correct}`)).length / paper.length
}

/** The interview of the named interviewer; with 0, the first one that is open. */
function openInterview(call: Call, interviewer: unknown) {
  const order = interviewOf(call, Number(call.params.type) === 1 ? TRAINER_INTERVIEW : REVIEWER_INTERVIEW)
  const seat = (order ? seatsOf(order) : []).find(
    ({ uid, isConfirmed, score }) =>
      isConfirmed && score === undefined && [0, uid].includes(Number(interviewer)),
  )
  if (!order || !seat) throw new Refusal('面试尚未开始')
  return { order, seat }
}

export const exams: Domain = {
  'GET /api/examine/writeQuestionList': sheet,
  'GET /api/examine/choiceMultiple': check,
  'GET /api/examine/choiceAnswer': (call) => {
    const points = Math.round(100 * mark(call))
    if (points < PASS_MARK) return answer({ msg: `得分${points}分，未通过，请重新答题` })
    standingOf(call.world, call.uid).write = 1
    return answer({ msg: `得分${points}分，恭喜通过笔试` })
  },

  'GET /api/examine/interviewQuestion': (call) => {
    openInterview(call, call.params.examine)
    return sheet(call)
  },
  'GET /api/examine/immediateAnswer': check,
  'GET /api/examine/interviewAnswer': (call) => {
    // Comes before `mark`, so a refusal leaves the remembered answers alone. The score then runs
    // from 40 with nothing right to 100.
    const { order, seat } = openInterview(call, call.params.audit_id)
    // Never 0, which would read as "not answered yet".
    seat.score = 40 + Math.round(60 * mark(call))
    order.changed = call.world.time()
    return answer({ msg: '交卷成功，请等待审核' })
  },
}
