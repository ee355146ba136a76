import { getStorage, setStorage } from '@/platform/storage'
import { currentShopId } from '@/store/activity'
import { useSystem } from '@/store/system'

const KEY = 'tableNumber'

const owner = () => `${useSystem().loginInfo.uid}@${currentShopId()}`

export const storeTable = (table: string) => setStorage(KEY, { owner: owner(), table })

/** The table number that this member confirmed last in this shop. */
export function storedTable() {
  const stored = getStorage(KEY) as { owner?: string; table: string } | undefined
  return stored?.owner === owner() ? stored.table : undefined
}
