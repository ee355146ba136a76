/** The region tree, the banks and their branches. */
import type { Bank, Branch, BranchCity, KeywordBranch, Region } from '@/common/api/records/bank'
import { type Domain, Refusal } from '../domain'

/**
 * The order carries meaning: provinces get their codes by position, and the first two districts of
 * a city get the bank branches.
 */
const tree: Record<string, Record<string, string[]>> = {
  湖北省: {
    江城市: ['青石区', '临江区', '文苑区', '东湖区'],
    宜昌市: ['西陵区', '伍家岗区', '夷陵区'],
    襄阳市: ['襄城区', '樊城区'],
  },
  四川省: { 成都市: ['锦江区', '青羊区', '武侯区', '成华区', '金牛区'], 绵阳市: ['涪城区', '游仙区'] },
  北京市: { 北京城区: ['东城区', '西城区', '朝阳区', '海淀区'] },
}
/**
 * Runs parallel to the provinces in the tree, so a province added there needs its code at the same
 * place here.
 */
const provinceCodes = [420000, 510000, 110000]

/**
 * Turns the tree into records whose codes follow from their positions, so reordering the tree
 * changes them.
 */
const provinces = Object.entries(tree).map(([name, cities], index) => {
  const code = provinceCodes[index]!
  return {
    name,
    code: String(code),
    cities: Object.entries(cities).map(([city, districts], place) => {
      // The second city of the second province gets 510000 + 2 * 100 = 510200, and its districts
      // follow from 510202 on.
      const cityCode = code + (place + 1) * 100
      // The area code is a separate number: for that same city it is 5210 + 1300 + 20 = 6530.
      // Branch codes are built from it, not from the city code.
      return {
        name: city,
        code: String(cityCode),
        province: name,
        area_code: String(5210 + index * 1300 + place * 20),
        districts: districts.map((district, at) => ({ name: district, code: String(cityCode + at + 2) })),
      }
    }),
  }
})
const cities = provinces.flatMap((province) => province.cities)
/**
 * Puts all three levels in one list so that regionText can look up a code without knowing its
 * level.
 */
const regions = [...provinces, ...cities, ...cities.flatMap((city) => city.districts)]

const banks: Bank[] = [
  { bank_name: '中国工商银行', bank_code: '102' },
  { bank_name: '中国农业银行', bank_code: '103' },
  { bank_name: '中国建设银行', bank_code: '105' },
  { bank_name: '招商银行', bank_code: '308' },
]

/** Each bank has a branch in the first two districts of every city. */
const branches = banks.flatMap((bank) =>
  cities.flatMap((city) =>
    city.districts.slice(0, 2).map((district, index) => ({
      bank,
      city,
      branch_name: `${bank.bank_name}${city.name.slice(0, 2)}${district.name.slice(0, -1)}支行`,
      branch_code: `${bank.bank_code}${city.area_code}0001${index}`,
    })),
  ),
)

/** The names of region codes, run together. */
export const regionText = (...codes: unknown[]) =>
  codes.map((code) => regions.find((region) => region.code === String(code))?.name ?? '').join('')

/** The bank and city of a branch, as stored applications name them. */
export function branchPlace(code: unknown) {
  // The code must be the exact text, for example 102 + 5210 + 0001 + 0 = 102521000010; a number
  // would not match. An unknown code falls back to an empty object, and every field becomes an
  // empty text.
  const { bank, city } = branches.find((branch) => branch.branch_code === code) ?? {}
  return {
    bank_name: bank?.bank_name ?? '',
    bank_code: bank?.bank_code ?? '',
    bank_city_name: city ? city.province + city.name : '',
    bank_city_area_code: city?.area_code ?? '',
  }
}

/**
 * Any type other than city or region gives the provinces, so a first call needs no parent. Only an
 * unknown parent gives undefined, which the address operation turns into a refusal.
 */
function regionsBelow(type: unknown, parent: unknown): Region[] | undefined {
  if (type === 'city') return provinces.find(({ code }) => code === parent)?.cities
  if (type === 'region') return cities.find(({ code }) => code === parent)?.districts
  return provinces
}

/**
 * Matches the keyword anywhere in the branch name. An empty keyword matches every branch, while a
 * missing one becomes the text undefined and matches none.
 */
const named = (keyword: unknown) =>
  branches.filter(({ branch_name }) => branch_name.includes(String(keyword)))

export const operations: Domain = {
  'GET /api/pos/ums/address': ({ params }): Region[] => {
    const list = regionsBelow(params.type, params.relation_code)
    if (!list) throw new Refusal('地区不存在')
    // Copies only name and code, so the nested cities and districts are not sent along.
    return list.map(({ name, code }) => ({ name, code }))
  },
  'GET /api/pos/ums/bankList': () => banks,
  'GET /api/pos/ums/branchProvinces': (): Record<string, BranchCity[]> =>
    Object.fromEntries(
      provinces.map((province) => [
        province.name,
        province.cities.map(({ name, area_code }) => ({ city: name, area_code })),
      ]),
    ),
  'GET /api/pos/ums/bankBranchList': ({ params }) => {
    // Here area_code is compared with the city's area code, such as 5210.
    const list: Branch[] = named(params.search)
      .filter(({ bank, city }) => bank.bank_code === params.bank_code && city.area_code === params.area_code)
      .map(({ branch_name, branch_code }) => ({ branch_name, branch_code }))
    return { list, amount: list.length }
  },
  'GET /api/pos/ums/branch-bank/search': ({ params }) => {
    // Here the parameter of the same name is compared with the region code of the city, such as
    // 420100, and the bank doesn't matter.
    const found: KeywordBranch[] = named(params.key)
      .filter(({ city }) => city.code === params.area_code)
      .map(({ branch_name, branch_code }) => ({ bankBranchName: branch_name, code: branch_code }))
    // No match gives null instead of an empty list, so a client has to check for it.
    return found.length ? { banks: found } : null
  },
}
