/*
 * Holds the members and shops that the other domains look up, change and check rights against.
 * Both lists sit in one slice of the world, with seed as the maker of their first contents, and
 * the lookups hand out the stored records themselves, so a change to one is seen everywhere.
 * addMember and shop() fill in complete records from a few given values, for the samples as well
 * as for members and shops that come later. Uids follow the position in the list, and tokens
 * follow the uids, so the order of the seeds matters and members must stay in the list.
 */
import { type Call, Refusal, type World } from './domain'

/** The one shop that has sample data in every domain. */
export const SAMPLE_SHOP = 1001

/** What only the member's own centre reads. */
const centre = {
  commission: '128.60',
  score: 2360,
  is_shop_status: 0,
  shop_pass: 0,
  shop_review_status: 0,
  current_master: 0,
  auto_confirm: 1,
  is_master: 1,
  clerk_status: 0,
  apply_status: 0,
  is_exempt: 0,
  is_relation: 1,
  invitecode: '',
  is_read_singe: 1,
  single_id: 9,
  is_sign_fair: 1,
  private_domain_status: 0,
  is_pickup: 0,
  is_sorting: 0,
}

type Centre = typeof centre

/** The members and shops that every domain knows. Fields are named as they travel. */
export interface Member extends Centre {
  /**
   * 10001 plus the position in the list, which is why a deleted member's record has to stay.
   */
  uid: number
  /** Sign-in name; the phone number serves too. */
  account: string
  password: string
  /** The password before the management tab. State 1: set, 2: never asked, 3: not wanted. */
  management: { state: 1 | 2 | 3; password: string }
  /** The shops this member can enter. */
  shops: number[]
  /** The current one, 0 without any. */
  shopid: number
  username: string
  realname: string
  userlogo: string
  /**
   * Empty when there is none. Several members may have it empty, since memberByName does not
   * search for an empty name.
   */
  phone: string
  openid: string
  isBindPhone: 0 | 1
  isweixin: 0 | 1
  isalipay: 0 | 1
  identity_text: string
  /** 2 owner, 1 clerk, 0 neither. */
  is_clerk: 0 | 1 | 2
  /** 0 under review, 1 approved, 2 refused. */
  is_pass: 0 | 1 | 2
  /** 1 running, 2 stopped. */
  is_stop_service: 1 | 2
  is_manage: 0 | 1
  is_rider: 0 | 1
  is_courier: 0 | 1
  is_stage: 0 | 1
  /** The rights on the shop's orders and till. */
  identity_authority: 0 | 1
  cash_status: 0 | 1
  /** Messaging account. */
  txim_merchant_account: string
}

export interface Shop {
  id: number
  shopname: string
  shoplogo: string
  shopphone: string
  shopaddress: string
  lat: number
  lng: number
  /**
   * Spans as text, such as "06:30~14:00", one entry for each part of the day.
   */
  opentime: string[]
  postdate: string[]
  /** 1 open, 0 closed: eating in, takeaway. */
  is_open: number
  wm_is_open: number
  /** Whether the shop can be found by customers at all. */
  is_online: number
  /**
   * Lets shop() return the many further settings without naming them here; reading one gives
   * unknown.
   */
  [field: string]: unknown
}

interface People {
  members: Member[]
  shops: Shop[]
}

/**
 * Members and shops are made together, as the seeded members refer to the shops by id.
 */
const people = (world: World) => world.slice<People>('people', seed)

export const membersOf = (world: World) => people(world).members
export const memberById = (world: World, uid: number) => membersOf(world).find((one) => one.uid === uid)
export const shopById = (world: World, id: number) => people(world).shops.find((one) => one.id === id)

/** The signed-in member. */
export const me = ({ world, uid }: Call) => memberById(world, uid)!

/** By sign-in name or phone number. */
export const memberByName = (world: World, name: string) =>
  membersOf(world).find((one) => name !== '' && (one.account === name || one.phone === name))

/**
 * The first seeded member, owner, has the token "demo-10001".
 */
const TOKEN = 'demo-'
/** The same after a reset or restart, so that phones stay signed in. */
export const tokenOf = (member: Member) => TOKEN + member.uid
/**
 * Compares with the token of each member instead of cutting the uid out, so a value of another
 * type or with other text simply finds nobody.
 */
export const memberByToken = (world: World, token: unknown) =>
  membersOf(world).find((one) => tokenOf(one) === token)

