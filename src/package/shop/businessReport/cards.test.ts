/*
 * Checks which figures of the dated groups reach the takings and settlement cards, and which lines
 * disappear when a figure is not set.
 */
import { expect, test } from 'vitest'
import type { ReportGroup } from '@/common/api/records/reports'
import { reportCards } from './cards'

test('a later group wins; "￥0" shows a line, while 0, null and empty text hide it', () => {
  const { takings } = reportCards(
    {
      recieve_log: [{ name: '挂账', money: 0 }],
      20230224: { tangshi_daodian: '￥2' },
      20221007: {
        tangshi_daodian: '￥1',
        tangshi_xianshang: '￥0',
        panpuka_zhifu: 0,
        tuangouzhifu: null,
        xianjin_zhifu: '',
      },
    },
    '7天',
  )
  expect(takings[1]!.title).toBe('7天实收')
  // 挂账 keeps its 0 because listed rows are not filtered, and the last line is a plain one, which
  // stands even without a value.
  expect(takings[1]!.lines.map(({ label, value }) => [label, value])).toEqual([
    ['堂食（到店）', '￥2'],
    ['线上支付', '￥0'],
    ['挂账', 0],
    ['堂食（跑腿）', undefined],
  ])
})

// '￥0' counts as set for T1 but removes the dine-in line from the refunds, where a missing figure
// keeps it.
test.each<[ReportGroup, string[]]>([
  [{ jiesuan_t1: '￥9' }, ['外卖', '团购']],
  [{ jiesuan_t1: '￥9', t1_tangshi: '￥0' }, ['外卖', '团购', '堂食']],
  [{ kuari_t1: '￥9', kr_tangshi: '￥0' }, ['外卖', '团购']],
  [{ kuari_t1: '￥9' }, ['外卖', '团购', '堂食']],
])('the settlement %o unfolds into %o', (group, labels) => {
  const { settlement } = reportCards({ 20230406: group }, '今日')
  expect(settlement.lines.flatMap(({ parts = [] }) => parts.map(({ label }) => label))).toEqual(labels)
})
