/** The tree of shop categories, and the acquirer's industries. */
import type { Category, CategoryHit, Industry, TopCategory } from '@/common/api/records/onboarding'
import { type Domain, open } from '../../domain'

/**
 * Two levels of keys, then names split at spaces; an empty string means no third level. Ids follow
 * from the order, so an entry put in the middle renumbers those after it, while stored
 * applications still hold the old ids.
 */
const names: Record<string, Record<string, string>> = {
  美食: {
    小吃快餐: '粥店 面馆 米粉米线 包子早点 饺子馄饨 盖浇饭 麻辣烫 炸鸡汉堡',
    地方菜系: '湖北菜 川菜 湘菜 粤菜 东北菜 江浙菜',
    火锅: '川渝火锅 潮汕牛肉 串串香',
    烧烤: '炭火烧烤 烤肉 烤鱼',
    自助餐: '',
  },
  甜点饮品: { 面包蛋糕: '烘焙坊 生日蛋糕', 饮品: '奶茶 咖啡 鲜榨果汁' },
  生鲜果蔬: { 水果: '水果店 果切', 菜市: '蔬菜 肉禽蛋 水产' },
  超市便利: { 便利店: '社区便利店 烟酒茶', 超市: '综合超市 进口食品' },
  生活服务: { 快递物流: '快递驿站 同城配送', 洗护: '洗衣店 修鞋' },
  其他: {},
}

interface Node extends Category {
  child: Node[]
}

/**
 * Each level adds two digits: 美食 is 1, its 小吃快餐 is 101 and 粥店 below that is 10101. Ids stay unique
 * as long as no list has more than 99 entries.
 */
const nodes = (parent: number, entries: string[], below: (name: string, id: number) => Node[] = () => []) =>
  entries.map((name, index) => {
    const id = parent * 100 + index + 1
    return { id, name, child: below(name, id) }
  })

/**
 * Splitting an empty string gives one empty name, which the filter drops.
 */
const tree = nodes(0, Object.keys(names), (first, firstId) =>
  nodes(firstId, Object.keys(names[first]!), (second, id) =>
    nodes(id, names[first]![second]!.split(' ').filter(Boolean)),
  ),
)
const seconds = tree.flatMap(({ child }) => child)
/**
 * Every level in one list, so an id of any length can be looked up directly.
 */
const all = [...tree, ...seconds, ...seconds.flatMap(({ child }) => child)]
/**
 * Drops `child`, so an answer does not carry the whole subtree.
 */
const plain = ({ id, name }: Category): Category => ({ id, name })

export const topCategories = tree.map(plain)

/** The categories of ids joined by commas. */
export const categoriesOf = (ids: unknown) =>
  String(ids)
    .split(',')
    .flatMap((id) => all.filter((node) => String(node.id) === id).map(plain))

/**
 * Only full three-level paths are searchable, so 自助餐 and 其他 give no hit. The text holds all three
 * names, and a search for 美食 finds everything below it.
 */
const hits: CategoryHit[] = tree.flatMap((first) =>
  first.child.flatMap((second) =>
    second.child.map((third) => {
      const path = [first, second, third].map(plain)
      return { text: path.map(({ name }) => name).join(' > '), content: path }
    }),
  ),
)

/**
 * Integer-like keys are listed in ascending order, not as written, so the answer starts with 4214.
 */
const industries: Industry[] = Object.entries({
  5812: '就餐场所和餐馆',
  5813: '饮酒场所（酒吧、茶馆、咖啡馆）',
  5814: '快餐店等便民就餐场所',
  5811: '包办伙食、宴会承包商',
  5815: '单位食堂等内部就餐场所',
  5411: '大型仓储式超级市场',
  5422: '肉、禽、蛋及水产品零售',
  5441: '糖果及坚果商店',
  5451: '乳制品店、冷饮店',
  5462: '面包房、糕点商店',
  5499: '各类食品店及专门食品零售店',
  5331: '各类杂货店、便利店',
  5311: '百货商店',
  5921: '瓶装酒零售店',
  5912: '药房、药店',
  5992: '花店',
  5995: '宠物商店',
  5943: '文具用品商店',
  5942: '书店',
  5977: '化妆品商店',
  5691: '成人成衣店',
  5661: '鞋店',
  5251: '五金商店',
  5732: '电子设备商店',
  4215: '快递服务',
  4214: '货物搬运和托运',
  7210: '洗衣店',
  7230: '美容理发店',
  7011: '住宿服务',
  7299: '其他个人服务',
}).map(([mcccode, industry_detail]) => ({ mcccode, industry_detail }))

/**
 * With an id the answer is its direct children, or an empty list if unknown; without one it is the
 * first two levels. An empty search text matches every hit.
 */
export const categoryOperations: Domain = {
  'GET /api/oneself/shopTypeNext': open(({ params }): TopCategory[] | Category[] =>
    params.id
      ? (all.find(({ id }) => String(id) === params.id)?.child.map(plain) ?? [])
      : tree.map((first) => ({ ...plain(first), child: first.child.map(plain) })),
  ),
  'GET /api/oneself/shopTypeSeach': open(({ params }) =>
    hits.filter(({ text }) => text.includes(String(params.text ?? ''))),
  ),
  'GET /api/pos/ums/industry': () => industries,
}
