import type { Stage, Station } from '@/common/api/records/stage'
import type { Id } from '@/common/lib/http'
import { showToast } from '@/platform/notice'

declare module '@/platform/events' {
  interface AppEvents {
    /** The set-up that was chosen for a goods item. */
    openGroupData: Stage
    /** A set-up has been created. */
    handleLoading: void
    /** The set-up with this id has been changed. */
    [stageSaved: `openGroupUpdata_${string}`]: void
    /** The stations that were ticked in the picker. */
    handleShopStage: Station[]
  }
}

/** The set-up's own editor, or the goods editor, which can only adjust the times of its copy. */
export type StageHost = 'setup' | 'goods'

export const stageSavedEvent = (id: Id) => `openGroupUpdata_${id}` as const

/** A set-up holds at most three site groups, and each of those at most three time entries. */
export function addUpToThree<Item>(list: Item[], item: Item) {
  if (list.length < 3) list.push(item)
  else showToast({ title: '最多追加3项' })
}
