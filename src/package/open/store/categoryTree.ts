import { computed, shallowRef } from 'vue'
import { openApi } from '@/common/api/open'
import type { Category, CategoryHit, TopCategory } from '@/common/api/records/onboarding'
import { ignoreFailure } from '@/common/failure'
import type { Id } from '@/common/lib/http'
import { listOf, type MaybeList, sameCode } from '@/common/values'

interface Selection {
  first?: TopCategory
  second?: Category
  /** The third level of `second`. */
  thirds: Category[]
  third?: Category
}

const withId = <Entry extends Category>(entries: MaybeList<Entry>, id: Id = '') =>
  listOf(entries).find((entry) => sameCode(entry.id, id))

async function selectionOf(
  first?: TopCategory,
  second = listOf(first?.child)[0],
  thirdId?: Id,
): Promise<Selection> {
  const thirds = second ? listOf((await openApi.shopTypeNext(second.id)).data) : []
  return { first, second, thirds, third: withId(thirds, thirdId) ?? thirds[0] }
}

/** The three columns of the category picker. A third level is only ever shown under its own parent. */
export function useCategoryTree() {
  const firsts = shallowRef<TopCategory[]>([])
  /** The last selection whose third level has arrived. */
  const complete = shallowRef<Selection>({ thirds: [] })
  /** What was tapped since, while its third level is on the way. */
  const wanted = shallowRef<Selection>()
  let arrival = Promise.resolve(true)

  const selection = computed(() => wanted.value ?? complete.value)
  const path = computed(() => {
    const { first, second, third } = selection.value
    return [first, second, third].filter((entry) => entry !== undefined)
  })

  async function load() {
    firsts.value = listOf((await openApi.shopTypeNext<TopCategory>()).data)
    complete.value = await selectionOf(firsts.value[0])
  }

  /** Resolves with false when the request failed, or a later tap has taken its place. */
  function select(first: TopCategory, second = listOf(first.child)[0], thirdId?: Id) {
    const mine = (wanted.value = { first, second, thirds: [] })
    arrival = selectionOf(first, second, thirdId)
      .catch(ignoreFailure)
      .then((arrived) => {
        if (wanted.value !== mine) return false
        if (arrived) complete.value = arrived
        wanted.value = undefined
        return Boolean(arrived)
      })
    return arrival
  }

  function selectThird(third: Category) {
    complete.value = { ...complete.value, third }
  }

  async function selectHit({ content }: CategoryHit) {
    const [one, two, three] = listOf(content)
    const first = withId(firsts.value, one?.id)
    const second = withId(first?.child, two?.id)
    return first && second ? select(first, second, three?.id) : false
  }

  /** The deepest selected entry, once its level has arrived; nothing if it does not arrive. */
  async function chosen() {
    if (wanted.value && !(await arrival)) return undefined
    return path.value.at(-1)
  }

  return {
    firsts,
    selection,
    path,
    isWaiting: computed(() => !!wanted.value),
    load,
    select,
    selectThird,
    selectHit,
    chosen,
  }
}
