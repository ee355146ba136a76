/*
 * Builds the review orders a world starts with and the contents they carry, with times relative to
 * the world's clock. sampleOrders makes one order for each entry of typeNames, lets special
 * replace some fields, and adds variants in other states. The contents are built anew for each
 * order, so an edit to one doesn't show in another. The store seeds its list from here, while this
 * module takes only types from the store, which avoids an import cycle at run time.
 */
import dayjs from 'dayjs'
import { secondText } from '@/common/dates'
import type { PromoterRow, ReviewedShop, ReviewInfo } from '../../../src/common/api/records/review'
import type { World } from '../../domain'
import type { ReviewOrder, Seat } from './store'

/**
 * Insertion order matters, because the queue's filter picks a type by its place. The numbers skip
 * 20, so place and type differ at the end. Each entry also gets a sample order.
 */
export const typeNames = new Map([
  [1, '个人资料审核'],
  [2, '骑手入驻审核'],
  [3, '商家入驻审核'],
  [4, '视频面试审核'],
  [5, '审核员面试'],
  [6, '达人链审核'],
  [7, '达人升级审核'],
  [8, '提现审核'],
  [9, '店员关系审核'],
  [10, '店铺信息变更'],
  [11, '头像审核'],
  [12, '昵称审核'],
  [13, '投诉审核'],
  [14, '评价申诉'],
  [15, '担保审核'],
  [16, '营业执照审核'],
  [17, '身份证审核'],
  [18, '手机号审核'],
  [19, '店铺活动审核'],
  [21, '培训老师面试'],
])

const phone = '15500000001'
const idNumber = '990101199003070000'
const idPictures = {
  idpositive_url: '/uploads/review/id-front.svg',
  idnegative_url: '/uploads/review/id-back.svg',
}

/**
 * A function, so that each order gets its own shop object.
 */
const shop = (): ReviewedShop => ({
  phone: '027-55001001',
  shopname: '周记砂锅粥',
  address: '江城市青石区柳巷18号',
  shoplicense: '/uploads/review/licence.svg',
  admin_id: '990100',
  shoptypeids: 12,
})

/**
 * The rows start in different states: 303 already has the uid_level that setUserTransfer sets, and
 * 302 already has the subordinate flag that talentChange sets.
 */
const promoters = (): PromoterRow[] =>
  [12, 5, 0].map((juniorcount, index) => ({
    id: 301 + index,
    uid: 20301 + index,
    juniorcount,
    phone: `1550002030${index + 1}`,
    masterchoice: index === 0 ? 1 : 0,
    clerkischoice: index < 2 ? 1 : 0,
    uid_level: index < 2 ? 0 : 1,
    subordinate: index === 1 ? 1 : 0,
  }))

/**
 * apply_status is the only difference between the two sample orders of type 9: 2 in order 7009 and
 * 4 in order 7031.
 */
const clerkRelation = (apply_status: number) => ({
  info: {
    ...shop(),
    id: 1001,
    unjoinclerknum: 2,
    joinclerknum: 4,
    clerkuid: 10005,
    clerkusername: '陈晓燕',
    clerkphone: '15500000005',
    uid_idcard: idNumber,
    ...idPictures,
    apply_status,
    masterlink: promoters(),
  },
})

/**
 * Gives info as a list of names and values, the shape that infoOf in reviewing turns into an empty
 * object.
 */
function namedValues(world: World, first: [string, string][], ranges: string[]) {
  const day = dayjs.unix(world.time()).startOf('day')
  // Yields two millisecond timestamps joined by a tilde. Index 0 runs from 10:00 to 14:00
  // tomorrow, index 1 covers the same hours a day later.
  const range = (index: number) =>
    [10, 14]
      .map((hour) =>
        day
          .add(index + 1, 'day')
          .hour(hour)
          .valueOf(),
      )
      .join('~')
  // Only the first three names get a range; the fourth stays empty, so a period that was not
  // filled in is shown too.
  const times = ranges.map((name, index) => [name, index < 3 ? range(index) : ''] as const)
  return { info: [...first, ...times].map(([name, value]) => ({ name, value })) }
}

/**
 * The whole record is built on each call and the caller picks one type from it. Types without an
 * entry, such as 4 or 21, get empty contents in sampleOrders.
 */
