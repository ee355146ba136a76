/*
 * Builds the comments a shop starts with: 25 generated rows and two unread for the sample shop,
 * none for others. Customers, dishes and opinions are lists of different lengths that are cycled
 * by index, so their combinations vary. The result is kept for each shop in a slice of the world.
 */
import type { CommentRow } from '@/common/api/records/comment'
import { minuteText } from '@/common/dates'
import type { World } from '../../domain'
import { SAMPLE_SHOP } from '../../people'

const customers = ['爱喝粥的阿宁', '李思远', '王阿姨', '高青禾', '小宋', '唐雨桐', '老潘', '叶知秋', '黄小鱼']

const dishes = [
  { goodsname: '皮蛋瘦肉粥', img: '/uploads/goods/century.svg' },
  { goodsname: '虾饺皇', img: '/uploads/goods/dumplings.svg' },
  { goodsname: '生滚鱼片粥', img: '/uploads/goods/fish.svg' },
  { goodsname: '香煎萝卜糕', img: '/uploads/goods/turnip.svg' },
  { goodsname: '窝蛋牛肉粥', img: '/uploads/goods/beef.svg' },
]

/**
 * The third element holds only the fields that differ from an ordinary reviewed comment.
 */
const opinions: [point: number, content: string, state: Partial<CommentRow>][] = [
  [5, '粥熬得很稠，送到还是烫的，虾饺里真的有两只虾。', { audit_status: 0 }],
  [2, '等了快五十分钟，备注了不要香菜还是放了。', {}],
  [
    5,
    '吃了三年的老店，味道一直没变。',
    { repstatus: 1, replycontent: '谢谢您一直惦记，下次来送您一碟小菜！' },
  ],
  [1, '加我好友领红包，全城最低价。', { is_delete: 1 }],
  [4, '分量足，就是萝卜糕稍微有点油。', { operation: 0 }],
  [1, '走错店了，不是评价这家。', { audit_status: 2 }],
]

const seed = (world: World) =>
  Array.from({ length: 25 }, (_, index): CommentRow => {
    // With six opinions, index 7 takes the second one again.
    const [point, content, state] = opinions[index % opinions.length]!
    const goodslist = [index, index + 1].map((at) => dishes[at % dishes.length]!)
    // Ids fall from 9025 to 9001 as the times go back, so the rows are newest first. `state` is
    // spread last to override the defaults. At index 2 the comment is 1255 minutes old and its
    // reply 1220, so the reply came 35 minutes later.
    return {
      id: 9025 - index,
      username: customers[index % customers.length]!,
      logo: `/uploads/customer/${index % customers.length}.svg`,
      addtime: minuteText(world.time(-35 - index * 610)),
      point,
      content,
      commentimg: index % 4 ? [] : goodslist.map(({ img }) => img),
      goodslist,
      audit_status: 1,
      is_delete: 0,
      operation: 1,
      repstatus: 0,
      replytime: state.repstatus ? minuteText(world.time(-index * 610)) : '',
      replycontent: '',
      ...state,
    }
  })

export const commentsOf = (world: World, shopId: number) =>
  world.slice(`comments of ${shopId}`, () =>
    shopId === SAMPLE_SHOP ? { rows: seed(world), unread: 2 } : { rows: [], unread: 0 },
  )
