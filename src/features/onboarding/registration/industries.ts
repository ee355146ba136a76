/*
 * Supplies the industries through a lookup and finds the text of one by its code.
 */
import type { Industry } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { sameCode } from '@/common/values'
import { useLookup } from '@/features/bank/lookup'

export const useIndustries = () => useLookup(async () => (await storeApi.getIndustry()).data)
export type Industries = ReturnType<typeof useIndustries>

/**
 * A code that the list does not hold gives an empty text.
 */
export const industryName = (industries: Industry[], code: Id) =>
  industries.find(({ mcccode }) => sameCode(code, mcccode))?.industry_detail ?? ''