function contentsByType(world: World, uid: number): Record<number, ReviewOrder['contents']> {
  // The offset for world.time is in minutes: one day back is -1440.
  const daysAgo = (days: number) => secondText(world.time(-days * 24 * 60))
  return {
    1: {
      info: {
        phone,
        time: daysAgo(1),
        username: '周敏',
        idcardname: '周敏',
        idcard: idNumber,
        ...idPictures,
      },
    },
    2: {
      info: {
        phone,
        address: '青石区柳巷一带',
        username: '周敏',
        uids: '10009',
        uid_idcard: idNumber,
        ...idPictures,
        selfie_url: `/uploads/avatar/${uid}.svg`,
        healthy_url: '/uploads/review/health.svg',
      },
    },
    3: {
      info: {
        shop: shop(),
        citylist: [
          { adcode: 990200, name: '临湖市' },
          { adcode: 990100, name: '江城市' },
        ],
        catlist: [
          { id: 11, name: '面馆' },
          { id: 12, name: '粥店' },
        ],
        uids: '10005,10009',
      },
      operation: {
        shop_identity: 1,
        sale_qual: 1,
        group_rule: 0,
        dine_rule: 1,
        goods_rule: 1,
        sticky_rule: 0,
      },
    },
    6: {
      regtime: daysAgo(90),
      shop: shop(),
      othercon: [
        { id: 61, uid: 20105, name: '同一收货地址' },
        { id: 62, uid: 20100, name: '同一设备登录' },
      ],
    },
    9: clerkRelation(2),
    10: namedValues(
      world,
      [
        ['店铺名称', '周记砂锅粥'],
        ['联系电话', '027-55001001'],
        ['店铺地址', '江城市青石区柳巷18号'],
        ['变更原因', '调整费率生效时段'],
      ],
      ['堂食时段', '外卖时段', '团购时段', '其他时段'],
    ),
    13: {
      info: {
        content: '餐品送到时已经洒了一半，骑手没有说明就离开了。',
        type: '配送问题',
        auditee: '50012',
        order_money: '68.00',
        order_goods: [
          { goodsname: '鲜虾干贝砂锅粥（大份）', goodscost: '52.00', goodscount: 1 },
          { goodsname: '水晶虾饺', goodscost: '8.00', goodscount: 2 },
        ],
      },
    },
    15: {
      info: {
        uid: 20101,
        guarantee_uid: uid,
        guarantee_score: 50,
        guarantee_time: daysAgo(40),
        is_bind: 2,
        create_time: daysAgo(1),
      },
    },
    16: { shop: shop() },
    17: { info: { phone, username: '周敏', uid_idcard: idNumber, ...idPictures } },
    18: { info: { phone } },
    19: namedValues(
      world,
      [
        ['店铺名称', '周记砂锅粥'],
        ['活动名称', '午市第二份半价'],
        ['参与商品', '全部砂锅粥'],
        ['每日名额', '50'],
      ],
      ['第一场', '第二场', '第三场', '第四场'],
    ),
  }
}

/**
 * Used both for the sample order of type 5 and for applications made in the demo, so the two have
 * the same shape.
 */
export function reviewerApplication(world: World, guarantee: NonNullable<ReviewInfo['guarantee']>) {
  const exam = (days: number, get_score: number, adopt: number) => ({
    create_time: secondText(world.time(-days * 24 * 60)),
    get_score,
    adopt,
    checker_level: 1,
  })
  // The exam history is fixed: 70 points three days ago with adopt 1, then 90 points yesterday
  // with adopt 2.
  return { info: { choice: [exam(3, 70, 1), exam(1, 90, 2)], guarantee } }
}

/** The order of each type has the id 7000 + type; ids from 7031 on are variants and other states. */
export function sampleOrders(
  world: World,
  { owner, reviewer, candidate }: Record<'owner' | 'reviewer' | 'candidate', number>,
) {
  // The last argument is spread at the end and can replace whole fields. When it brings its own
  // seats, the seat argument has no effect.
  const order = (id: number, type: number, seat: Partial<Seat> = {}, more: Partial<ReviewOrder> = {}) => ({
    id,
    type,
    uid: owner,
    level: type === 3 ? 2 : 1,
    changed: world.time(),
    seats: [{ uid: reviewer, ...seat }],
    contents: contentsByType(world, owner)[type] ?? {},
    ...more,
  })
  const taken = { isTaken: true }
  // The first guarantor gets 50 * 2 = 100 points, the second 50 * 1 = 50.
  const guarantee = [2, 1].map((main_lesser, index) => ({
    uid: candidate,
    guarantee_uid: 20201 + index,
    guarantee_score: 50 * main_lesser,
    main_lesser,
  }))
  // Keyed by type. In type 16 the second seat has passed while the reviewer's is still undecided,
  // so statusOf gives 1, under way, and the reviewer still has to act.
  const special: Record<number, Partial<ReviewOrder>> = {
    5: { uid: candidate, contents: reviewerApplication(world, guarantee) },
    16: { seats: [{ uid: reviewer }, { uid: 20032, ...taken, isPassed: true }] },
    18: { changed: world.time(-2 * 24 * 60) },
    21: { uid: candidate },
  }
  // A rejection completes an order as much as a pass does: 7034 and 7035 both have status 2. The
  // highest id here is 7036, so the first order opened later becomes 7037.
  return [
    ...[...typeNames.keys()].map((type) => order(7000 + type, type, {}, special[type])),
    order(7031, 9, taken, { contents: clerkRelation(4) }),
    order(7032, 18, {}, { uid: reviewer }),
    order(7033, 17, taken),
    order(7034, 2, { ...taken, isPassed: true }),
    order(7035, 1, { ...taken, isPassed: false }),
    order(7036, 13, {}, { isCancelled: true }),
  ]
}
