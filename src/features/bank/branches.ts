import type { Bank, Branch, BranchCity } from '@/common/api/records/bank'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { listOf, sameCode } from '@/common/values'
import { pickOption, pickPath } from '@/components'
import { useLookup } from './lookup'

interface Place extends Partial<BranchCity> {
  city: string
  cities?: BranchCity[]
}

/** The two pickers that narrow a branch search. Each starts on the given code, and gives nothing when cancelled. */
export function useBankPickers() {
  const banks = useLookup(async () => (await storeApi.getBankList()).data)
  const provinces = useLookup(async () => {
    const { data } = await storeApi.getBranchProvinces()
    return Object.entries(data ?? {}).map(([city, cities]): Place => ({ city, cities: listOf(cities) }))
  })

  async function pickBank(code: Id = ''): Promise<Bank | undefined> {
    const options = await banks.getForPicker()
    if (!options.length) return undefined
    const value = options.find((bank) => sameCode(bank.bank_code, code))
    return pickOption({ title: '选择银行', options, value, text: (bank) => bank.bank_name })
  }

  /** `name` is the province followed by the city. */
  async function pickCity(code: Id = '') {
    const all = await provinces.getForPicker()
    if (!all.length) return undefined
    const isChosen = (place: Place): boolean =>
      place.cities?.some(isChosen) ?? sameCode(place.area_code, code)
    const path = await pickPath<Place>({
      title: '选择开户地区',
      depth: 2,
      children: ([province]) => province?.cities ?? all,
      text: (place) => place.city,
      isChosen,
    })
    const area_code = path?.[1]?.area_code
    return path && area_code !== undefined
      ? { name: path.map((place) => place.city).join(''), area_code }
      : undefined
  }

  return { pickBank, pickCity }
}

/** The first page of a bank's branches in a city. */
export async function findBranches(bank_code: Id, area_code: Id, search: string): Promise<Branch[]> {
  const { data } = await storeApi.bankBranchList({ area_code, bank_code, search, page: 1 })
  return listOf(data?.list)
}

/** The branches of all banks in a city of the region tree. */
export async function findBranchesByKeyword(area_code: Id, key: string): Promise<Branch[]> {
  const { data } = await storeApi.searchBranchBank({ area_code, key })
  return listOf(data?.banks).map(({ bankBranchName, code }) => ({
    branch_name: bankBranchName,
    branch_code: code,
  }))
}
