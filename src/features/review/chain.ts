import type { ChainLink } from '@/common/api/records/review'
import { listOf } from '@/common/values'

const levelNames: Record<number, string> = { 1: '上级id', 2: '上上级id', 3: '上上上级id' }
const NAMED = 3

/**
 * A chain from the top down, the nearest superior last. The backend lists those beyond the third first, the
 * farthest in front, and then the nearest three, the nearest in front.
 */
export function chainRows(links: ChainLink[]) {
  const fromTop = [...links.slice(0, -NAMED), ...links.slice(-NAMED).reverse()]
  return fromTop.map(({ level, relationUid, connection }, index) => {
    const distance = fromTop.length - index
    const name = (distance <= NAMED && levelNames[level]) || 'id'
    return {
      title: `${name}:${relationUid}`,
      tags: listOf(connection).map((one) => one.connection_name),
      distance,
    }
  })
}
