import type { GoodsRow } from '@/common/api/records/goods'
import { usePage } from '@/platform/page'

declare module '@/platform/events' {
  interface AppEvents {
    /** The owner has confirmed the platform's goods update. */
    updataNoteInfo: void
    /** The editor has saved a goods item, and the backend answered with it. */
    handleRefresh_updata: { data: Partial<GoodsRow>; i?: string | number }
    /** The editor has saved a goods item, and the backend did not answer with it. */
    handleRefresh: void
    /** The address of the picture that was chosen in the library. */
    goodimg: string
  }
}

/** The `noteType` with which the catalogue's pages show the platform's pending update, not the shop's goods. */
export const UPDATE = 'updata'

export function useUpdateMode() {
  const { noteType = '' } = usePage().query
  const isUpdate = noteType === UPDATE
  return { noteType, isUpdate, is_update: isUpdate ? 1 : 0 }
}
