import { computed, reactive, type Ref, shallowReactive, shallowRef } from 'vue'
import type { ApiResult, Id } from '@/common/lib/http'
import { useAction } from '@/common/use/action'
import { wait } from '@/platform/clock'
import { showModal } from '@/platform/dialog'
import { hideLoading, showLoading, showToast } from '@/platform/notice'

export interface Arranged {
  id: Id
  name: string
}

interface Options {
  pin: (params: { id: Id }) => Promise<ApiResult>
  insert: (params: { id: Id; targetId: Id }) => Promise<ApiResult>
  remove: (params: { id: Id }) => Promise<unknown>
  /** Shown when nothing is marked for deletion. */
  noneMarked: string
  /** Runs once every deletion has been answered, well or badly. */
  afterRemoval?: () => unknown
}

/** Milliseconds for which the mask stays after a move, so that the user sees the row jump. */
const MOVE_DELAY = 500

/** The rows with one of them directly behind the target, or first without a target. */
export function withRowMoved<Row extends Arranged>(rows: Row[], id: Id, targetId?: Id) {
  const moved = rows.find((row) => row.id === id)
  if (!moved || id === targetId) return rows
  const others = rows.filter((row) => row !== moved)
  others.splice(others.findIndex((row) => row.id === targetId) + 1, 0, moved)
  return others
}

/** A list whose rows can be marked (edit mode), moved (sort mode), pinned and deleted. */
export function useArranging<Row extends Arranged>(loaded: Ref<Row[] | undefined>, options: Options) {
  const rows = computed(() => loaded.value ?? [])
  const isEditing = shallowRef(false)
  /** The row that is being moved; sort mode is on while there is one. */
  const movedId = shallowRef<Id>()
  // Marks are kept by id, so they survive a reload, and only rows that are still listed count as marked.
  const marks = shallowReactive(new Set<Id>())
  const marked = computed(() => rows.value.filter(({ id }) => marks.has(id)))
  const isAllMarked = computed(() => marked.value.length > 0 && marked.value.length === rows.value.length)

  function toggleAll() {
    if (isAllMarked.value) marks.clear()
    else for (const { id } of rows.value) marks.add(id)
  }

  function finishEditing() {
    isEditing.value = false
    marks.clear()
  }

  const move = useAction(
    async (id: Id, targetId?: Id) => {
      const answer = await (targetId === undefined ? options.pin({ id }) : options.insert({ id, targetId }))
      await wait(MOVE_DELAY)
      return answer
    },
    {
      mask: '修改中',
      then(_answer, id, targetId) {
        movedId.value = undefined
        loaded.value = withRowMoved(rows.value, id, targetId)
      },
    },
  )

  async function removeOne({ id }: Arranged) {
    await options.remove({ id })
    loaded.value = rows.value.filter((row) => row.id !== id)
  }

  async function remove(chosen: Arranged[]) {
    if (!(await showModal({ title: '提示', content: '确认删除？' })).confirm) return
    if (!chosen.length) return showToast({ title: options.noneMarked })
    finishEditing()
    showLoading({ title: '删除中' })
    await Promise.allSettled(chosen.map(removeOne))
    hideLoading()
    options.afterRemoval?.()
  }

  return reactive({
    rows,
    isEditing,
    movedId,
    isSorting: computed(() => movedId.value !== undefined),
    marked,
    isAllMarked,
    isMarked: (id: Id) => marks.has(id),
    toggle: (id: Id) => void (marks.delete(id) || marks.add(id)),
    toggleAll,
    finishEditing,
    toggleEditing: () => (isEditing.value = !isEditing.value),
    startSorting: (id: Id) => (movedId.value = id),
    cancelSorting: () => (movedId.value = undefined),
    pin: (id: Id) => id !== rows.value[0]?.id && move.run(id, undefined),
    insertBehind: (targetId: Id) => move.run(movedId.value!, targetId),
    remove,
  })
}

export type Arranging<Row extends Arranged = Arranged> = ReturnType<typeof useArranging<Row>>
