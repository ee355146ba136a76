import { storeApi } from '@/common/api/store'

/**
 * The id of the member's shop application, if there is one. Read it before sending a form without an id: the answer
 * to an earlier try may have been lost, and another application without an id would be for a further shop.
 */
export const filedId = async () => (await storeApi.shop()).data.shop?.id
