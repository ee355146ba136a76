// @unocss-include
import type { PromoterCentre, TrainerInfo } from '@/common/api/records/referral'
import { sameCode } from '@/common/values'
import type { PagePath } from '@/platform/navigation'

/**
 * A row names its action instead of holding a function, so the rows can be built and tested
 * without any handlers.
 */
export type ActionName = 'askForReview' | 'bindTrainer' | 'applyAsEntry' | 'showAgreement'

/** A row that opens a page, runs an action, or only shows its value. */
interface Entry {
  title: string
  /**
   * A UnoCSS icon class. It has to be written out in full, because UnoCSS finds classes by
   * scanning the source text and gives no style to a name put together at run time.
   */
  icon: string
  /**
   * Either a fixed text or, for "对应的入口达人", a value from the centre.
   */
  value?: string
  to?: PagePath
  action?: ActionName
  /**
   * A row without it is shown. An empty trainer record meets none of the trainer conditions, so
   * those rows stay away until the record is there.
   */
  when?: boolean
}

export const CODE_PAGE = '/package2/ucenter/distribution/invite/index'
export const SHARING_PAGE = '/package2/ucenter/distribution/shareShop/index/index'

/** The rows of the centre, card by card. Those about trainers wait for the trainer record. */
export function entriesOf(centre: PromoterCentre, { exam_review, teacher }: Partial<TrainerInfo>) {
  // prettier-ignore
  const groups: Entry[][] = [
    [
      { title: '提交上级达人审核', icon: 'i-ri-send-plane-line', action: 'askForReview' },
      { title: '我的达人链', icon: 'i-ri-node-tree', to: '/package2/ucenter/distribution/subordinate/index' },
      { title: '我的用户链', icon: 'i-ri-group-line', to: '/package/ucenter/distribution/UserSubordinate/index' },
      { title: '我的快递链', icon: 'i-ri-box-3-line', to: '/package2/ExpressUserChain/index' },
      { title: '绑定老师助手', icon: 'i-ri-user-add-line', action: 'bindTrainer', when: sameCode(exam_review, 0) && sameCode(teacher, 0) },
      { title: '学员列表', icon: 'i-ri-graduation-cap-line', to: '/package/ucenter/teacher/index/index', when: sameCode(exam_review, 1) },
      { title: '贡献排行榜', icon: 'i-ri-trophy-line', to: '/package2/ucenter/distribution/leaderboard/index' },
      { title: '考核中心', icon: 'i-ri-survey-line', to: '/package/open/examine/index/index' },
      { title: '申请入口达人资格', icon: 'i-ri-award-line', action: 'applyAsEntry', when: sameCode(centre.is_commission, 2) },
    ],
    [
      { title: '分享店铺', icon: 'i-ri-share-forward-line', to: SHARING_PAGE },
      { title: '达人协议', icon: 'i-ri-file-text-line', action: 'showAgreement' },
    ],
    [
      { title: '推荐二维码', icon: 'i-ri-qr-code-line', value: '分享好友赚佣金', to: CODE_PAGE },
      { title: '对应的入口达人', icon: 'i-ri-user-star-line', value: centre.fixedEntrance },
    ],
  ]
  // The default applies only where `when` is undefined; a false removes the row. With
  // `exam_review` '1' and `is_commission` '2', "学员列表" and "申请入口达人资格" stay while "绑定老师助手" goes.
  return groups.map((group) => group.filter(({ when = true }) => when))
}
