/*
 * Holds the menus from which the catalogue is built, as compact tuples instead of full goods
 * items. Small helpers make the option groups that several dishes share, and the self-pickup goods
 * are multiplied from a short grocery list. `menuSeedOf` picks the menu of a shop, and
 * `catalogue.ts` turns it into categories and goods. Ids are not written down for categories and
 * dishes: they follow from the position in these lists.
 */
import { SAMPLE_SHOP } from '../../people'
import type { DemoGoods } from './catalogue'

/** The sample menus. Pictures are named as in `drawings.ts`. */

export interface GroupSeed {
  /** Its template; 0 for a custom group. */
  id: number
  name: string
  /**
   * Decides how the prices below are read: whole prices if true, surcharges if false.
   */
  isRequired: boolean
  /**
   * Stock left out becomes 1000, while 0 stays 0. Keep to ten options a group: option ids step by
   * ten from group to group, so item 101 has 10101 to 10110 in its first group and 10111 onwards
   * in its second.
   */
  options: [name: string, yuan: number, stock?: number][]
}

/**
 * `more` is spread last when the item is built, so its fields win over the derived ones, such as
 * `audit` 2 or `bagcost` '1.00'. Its `groups` are taken out and turned into `product_attr`.
 */
export type DishSeed = [
  name: string,
  yuan: number,
  pictures: string | string[],
  description?: string,
  more?: Partial<DemoGoods> & { groups?: GroupSeed[] },
]

/**
 * Order is part of the data. The second dish of category 3 is 302, so inserting a dish or category
 * shifts the ids behind it, including those used in the sample pages. A category has room for 100
 * dishes before its ids run into the next one's.
 */
export type MenuSeed = [category: string, dishes: DishSeed[]][]

/**
 * The prices given are what the dish costs in that choice, as in 28, 48 and 68 for the three pots.
 */
const required = (id: number, name: string, ...options: GroupSeed['options']) => {
  return { id, name, isRequired: true, options }
}
/**
 * The prices are added to the dish, so 0 marks a wish that costs nothing.
 */
const optional = (id: number, name: string, ...options: GroupSeed['options']) => {
  return { id, name, isRequired: false, options }
}

/**
 * Without `largeStock` the large pot gets the usual 1000. The shrimp pot passes 0, which gives one
 * option without stock next to two that have it.
 */
const pots = (small: number, medium: number, large: number, largeStock?: number) =>
  required(11, '份量', ['小锅', small], ['中锅', medium], ['大锅', large, largeStock])
/**
 * Several dishes share this object. That works because building the catalogue makes new options
 * for each dish and leaves the seed unchanged.
 */
const extras = optional(21, '加料', ['油条碎', 2], ['皮蛋', 3], ['干贝', 8])
const taste = optional(22, '口味', ['少盐', 0], ['不要葱', 0], ['不要香菜', 0])

/**
 * The plain name comes first and so becomes the cover; the eight numbered views follow.
 */
const ninePictures = ['porridge', ...[1, 2, 3, 4, 5, 6, 7, 8].map((view) => `porridge-${view}`)]

/**
 * The price is for one 斤. Each entry becomes five goods, ten fen below the multiple: apples at 6
 * cost 5.90 for 1斤 and 59.90 for 10斤, with weights '500' and '5000'.
 */
const groceries: [name: string, yuan: number, picture: string][] = [
  ['烟台红富士苹果', 6, 'fruit'],
  ['赣南脐橙', 4, 'fruit-1'],
  ['农家土鸡蛋', 9, 'eggs'],
  ['五常大米', 5, 'plain'],
  ['沁州黄小米', 7, 'pumpkin-2'],
  ['手工水饺', 13, 'dumplings-1'],
  ['鲜肉小笼包', 15, 'buns-1'],
  ['本地青菜', 3, 'greens-1'],
  ['广式萝卜糕', 11, 'turnip-1'],
  ['速冻油条', 8, 'sticks-1'],
  ['清远走地鸡', 24, 'chicken-1'],
  ['手擀鲜面', 5, 'noodles-1'],
]

/** Sixty goods for self-pickup, bound to the shop's default set-up. */
const groupBuy = groceries.flatMap(([name, yuan, picture]) =>
  [1, 2, 3, 5, 10].map((jin): DishSeed => [
    `${name}${jin}斤`,
    yuan * jin - 0.1,
    picture,
    '今日下单，次日到自提点取货。',
    { sell_type: '4', site_id: 1, weight: String(jin * 500), bagcost: '0.00' },
  ]),
)

/**
 * Dishes differ on purpose in state as well as in food: 206 and 405 are off sale, and 405 is the
 * one item with `audit` 0, so submitting for audit finds something at the start. The pickup goods
 * are 601 to 660.
 */