export function addMember(members: Member[], given: Partial<Member> & Pick<Member, 'account'>): Member {
  // The first member gets 10001, the second 10002. If a record were taken out of the list, the
  // next member would get a uid that is already in use.
  const uid = 10001 + members.length
  // The order of the spreads counts: centre brings an empty invitecode, the line after it puts in
  // the real one, and given comes last to win over all defaults. For uid 10001 the phone is
  // 15500000001 and the invitecode HP0001. The current shop is the first of the given ones, so
  // owner3 starts in 1002.
  const member: Member = {
    uid,
    password: 'demo123',
    management: { state: 3, password: '' },
    shops: [],
    shopid: given.shops?.[0] ?? 0,
    username: given.account,
    realname: '',
    userlogo: `/uploads/avatar/${uid}.svg`,
    phone: `1550000${String(uid).slice(-4)}`,
    openid: `openid-${uid}`,
    isBindPhone: 1,
    isweixin: 0,
    isalipay: 0,
    identity_text: '会员',
    is_clerk: 0,
    is_pass: 0,
    is_stop_service: 1,
    is_manage: 0,
    is_rider: 0,
    is_courier: 0,
    is_stage: 0,
    identity_authority: 0,
    cash_status: 0,
    txim_merchant_account: `merchant_${uid}`,
    ...centre,
    invitecode: `HP${String(uid).slice(-4)}`,
    ...given,
  }
  members.push(member)
  return member
}

/** A shop that opens after the start. */
export function addShop(world: World, name: string, address: string, lat: number, lng: number) {
  const { shops } = people(world)
  // One above the highest id, so the first shop added to the seeds gets 1007. As that is not below
  // 1005, shop() makes it closed and not online.
  const added = shop([Math.max(...shops.map(({ id }) => id)) + 1, name, address, lat, lng, ''])
  shops.push(added)
  return added
}

/**
 * Spread into the seeds before their own fields, so that a seed can take single rights back.
 */
const owner = {
  identity_text: '店主',
  is_clerk: 2,
  is_pass: 1,
  is_manage: 1,
  current_master: 1,
  identity_authority: 1,
  cash_status: 1,
} as const
/**
 * The owner's rights with another is_clerk: a clerk can do what identity_authority, cash_status
 * and is_manage allow but does not pass isOwner.
 */
const clerk = { ...owner, identity_text: '店员', is_clerk: 1 } as const

/**
 * The order gives the uids: owner is 10001, clerk 10005, rider 10009. A seed put in between moves
 * all later ones and their tokens, so new accounts belong at the end.
 */
function seed(): People {
  const members: Member[] = []
  // given is spread last, which lets social have a username but an empty realname.
  const add = (account: string, username: string, given: Partial<Member>) =>
    addMember(members, { account, username, realname: username, ...given })

  add('owner', '周敏', { ...owner, shops: [1001], isweixin: 1 })
  add('owner3', '林国栋', {
    ...owner,
    shops: [1002, 1003, 1004],
    management: { state: 1, password: '888888' },
  })
  add('reviewing', '许文静', { ...owner, shops: [1005], is_pass: 0 })
  add('refused', '何志远', { ...owner, shops: [1006], is_pass: 2 })
  add('clerk', '陈晓燕', { ...clerk, shops: [1001], management: { state: 2, password: '' } })
  add('clerk-noshop', '刘洋', { ...clerk, shops: [1001], is_manage: 0 })
  add('clerk-noorders', '赵婷', { ...clerk, shops: [1001], identity_authority: 0, cash_status: 0 })
  add('clerk-stopped', '孙磊', { ...clerk, shops: [1001], is_stop_service: 2 })
  // Has no owner or clerk preset, so the rights on orders and till stay 0.
  add('rider', '马骏', {
    identity_text: '骑手',
    shops: [1001],
    is_pass: 1,
    is_rider: 1,
    userlogo: '/uploads/avatar/2.svg',
  })
  // Without shops, so shopid is 0. The other values replace the ones from centre, to look like a
  // member who has done nothing yet.
  add('newcomer', '吴悠', { is_master: 0, is_read_singe: 0, is_sign_fair: 0, commission: '0.00', score: 0 })
  add('social', '微信用户', { ...clerk, shops: [1001], phone: '', isBindPhone: 0, isweixin: 1, realname: '' })
  add('nophone', '钱多多', { ...clerk, shops: [1001], phone: '' })
  add('applicant', '江小北', { is_relation: 0 })
  add('station', '罗青', { ...owner, shops: [1000], is_stage: 1 })
  add('reviewer', '高远', { identity_text: '审核员' })
  add('candidate', '苏晴', {})

  // The next seven differ in apply_status and clerk_status, one account for each case to look at.
  // Those without the clerk preset belong to no shop.
  add('clerk-joining', '方可欣', { apply_status: 1, clerk_status: 1 })
  add('clerk-leaving', '郑凯', { ...clerk, shops: [1001], apply_status: 3 })
  add('clerk-pending', '杜明轩', { apply_status: 1, clerk_status: 2 })
  add('clerk-dismissed', '韩冬', { ...clerk, shops: [1001], apply_status: 7 })
  add('clerk-kept', '沈一诺', { ...clerk, shops: [1001], apply_status: 6 })
  add('clerk-released', '曹雪', { apply_status: 4 })
  add('clerk-declined', '邓子豪', { apply_status: 5 })
  add('cashier', '前台收银', { ...clerk, shops: [1001], is_manage: 0 })
  return { members, shops: shopSeeds.map(shop) }
}

/**
 * shop() takes this apart by position, and addShop builds the same order with an empty intro.
 */
type ShopSeed = [id: number, name: string, address: string, lat: number, lng: number, intro: string]

/**
 * The members above name these ids in shops. An id also decides whether the shop is approved, so
 * 1005 and 1006 fit the accounts reviewing and refused.
 */
