/*
 * Keeps the member list of one messaging group in a slice of the world and lets the shop owner add
 * or remove clerks. The handlers get the group from `groupOf` and change it in place with push and
 * splice, so the array must stay the same object between calls for a later listing to show the
 * change.
 */
import { type Call, type Domain, Refusal, type World } from '../domain'
import { type Member, memberById, membersOf, requireOwner } from '../people'

/** Roles in a group. */
const OWNER = 1
const RIDER = 2
const CUSTOMER = 3
const CLERK = 4

interface GroupMember {
  imid: string
  idcard: number
  nick: string
  avatar: string
}

const entry = (member: Member, idcard: number): GroupMember => ({
  imid: member.txim_merchant_account,
  idcard,
  nick: member.username,
  avatar: member.userlogo,
})

/** The one messaging group: the first shop with its rider and a customer. */
const groupOf = (world: World) =>
  world.slice('group', () => {
    const named = (account: string) => membersOf(world).find((one) => one.account === account)!
    return [
      entry(named('owner'), OWNER),
      entry(named('clerk'), CLERK),
      entry(named('rider'), RIDER),
      { imid: 'customer_1', idcard: CUSTOMER, nick: '爱喝粥的阿宁', avatar: '/uploads/avatar/customer.svg' },
    ]
  })

function needOwner(call: Call) {
  requireOwner(call, '只有店主可以管理群成员')
}

export const operations: Domain = {
  'POST /api/im/imShopClerk': ({ world, link }) =>
    groupOf(world).map((one) => ({ ...one, avatar: link(one.avatar) })),
  'POST /api/im/addImShopClerk': (call) => {
    needOwner(call)
    const clerk = memberById(call.world, Number(call.params.clerkid))
    if (!clerk) throw new Refusal('没有这位店员')
    const group = groupOf(call.world)
    // Duplicates are judged by messaging account alone, whatever the role, so nobody can be in the
    // group twice.
    if (group.some(({ imid }) => imid === clerk.txim_merchant_account)) throw new Refusal('该店员已在群里')
    group.push(entry(clerk, CLERK))
  },
  // Leaving is told by messaging account, joining by member id.
  'POST /api/im/deleteImShopClerk': (call) => {
    needOwner(call)
    const group = groupOf(call.world)
    // The role is compared too, so the owner, the rider and the customer cannot be removed here:
    // their accounts give -1 and end in the refusal below.
    const place = group.findIndex(({ imid, idcard }) => imid === call.params.clerkid && idcard === CLERK)
    if (place < 0) throw new Refusal('该店员不在群里')
    group.splice(place, 1)
  },
}
