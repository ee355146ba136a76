/*
 * Keeps one list of declared relations between members for the whole world and serves it to both
 * sides. An invitation starts as WAITING, and the invited member's answer replaces that state
 * once. Relations hold just ids; `namesOf` turns them into category and item names when they are
 * read.
 */
import type { Declaration, Invitation } from '@/common/api/records/referral'
import { categories } from '@/package/ucenter/invite/index/declaration'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { memberById } from '../../people'
import { hoursAgo } from './samples'

const WAITING = 0
const AGREED = 1
const REFUSED = 2

interface Relation {
  id: number
  from: number
  to: number
  /** Item ids by category id. */
  type: Record<number, number[]>
  state: number
  date: string
}

/**
 * Five samples get the ids 5 down to 1, so the newest has the highest, and each is 53 hours older
 * than the one before.
 */
const samples: [from: number, to: number, type: Relation['type'], state: number][] = [
  [10002, 10001, { 2: [3, 5] }, WAITING],
  [10001, 10014, { 1: [2, 3], 5: [2] }, WAITING],
  [10001, 10005, { 3: [2] }, AGREED],
  [10001, 10003, { 1: [5] }, REFUSED],
  [10009, 10001, { 5: [1] }, AGREED],
]

/** Newest first. */
const relationsOf = (world: World) =>
  world.slice('relations', () =>
    samples.map(([from, to, type, state], index): Relation => ({
      id: samples.length - index,
      from,
      to,
      type,
      state,
      date: hoursAgo(world, 2 + index * 53),
    })),
  )

/**
 * Item ids count from 1, hence `item - 1`: `{ 2: [3, 5] }` yields the third and fifth items of
 * category 2. The order of the result follows `categories`, not the relation.
 */
const namesOf = ({ type }: Relation) =>
  categories
    .filter(({ id }) => type[id])
    .map(({ id, name, items }) => ({ id, name, secondary: type[id]!.map((item) => items[item - 1]!) }))

/**
 * `is_agree` is 1 when the caller is the one invited; the answer itself is in `othercomplaint`.
 * Both members must exist, which is checked when an invitation is written.
 */
function invitation({ world, uid, link }: Call, relation: Relation): Invitation {
  const from = memberById(world, relation.from)!
  return {
    id: relation.id,
    logo: link(from.userlogo),
    susername: from.username,
    tusername: memberById(world, relation.to)!.username,
    connectionType: namesOf(relation),
    othercomplaint: relation.state,
    is_agree: Number(relation.to === uid),
    create_date: relation.date,
  }
}

export const declarationOperations: Domain = {
  'GET /api/oneself/myConnection': ({ world, uid, params }) => {
    const own = relationsOf(world).filter(({ from }) => from === uid)
    // A relation gives one row if it covers the requested category and none otherwise.
    // `complaintnum` counts all refusals by the same member of this caller's invitations, whatever
    // their category.
    const rows = own.flatMap((relation) =>
      namesOf(relation)
        .filter(({ id }) => id === Number(params.type))
        .map(({ secondary }): Declaration => ({
          username: memberById(world, relation.to)!.username,
          type_name: secondary.join('、'),
          complaintnum: own.filter(({ to, state }) => to === relation.to && state === REFUSED).length,
        })),
    )
    return pageOf(rows, params.page)
  },
  'GET /api/oneself/writeMyConnection': ({ world, uid, params }) => {
    const to = Number(params.uid)
    if (to === uid) throw new Refusal('不能与自己建立关联')
    if (!memberById(world, to)) throw new Refusal('用户不存在')
    const relations = relationsOf(world)
    // The choice arrives as JSON text. Parsing it before the insertion means malformed text throws
    // and leaves the list unchanged.
    const type = JSON.parse(String(params.type)) as Relation['type']
    // Relations are never removed here, so length plus one is a free id: the first new one gets 6.
    // Inserting at the front keeps the newest first.
    relations.unshift({
      id: relations.length + 1,
      from: uid,
      to,
      type,
      state: WAITING,
      date: hoursAgo(world, 0),
    })
    return answer({ msg: '已提交，等待对方确认' })
  },
  'GET /api/oneself/myConnectionList': (call) => {
    const own = relationsOf(call.world).filter(({ from, to }) => [from, to].includes(call.uid))
    return pageOf(
      own.map((relation) => invitation(call, relation)),
      call.params.page,
    )
  },
  'GET /api/oneself/myConOperation': ({ world, uid, params }) => {
    // Requiring `to` to be the caller stops inviters from answering their own invitation.
    const relation = relationsOf(world).find(({ id, to }) => id === Number(params.id) && to === uid)
    // An unknown id, someone else's invitation and one already answered all get this same reply.
    if (relation?.state !== WAITING) return answer({ msg: '该邀请已处理' })
    // The status uses the numbers of the constants above, 1 for agreed and 2 for refused.
    relation.state = Number(params.status)
    return answer({ data: 1 })
  },
}
