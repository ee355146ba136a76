import type { Article } from '../../../src/common/api/records/promotions'

/** By `type`: 1 to read before creating a promotion, 2 common questions. */
export const articles: Record<number, Article[]> = {
  1: [
    {
      title: '优惠的成本由谁承担？',
      content:
        '<p>店铺优惠由<b>商家</b>承担，在每笔订单结算时扣除。</p><img src="/uploads/image/COUPON.png" width="80">',
    },
    {
      title: '哪些优惠可以同时使用？',
      content:
        '<ul><li>新客立减可与满减同时使用</li><li>折扣商品不参与满减</li></ul><script>console.error("ran")</script>',
    },
  ],
  2: [
    { title: '活动可以提前结束吗？', content: '<p>可以。关闭“生效”并保存即可，已下的订单不受影响。</p>' },
    { title: '顾客退款后优惠怎么算？', content: '<p>按顾客实付金额退款，优惠不再从结算中扣除。</p>' },
  ],
}
