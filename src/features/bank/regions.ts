/*
 * Builds a three-column picker whose provinces come from a lookup started when the form mounts,
 * while cities and districts are requested as the path grows.
 */
import type { Region } from '@/common/api/records/bank'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { listOf, sameCode } from '@/common/values'
import { pickPath } from '@/components'
import { useLookup } from './lookup'

/** The picker of province, city and district. It starts on the given codes, and gives nothing when cancelled. */
export function useRegionPicker() {
  const provinces = useLookup(async () => (await storeApi.getAddress('province')).data)

  // An empty path gives the provinces, [province] its cities, and [province, city] the districts
  // under the city's code.
  async function children([province, city]: Region[]) {
    if (!province) return provinces.entries.value
    const { data } = await storeApi.getAddress(city ? 'region' : 'city', (city ?? province).code)
    return listOf(data)
  }

  return async (codes: Id[]) => {
    // Waiting here fills provinces.entries before children reads it; without provinces no picker
    // opens.
    if (!(await provinces.getForPicker()).length) return undefined
    return pickPath<Region>({
      title: '选择地区',
      depth: 3,
      children,
      text: (region) => region.name,
      isChosen: (region, column) => sameCode(codes[column], region.code),
    })
  }
}
