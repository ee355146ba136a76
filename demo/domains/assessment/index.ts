/*
 * Joins the operations of the six assessment modules into one table and lists the pages on which
 * their sample data can be seen. The review details are not listed one by one: `pages` derives an
 * entry from each key of `reviewTexts`. A further review type with contents therefore needs its
 * text there, besides its sample order.
 */
import type { Domain, SamplePage } from '../../domain'
import { applying } from './applying'
import { exams } from './exams'
import { guarantees } from './guarantees'
import { interviews } from './interviews'
import { reviewing } from './reviewing'
import { training } from './training'

/**
 * Where two modules use the same verb and path, the one spread later wins silently, so keys must
 * differ between modules.
 */
export const operations: Domain = {
  ...exams,
  ...interviews,
  ...guarantees,
  ...reviewing,
  ...applying,
  ...training,
}

/** A text from the sample order of each review type that has contents. */
const reviewTexts = {
  1: '990101199003070000',
  2: '青石区柳巷一带',
  3: '粥店',
  5: '主担保的担保人',
  6: '上上上级id',
  9: '达人id:20301',
  10: '调整费率生效时段',
  13: '洒了一半',
  15: '担保人解除担保',
  16: '周记砂锅粥',
  17: '990101199003070000',
  18: '15500000001',
  19: '午市第二份半价',
  21: '姓名：苏晴',
}

/**
 * Key 13 of `reviewTexts` becomes `detail?id=7013`, so a sample order's id has to be 7000 plus its
 * type. Order 7013 is listed a second time without an account, which opens it as `owner` and looks
 * for another of its texts.
 */
export const pages: SamplePage[] = [
  { address: 'package/open/examine/index/index', account: 'candidate', text: '已提交' },
  { address: 'package/open/examine/index/regular', text: '考核中心' },
  { address: 'package/open/examine/note/index?type=0', text: '商家入驻时必须提供哪项证照' },
  { address: 'package/open/examine/index/Application', account: 'candidate', text: '开始答题' },
  { address: 'package/open/examine/index/applicationAudit', account: 'candidate', text: '开始答题' },
  { address: 'package/open/examine/index/talent', text: '未通过' },
  { address: 'package/open/examine/vouch/index', text: '担保人id:20202' },
  { address: 'package/open/examine/live/index', text: '上传身份证正面' },
  { address: 'package/open/train/index/index', text: '15500020031' },
  { address: 'package/open/train/apply/index', text: '可预约：8' },
  { address: 'package/ucenter/teacher/index/index', account: 'reviewer', text: '王海涛' },
  { address: 'package2/ucenter/guarantor/index/index', account: 'reviewer', text: '被担保人 20101' },
  { address: 'package/open/audit/index/index', account: 'reviewer', text: '骑手入驻审核' },
  { address: 'package/open/audit/setup/setup', account: 'reviewer', text: '申请中级审核员' },
  ...Object.entries(reviewTexts).map(([type, text]) => ({
    address: `package/open/audit/detail/detail?id=${7000 + Number(type)}`,
    account: 'reviewer',
    text,
  })),
  { address: 'package/ucenter/Audit/Audit', text: '示例审核员甲' },
  { address: 'package/ucenter/Audit/AuditDetail?id=7013', text: '鲜虾干贝砂锅粥' },
  { address: 'package/ucenter/reviewDetails/reviewDetails?id=7003&current=0', text: '粥店' },
]