const shopSeeds: ShopSeed[] = [
  [
    1001,
    '周记砂锅粥',
    '江城市青石区柳巷18号',
    30.5821,
    114.3012,
    '砂锅现熬，米油浓稠。粥底每天清晨五点开火，用料当天采买。',
  ],
  [1002, '老林面馆·南门店', '江城市青石区南门街66号', 30.5702, 114.2987, '手工擀面，牛骨高汤熬足八小时。'],
  [
    1003,
    '老林面馆·北站店',
    '江城市临江区北站路9号',
    30.6213,
    114.2554,
    '出站步行三分钟，赶车也能吃碗热汤面。',
  ],
  [1004, '老林面馆·大学城店', '江城市文苑区学府路120号', 30.5127, 114.4136, '学生套餐全天供应，加面不加价。'],
  [1005, '晴天烘焙', '江城市文苑区梧桐路31号', 30.5236, 114.3928, '动物奶油蛋糕与欧包，当日现烤。'],
  [1006, '何家炭火烧烤', '江城市临江区码头街5号', 30.6087, 114.2831, '果木炭火，傍晚开档。'],
  [1000, '柳巷驿站', '江城市青石区柳巷2号', 30.5815, 114.3001, '代收代寄快递，晚上九点前都能取件。'],
]

/** Every field of the shop record; the pages send the whole record back when they save it. */
function shop([id, shopname, shopaddress, lat, lng, intr_info]: ShopSeed): Shop {
  // Ids 1000 to 1004 are approved, later ones are not: they start closed for eating in and
  // takeaway, and customers cannot find them.
  const isApproved = id < 1005
  // Builds new lists on each call, so two shops, or two worlds, do not share labels or opening
  // times. The position is given under two pairs of names, lat and lng as well as latitude and
  // longitude.
  return {
    id,
    shopname,
    shopaddress,
    intr_info,
    shoplogo: `/uploads/shop/${id}.svg`,
    backlogo: '',
    shopphone: `027-5500${id}`,
    email: `shop${id}@example.com`,
    lat,
    lng,
    latitude: lat,
    longitude: lng,
    notice_info: '用餐高峰出餐稍慢，请耐心等候。',
    notice_info_imgs: [],
    labels: [
      { id: 1, name: '免费停车', status: 1 },
      { id: 2, name: '宝宝椅', status: 1 },
      { id: 3, name: '无线网络', status: 0 },
    ],
    goodattrdefault: '份',
    per_person: ['25', '45'],
    shopopentype: isApproved ? 1 : 0,
    is_online: isApproved ? 1 : 0,
    is_open: isApproved ? 1 : 0,
    wm_is_open: isApproved ? 1 : 0,
    is_automatic: 1,
    wm_is_automatic: 1,
    opentime: ['06:30~14:00', '16:30~23:30'],
    postdate: ['07:00~13:30', '17:00~22:30'],
    sendtype: 1,
    delivery_distance: 2,
    meal_time: 15,
    min_fee: '3.00',
    min_range: 2,
    each_fee: '1.00',
    limitcost: '20.00',
    dabaofei: '1.00',
    ljs_open: 1,
    ljs_time: '',
    ljs_time_platform: '07:00~22:30',
    ...deliveryGroups,
    is_autopreceipt: 0,
    is_ziti: 1,
    auto_send_order: 0,
    is_auto_print: 2,
    dine_errand_switch: 1,
    group_buy_switch: 1,
    code_h5_switch: 2,
    is_reservation: 1,
    is_courier: 0,
    is_stage: id === 1000 ? 1 : 0,
    table_number_redirect: 0,
    max_discount: '20.00',
    today_dine_rate: 1,
    tomorrow_dine_rate: 1,
    today_takeaway_rate: 5,
    tomorrow_takeaway_rate: 5,
    today_group_rate: 3,
    tomorrow_group_rate: 3,
    dine_status: 2,
    takeaway_status: 2,
    group_status: 2,
    activity_time1: '',
    activity_time2: '',
    activity_group_time: '',
    order_action_notice: 1,
    show_table_number: 1,
    dish_ready_to_fastdone: 0,
    t1_pay: 1,
    preferential_agreement: 0,
  }
}

/**
 * Four groups with three fields make twelve empty settings, from ljs_song_fee to ds_ziti_each.
 * shop() stands above this constant and can use it only because it is not called while the module
 * loads.
 */
const deliveryGroups = Object.fromEntries(
  ['ljs_song', 'ljs_ziti', 'ds_song', 'ds_ziti'].flatMap((group) =>
    ['fee', 'range', 'each'].map((field) => [`${group}_${field}`, '']),
  ),
)

/**
 * A clerk has 1 and anyone else 0, so neither passes.
 */
export const isOwner = ({ is_clerk }: Member) => is_clerk === 2

/** Refuses the call with this message unless the shop's owner makes it. */
export function requireOwner(call: Call, message: string) {
  // Throws instead of returning a result, so callers put it before their first change.
  if (!isOwner(me(call))) throw new Refusal(message)
}
