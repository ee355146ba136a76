/*
 * Combines the five route tables of the referral features into one map and pairs page addresses
 * with a text. Many of the texts come from generated sample rows, so changing the number
 * arithmetic in those samples changes what belongs here.
 */
import type { Domain, SamplePage } from '../../domain'
import { chainOperations } from './chains'
import { declarationOperations } from './declarations'
import { promoterOperations } from './promoter'
import { sharingOperations } from './sharing'
import { statementOperations } from './statements'

/**
 * On equal keys the later table replaces the earlier without notice.
 */
export const operations: Domain = {
  ...chainOperations,
  ...declarationOperations,
  ...promoterOperations,
  ...sharingOperations,
  ...statementOperations,
}

const CENTRE = 'package2/ucenter/distribution'

/**
 * Some texts can be traced to the samples: the first junior of 41000 is 41000 + 3001 = 44001,
 * hence "155****4001", and 42000 leads to 45001 likewise. The first commission of 86 cents gives
 * "+0.86", and the fourth points row, 12 + 51, gives "-63". The `link` value is percent-encoded
 * because it sits inside another query string.
 */
export const pages: SamplePage[] = [
  { address: `${CENTRE}/index/index`, text: '推荐码：HP0001' },
  { address: `${CENTRE}/subordinate/index`, text: 'uid:41000' },
  { address: `${CENTRE}/subordinate/subordinate?id=41000`, text: '155****4001' },
  { address: 'package/ucenter/distribution/UserSubordinate/index', text: 'uid:42000' },
  { address: 'package/ucenter/distribution/UserSubordinate/subordinate?id=42000', text: '155****5001' },
  { address: 'package2/ExpressUserChain/index', text: 'UID:43000' },
  { address: `${CENTRE}/brokerage/index`, text: '今日收益佣金' },
  { address: `${CENTRE}/commissionDetails/index`, text: '+0.86' },
  { address: `${CENTRE}/integralDetail/integralDetail`, text: '-63积分' },
  { address: `${CENTRE}/withdrawalsRecord/withdrawalsRecord`, text: '待审核' },
  { address: `${CENTRE}/qa/index`, text: '订单完成后返佣金' },
  { address: `${CENTRE}/invite/index`, text: 'HP0001' },
  { address: `${CENTRE}/leaderboard/index`, text: '3260' },
  { address: `${CENTRE}/shareShop/index/index`, text: '老林面馆·南门店' },
  { address: `${CENTRE}/shareShop/shareLink/index?id=1001`, text: '半年售14' },
  {
    address: `${CENTRE}/shareShop/friendsList/friendsList?link=https%3A%2F%2Fexample.com%2Fs%2F1001`,
    text: '爱喝粥的阿宁',
  },
  { address: 'package/ucenter/invite/index/index', text: '股份、店铺' },
  { address: 'package/ucenter/invite/myConnectionList/index', text: '房东/债权债务' },
  { address: 'package/ucenter/protocol/index/index', text: '用户协议' },
  { address: 'package/ucenter/protocol/deatail/deatail?i=2', text: '推荐与佣金' },
  { address: 'package/ucenter/protocol/deatail/deatail?i=kdxy', text: '计费方式' },
  { address: 'package/ucenter/distribution/fairAgreement/index', text: '商户承诺' },
]