const porridgeShop: MenuSeed = [
  [
    '招牌砂锅粥',
    [
      [
        '招牌砂锅粥',
        28,
        ninePictures,
        '鲜虾、干贝与排骨同煲，砂锅现熬二十分钟。',
        {
          groups: [pots(28, 48, 68), extras],
          is_good: 1,
          goods_video: '/uploads/goods/porridge.mp4',
          keywords: '砂锅粥,海鲜,招牌',
          img_desc: [
            { img: '/uploads/goods/plain.svg', text: '东北珍珠米，清晨五点开火熬底。' },
            { img: '/uploads/goods/porridge-3.svg', text: '活虾现剥，出锅前三分钟下锅。' },
          ],
        },
      ],
      ['鲜虾砂锅粥', 42, 'porridge-2', '基围虾开背去线，粥底鲜甜。', { groups: [pots(42, 62, 88, 0)] }],
      ['膏蟹砂锅粥', 128.5, 'crab', '整只膏蟹，三至四人份。', { count: 12, day_limit: 2 }],
      ['香菇滑鸡砂锅粥', 32, 'mushroom', '清远鸡配花菇。', { groups: [pots(32, 52, 72), taste] }],
    ],
  ],
  [
    '生滚粥',
    [
      ['皮蛋瘦肉粥', 16, 'century', '溏心皮蛋，瘦肉手撕。', { groups: [extras, taste], is_good: 1 }],
      ['生滚鱼片粥', 26.5, 'fish', '鲩鱼薄切，姜丝去腥。'],
      ['窝蛋牛肉粥', 24, 'beef', '嫩牛肉配一只无菌蛋。'],
      ['南瓜小米粥', 9, 'pumpkin', '不加糖，自然清甜。'],
      ['明火白粥', 4, 'plain', '配一碟榨菜。'],
      ['状元及第粥', 22, 'beef-2', '猪肝、粉肠、肉丸。', { is_live: '1', audit: 3 }],
    ],
  ],
  [
    '广式点心',
    [
      ['虾饺皇', 18.8, 'dumplings', '一笼四只，每只两尾虾。', { is_good: 1 }],
      ['香煎萝卜糕', 12, 'turnip', '腊味萝卜糕，两面煎香。'],
      ['豉汁凤爪', 15.5, 'chicken-2', '先炸后蒸，入口脱骨。'],
      ['蜜汁叉烧包', 13, 'buns', '一笼三只。'],
      ['现炸油条', 3, 'sticks', '配粥正好。', { per_limit: 10 }],
      ['流沙奶黄包', 14, 'buns-2', '一笼三只，小心烫口。', { audit: 1 }],
    ],
  ],
  [
    '小菜主食',
    [
      ['蒜蓉时蔬', 16, 'greens', '当天的菜心或生菜。'],
      [
        '白切鸡',
        38,
        'chicken',
        '配姜葱蘸料。',
        { groups: [required(0, '规格', ['例牌', 38], ['半只', 68])] },
      ],
      ['扬州炒饭', 18, 'rice', '粒粒分明。'],
      ['卤水蛋', 2.5, 'eggs-1', '老卤浸足一夜。'],
      ['沙爹牛肉串', 19, 'skewers', '一份三串。', { is_live: '1', audit: 0 }],
    ],
  ],
  [
    '饮品',
    [
      [
        '冻柠茶',
        9.9,
        'drink',
        '手打香水柠檬。',
        {
          groups: [
            required(12, '杯型', ['中杯', 9.9], ['大杯', 12.9]),
            required(0, '冰量', ['正常冰', 0], ['少冰', 0], ['去冰', 0]),
          ],
        },
      ],
      ['现磨豆浆', 5, 'soy', '每天现磨。', { groups: [optional(0, '甜度', ['无糖', 0], ['加糖', 0])] }],
      ['酸梅汤', 6, 'drink-2', '乌梅、山楂、桂花。'],
    ],
  ],
  ['社区团购', groupBuy],
]

/**
 * The large bowl costs four yuan more: 22 gives 26, and 24.5 gives 28.5.
 */
const bowls = (small: number) => required(11, '份量', ['小碗', small], ['大碗', small + 4])

/**
 * Serves three shops. Their ids are therefore the same, and an id means something only together
 * with its shop.
 */
const noodleShop: MenuSeed = [
  [
    '汤面',
    [
      ['招牌牛肉面', 22, 'noodles', '牛骨高汤熬足八小时。', { groups: [bowls(22), taste], is_good: 1 }],
      ['红烧排骨面', 24.5, 'noodles-1', '', { groups: [bowls(24.5)] }],
      ['番茄鸡蛋面', 15, 'noodles-2'],
      ['酸菜肉丝面', 16.5, 'noodles-3'],
    ],
  ],
  [
    '小吃饮品',
    [
      ['鲜肉抄手', 14.8, 'dumplings'],
      ['凉拌黄瓜', 8, 'greens'],
      ['酸梅汤', 6, 'drink'],
    ],
  ],
]

/**
 * The name "饮品" must equal the one in the porridge shop's menu, or confirming the update would add
 * a second drinks category instead of filling the first.
 */
export const updateSeed: MenuSeed = [
  [
    '时令新品',
    [
      ['腊八粥', 12, 'mushroom-2', '八样杂粮慢熬。'],
      ['冬瓜豆腐汤', 14, 'soup', '清淡解腻。'],
    ],
  ],
  ['饮品', [['桂花酒酿', 8, 'soy-2', '温热供应。']]],
]

/** Shops that are not approved yet have no goods. */
export const menuSeedOf = (shopId: number) =>
  shopId === SAMPLE_SHOP ? porridgeShop : [1002, 1003, 1004].includes(shopId) ? noodleShop : []
