/** The acquirer's code tables. */
import type { Id } from '@/common/lib/http'
import { sameCode } from '@/common/values'

export interface Code {
  value: Id
  label: string
}

export const COMPANY = '00'
export const INDIVIDUAL = '01'
export const MICRO = '02'

/** `label` is what the forms say, `name` what the stored record is called. */
export const merchantTypes = [
  { value: INDIVIDUAL, label: '个体商户', name: '个人工商户', tip: '个人营业执照法人与银行收账人一致' },
  { value: MICRO, label: '小微商户', name: '小微商户', tip: '个体营业执照法人与银行收账人不一致' },
  {
    value: COMPANY,
    label: '企业商户',
    name: '企业商户',
    tip: '营业执照性质为：企业公司，需用公司对公账户收账',
  },
]
export const merchantType = (code: unknown) => merchantTypes.find(({ value }) => value === code)

const numbered = (labels: Record<number, string>): Code[] =>
  Object.entries(labels).map(([value, label]) => ({ value: Number(value), label }))

export const sexes = numbered({
  0: '未知的性别',
  1: '男性',
  2: '女性',
  5: '女性改（变）为男性',
  6: '男性改（变）为女性',
  9: '未说明的性别',
})

export const occupations: Code[] = [
  { value: '', label: '选择职业' },
  ...numbered({
    0: '各类专业、技术人员',
    1: '国家机关、党群组织、企事业单位的负责人',
    2: '办事人员和有关人员',
    3: '商业工作人员',
    4: '服务性工作人员',
    5: '农林牧渔劳动者',
    6: '生产工作、运输工作和部分体力劳动者',
    7: '不便分类的其他劳动者',
  }),
]

export const certificateTypes = numbered({
  1: '身份证',
  2: '护照',
  3: '军官证',
  4: '警官证',
  5: '士兵证',
  6: '台湾居民来往大陆通行证',
  7: '回乡证',
  8: '港澳居民来往内地通行证',
  10: '港澳台居民居住证',
  11: '营业执照',
  12: '组织机构代码证',
  13: '税务登记证',
  14: '商业登记证',
  15: '民办非企业登记证书',
  16: '批文证明',
})

export const yesNo = <Value>(yes: Value, no: Value) => [
  { label: '是', value: yes },
  { label: '否', value: no },
]

/** Empty for no choice, and for a code that the table does not hold. */
export const labelOf = (codes: Code[], code: Id) =>
  code === '' ? '' : (codes.find(({ value }) => sameCode(code, value))?.label ?? '')

/** Sex 0, "unknown", counts as no choice. */
export const chosenSex = (code: Id) => (sameCode(code, 0) ? '' : code)
