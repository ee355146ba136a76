/*
 * Runs the rules for stages and interviews on small records and compares what a page would show.
 * Each case names just the fields that differ from a base record, so the base values are part of
 * every expectation. Codes appear both as numbers and as strings, because the rules have to accept
 * either.
 */
import { expect, it } from 'vitest'
import type { ApplicationStatus, ReviewerInterview } from '@/common/api/records/assessment'
import { reviewerInterview, trainerInterview } from './interview'
import { stagesOf } from './stages'

// The three texts of a row belong to the written test, the trainer stage and the reviewer stage,
// in that order. An empty text means that the stage has no control.
it.each<[object, string[]]>([
  [{ write: '0' }, ['我要申请', '我要申请(locked)', '我要申请(locked)']],
  [{ is_teacher: 4, examine_status: 3 }, ['已通过', '我要申请', '我要申请']],
  [{ is_teacher: 0, want_level: 2 }, ['已通过', '', '我要申请 我的审核']],
  [{ is_teacher: '3', want_level: 1 }, ['已通过', '已提交 查看申请', '我要申请']],
  [{ is_teacher: 2, examine_status: '2', want_level: '1' }, ['已通过', '已通过', '申请中级审核员 我的审核']],
  [{ examine_status: 2, want_level: 3 }, ['已通过', '我要申请', '我的审核']],
])('offers the stages of %j', (changes, offered) => {
  // The base applicant has passed the written test and may apply for both roles. The changes are
  // spread last so that they win.
  const status: ApplicationStatus = {
    write: 1,
    is_teacher: 1,
    examine_status: 1,
    want_level: 0,
    guarantee: 0,
    ...changes,
  }
  // The controls of a stage are joined by spaces, and a locked one is marked, so one string covers
  // text, order and lock.
  const texts = stagesOf(status).map(({ controls }) =>
    controls.map(({ text, isLocked }) => (isLocked ? `${text}(locked)` : text)).join(' '),
  )
  expect(texts).toEqual(offered)
})

it.each([
  [1, { sheet: undefined, isHandedIn: false }],
  [2, { sheet: { type: 1 } }],
  [3, { sheet: undefined, isHandedIn: true }],
  [4, { verdict: 'passed', score: 88 }],
  [5, { verdict: 'failed', score: 88 }],
])('shows a trainer interview in state %i', (status, shown) => {
  expect(trainerInterview({ status, logo: '', fraction: 88 })).toMatchObject(shown)
})

const marking = { label: '审核员审核试卷中' }

// With 80 for the first seat and the second still unconfirmed, no sheet is offered. Once
// interview_confirm2 is 2, the sheet goes to interviewer 12.
it.each<[string, Partial<ReviewerInterview>, object]>([
  [
    'starts with the first interviewer',
    { audit_uid2: '', interview_num1: '0' },
    { sheet: { type: 2, examine: 11 }, interviewers: [{ isCurrent: true }, { label: '未分配审核员' }] },
  ],
  [
    'does not reopen a sheet that was handed in',
    { interview_num1: 80 },
    { sheet: undefined, isHandedIn: false },
  ],
  ['goes on to the second', { interview_num1: 80, interview_confirm2: 2 }, { sheet: { examine: 12 } }],
  [
    'waits for the marks',
    { interview_num1: 80, interview_num2: 90 },
    { isHandedIn: true, interviewers: [marking, marking] },
  ],
  [
    'passes with the higher score',
    { adopt: 2, interview_num1: '90', interview_num2: '100' },
    { verdict: 'passed', score: 100 },
  ],
  [
    'fails with the lower score',
    { adopt: 4, interview_num1: '90', interview_num2: '100' },
    { verdict: 'failed', score: 90 },
  ],
])('a reviewer interview %s', (_, changes, shown) => {
  // By default the first interviewer has confirmed and has no score, so theirs is the current
  // seat.
  const first = { audit_uid1: 11, logo1: '', interview_confirm1: 2, interview_num1: '' }
  // The second is assigned but has not confirmed, which keeps this seat from becoming current
  // until a case changes it.
  const second = { audit_uid2: 12, logo2: '', interview_confirm2: 1, interview_num2: '' }
  expect(reviewerInterview({ adopt: 1, ...first, ...second, ...changes })).toMatchObject(shown)
})
