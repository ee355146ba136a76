// @unocss-include
import type { ApplicationStatus } from '@/common/api/records/assessment'
import { sameCode } from '@/common/values'

export type Step = 'test' | 'applyTrainer' | 'followTrainer' | 'applyReviewer' | 'queue'

interface Control {
  text: string
  /** Without one, the control only tells the state. */
  step?: Step
  /** Drawn inactive, but a tap still explains why. */
  isLocked?: boolean
}

interface Stage {
  icon: string
  title: string
  lines: string[]
  isPassed: boolean
  controls: Control[]
}

const NO_BREAKS = '开启考试后开始计算时间，中间无法中断/退出'

/**
 * Just the code 0 counts as lacking the test; a missing or different value leaves the later stages
 * unlocked.
 */
export const lacksWrittenTest = (status: ApplicationStatus) => sameCode(status.write, 0)

/**
 * The codes exclude one another: 2 shows the pass, 3 the submitted application with a way to
 * follow it, and 1 or 4 offer applying. A different code gives no control.
 */
function trainerControls(status: ApplicationStatus): Control[] {
  if (sameCode(status.is_teacher, 2)) return [{ text: '已通过' }]
  if (sameCode(status.is_teacher, 3)) return [{ text: '已提交' }, { text: '查看申请', step: 'followTrainer' }]
  if (!sameCode(status.is_teacher, 1, 4)) return []
  return [{ text: '我要申请', step: 'applyTrainer', isLocked: lacksWrittenTest(status) }]
}

/**
 * The conditions here are independent and can add up. With examine_status 1 and want_level 2 the
 * stage offers both applying and the queue; with examine_status 2 and want_level 0 it offers
 * nothing.
 */
function reviewerControls(status: ApplicationStatus) {
  const isReviewer = sameCode(status.examine_status, 2)
  const isJunior = isReviewer && sameCode(status.want_level, 1)
  const controls: Control[] = []
  if (!isReviewer)
    controls.push({ text: '我要申请', step: 'applyReviewer', isLocked: lacksWrittenTest(status) })
  if (isJunior) controls.push({ text: '申请中级审核员', step: 'applyReviewer' })
  // Level 1 opens the queue just for a passed reviewer, while a level above 1 opens it whatever
  // examine_status says.
  if (isJunior || Number(status.want_level) > 1) controls.push({ text: '我的审核', step: 'queue' })
  return controls
}

/**
 * The order is fixed: written test, trainer, reviewer. A passed reviewer stage can still carry
 * controls, so isPassed must not be used to hide them.
 */
export const stagesOf = (status: ApplicationStatus): Stage[] => [
  {
    icon: 'i-ri-draft-line',
    title: '笔试',
    lines: ['完成选择题，系统自动审核', '及格分数为85分'],
    isPassed: !lacksWrittenTest(status),
    controls: [lacksWrittenTest(status) ? { text: '我要申请', step: 'test' } : { text: '已通过' }],
  },
  {
    icon: 'i-ri-presentation-line',
    title: '培训老师线上面试申请',
    lines: ['申请成为培训老师，需1位审核员面试', NO_BREAKS],
    isPassed: sameCode(status.is_teacher, 2),
    controls: trainerControls(status),
  },
  {
    icon: 'i-ri-shield-user-line',
    title: '审核员线上面试申请',
    lines: ['申请成为审核员，需2位审核员面试', NO_BREAKS],
    isPassed: sameCode(status.examine_status, 2),
    controls: reviewerControls(status),
  },
]
