/*
 * Holds the printed codes and the requests to activate them, with the sample data both start from.
 * The two lists live in slices of the world and refer to each other through codeId. A blank code
 * has shopId 0 and uid 0; `approve` fills these in and closes the request in one go, so that code
 * and activation agree. Other modules look a code up with `codeOf` or `codesOf` and change the
 * object they get.
 */
import type { ClerkCodeInfo } from '@/common/api/records/codes'
import { type Call, Refusal, type World } from '../../domain'
import { type Member, memberByName } from '../../people'

/** A printed code. It has no shop until it is activated. */
export interface Code extends ClerkCodeInfo {
  id: number
  /** 1 table code, 2 pay-the-bill code. */
  kind: 1 | 2
  shopId: number
  /** The owner; 0 without one. */
  uid: number
  is_bind: 0 | 1
  external_uid: number | ''
}

/** What a member asks for by scanning a code. */
export interface Activation {
  id: number
  shopId: number
  uid: number
  codeId: number
  /** 1 under review, 2 approved, 3 refused. */
  status: 1 | 2 | 3
  clerk_code: string
  use_type: number
}

/**
 * The given fields are spread last and win over the defaults. `blank(101, 1)` shows as Z2400101
 * with type 1 because its id is odd; `blank(212, 2)` shows as M2400212 with type 2.
 */
const blank = (id: number, kind: Code['kind'], given: Partial<Code> = {}): Code => ({
  id,
  kind,
  shopId: 0,
  show_code: `${kind === 1 ? 'Z' : 'M'}2400${id}`,
  clerk_code: '',
  type: id % 2 ? 1 : 2,
  uid: 0,
  identity_type: 0,
  use_type: kind === 2 ? 1 : 0,
  is_external: 0,
  external_invitecode: '',
  stock_balance: '0.00',
  is_bind: 0,
  external_uid: '',
  ...given,
})

/** The fields of a code that name its owner. */
export const ownedBy = ({ uid, is_clerk }: Member) => ({ uid, identity_type: is_clerk === 2 ? 1 : 2 })

function seed(world: World) {
  const of = (account: string) => ({ shopId: 1001, ...ownedBy(memberByName(world, account)!) })
  // Spreading `of('owner')` puts shop, uid and identity_type into the external sample codes, so
  // these count as activated.
  const external = { ...of('owner'), use_type: 2, external_invitecode: 'HP0001' }
  return [
    blank(101, 1, { ...of('owner'), clerk_code: 'A1' }),
    blank(102, 1, { ...of('clerk'), clerk_code: 'A2' }),
    blank(103, 1, { ...of('clerk'), clerk_code: 'B6' }),
    ...[111, 112, 113, 114].map((id) => blank(id, 1)),
    blank(201, 2, of('owner')),
    blank(202, 2, { ...external, stock_balance: '860.00', is_bind: 1, external_uid: external.uid }),
    blank(203, 2, { ...external, stock_balance: '320.00' }),
    blank(204, 2, { ...external, stock_balance: '45.50', external_uid: of('clerk').uid }),
    blank(205, 2, { ...external, stock_balance: '1200.00', is_external: 1 }),
    ...[211, 212, 213].map((id) => blank(id, 2)),
    ...[121, 122].map((id) => blank(id, 1)),
    blank(221, 2),
  ]
}

function seedActivations(world: World) {
  // These rows must agree with `seed`: codes 102, 103 and 201 are approved and belong to the
  // member named here, while 121, 122 and 221 are pending or refused and therefore still blank.
  const requests: [account: string, codeId: number, status: Activation['status'], table: string][] = [
    ['clerk', 102, 2, 'A2'],
    ['clerk', 103, 2, 'B6'],
    ['clerk-noorders', 122, 3, 'A2'],
    ['clerk-noshop', 121, 1, 'B8'],
    ['owner', 201, 2, ''],
    ['clerk', 221, 1, ''],
  ]
  return requests.map(([account, codeId, status, clerk_code], index): Activation => {
    const { uid } = memberByName(world, account)!
    // A request with a table, such as B8, gets use_type 0 and one without gets 1, the same
    // defaults that `blank` gives to table and payment codes.
    return { id: index + 1, shopId: 1001, uid, codeId, status, clerk_code, use_type: clerk_code ? 0 : 1 }
  })
}

export const codesOf = (world: World) => world.slice('codes', seed)
export const activationsOf = (world: World) => world.slice('code activations', seedActivations)

export function codeOf({ world, params }: Call) {
  // Parameters may come as text, hence the conversion. The stored object itself is returned, so an
  // assignment by the caller changes the code for later requests.
  const code = codesOf(world).find(({ id }) => id === Number(params.id))
  if (!code) throw new Refusal('二维码不存在')
  return code
}

/** Approves an activation: the code then belongs to the applicant and their shop. */
export function approve(world: World, activation: Activation, applicant: Member) {
  const { codeId, shopId, clerk_code, use_type } = activation
  const code = codesOf(world).find(({ id }) => id === codeId)!
  // The shop comes from the activation but the owner from `applicant`, so callers must pass the
  // member whose uid the activation holds. An earlier owner is overwritten.
  Object.assign(code, { shopId, clerk_code, use_type }, ownedBy(applicant))
  activation.status = 2
}
