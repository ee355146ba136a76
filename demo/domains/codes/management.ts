/*
 * Lets a shop review activation requests and manage its activated codes: their owner, table
 * number, external balance and balance history. Requests are found through `activationOf` and
 * codes through `shopCodeOf`, and both refuse a record of another shop before anything is read or
 * changed. Approval goes through `approve` in the store, the same step that an immediate
 * activation takes. The balance history is built when it is first needed, from the balance the
 * code has at that moment.
 */
import type { ActivationRequest, ActivationRow, BalanceChange } from '@/common/api/records/codes'
import { secondText } from '@/common/dates'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { memberById } from '../../people'
import { shopOf } from '../shop'
import { colleaguesOf, employeeOf, ownShopId } from '../staff/store'
import { type Activation, activationsOf, approve, type Code, codeOf, codesOf, ownedBy } from './store'

/**
 * The assertion relies on the codeId of each activation naming an existing code. `activate`
 * ensures this by looking the code up before it records the request.
 */
const codeFor = (world: World, { codeId }: Activation) => codesOf(world).find(({ id }) => id === codeId)!

function activationOf(call: Call) {
  const shop = shopOf(call)
  // Matching the shop as well as the id makes another shop's request look as if it did not exist.
  const found = activationsOf(call.world).find(
    ({ id, shopId }) => id === Number(call.params.id) && shopId === shop.id,
  )
  if (!found) throw new Refusal('申请不存在')
  return found
}

function shopCodeOf(call: Call) {
  const code = codeOf(call)
  if (code.shopId !== shopOf(call).id) throw new Refusal('该码不属于本店')
  return code
}

const balanceChange = (
  before: string | null,
  after: string,
  time: number,
  operator_uid: number,
): BalanceChange => ({
  balance_before: before,
  balance_after: after,
  create_time: secondText(time),
  operator_uid,
})

/** Newest first. A sample code came down to its balance in steps of 40 yuan. */
const balanceLogOf = (world: World, { id, uid, stock_balance }: Code) =>
  world.slice(`balance log of ${id}`, () => {
    // Step 0 is the latest change. For a balance of 860.00 it goes from 900.00 to 860.00, step 1
    // from 940.00 to 900.00, and step 11, the oldest, from 1340.00 to 1300.00.
    const yuan = (step: number) => (Number(stock_balance) + step * 40).toFixed(2)
    // A code with a zero balance starts with an empty log instead of twelve made-up steps.
    return Array.from({ length: Number(stock_balance) ? 12 : 0 }, (_, step) =>
      balanceChange(yuan(step + 1), yuan(step), world.time(-300 - step * 2750), uid),
    )
  })

/** Reviews of activations, and the owners, table numbers and balances of active codes. */
export const management: Domain = {
  'GET /api/pos/relationCodes': (call) => {
    const { world, params } = call
    const shop = shopOf(call)
    const rows = activationsOf(world)
      .filter((one) => one.shopId === shop.id && codeFor(world, one).kind === Number(params.type))
      .map(({ id, uid, status }): ActivationRow => {
        const { username, userlogo } = memberById(world, uid)!
        return { id, status, username, logo: call.link(userlogo) }
      })
    // Activations are appended, so reversing puts the newest first. `rows` is a new array from
    // filter and map, so the stored order is not touched.
    return pageOf(rows.reverse(), params.page)
  },
  'GET /api/pos/relationClerkCode': (call): ActivationRequest => {
    const activation = activationOf(call)
    const { id, type } = codeFor(call.world, activation)
    return {
      uid: activation.uid,
      status: activation.status,
      codes: [{ id, type, clerk_code: activation.clerk_code }],
    }
  },
  'GET /api/pos/examineClerkCode': (call) => {
    ownShopId(call)
    const activation = activationOf(call)
    // A decided request cannot be decided again; otherwise a late refusal could mark an activation
    // whose code has already changed hands.
    if (activation.status !== 1) throw new Refusal('该申请已处理')
    // Status 2 approves and any other value refuses. A refusal changes just the activation and
    // leaves the code as it was.
    if (Number(call.params.status) === 2)
      approve(call.world, activation, memberById(call.world, activation.uid)!)
    else activation.status = 3
    return answer({ msg: '审核完成' })
  },

  'GET /api/pos/clerkCodeList': (call) => {
    const { id } = shopOf(call)
    return codesOf(call.world).filter(
      ({ shopId, kind }) => shopId === id && kind === Number(call.params.type),
    )
  },
  'GET /api/pos/clerkCodeInfo': shopCodeOf,
  'GET /api/pos/otherClerk': (call) => {
    const { shopId, uid } = shopCodeOf(call)
    return colleaguesOf(call.world, shopId, uid)
  },
  'GET /api/pos/transferClerkCode': (call) => {
    ownShopId(call)
    const isRemoval = Number(call.params.type) === 2
    // Type 2 takes the owner away, and uid 0 is the mark of a code without one. For a transfer the
    // new owner is looked up before the code is touched.
    const owner = isRemoval ? { uid: 0, identity_type: 0 } : ownedBy(employeeOf(call, call.params.new_clerk))
    Object.assign(shopCodeOf(call), owner)
    return answer({ msg: isRemoval ? '已移除归属人' : '移交成功' })
  },
  'GET /api/pos/saveClerkCode': (call) => {
    shopCodeOf(call).clerk_code = String(call.params.code)
    return answer({ msg: '修改成功' })
  },
  'GET /api/pos/saveExternalCode': (call) => {
    const { world, params, uid } = call
    const code = shopCodeOf(call)
    // Zero is allowed, while negative amounts and text that is not a number are refused.
    if (!(Number(params.stock_balance) >= 0)) throw new Refusal('请输入正确的金额')
    const balance = Number(params.stock_balance).toFixed(2)
    // The log must be written before the new balance is stored: on first use `balanceLogOf`
    // derives the history from stock_balance and would otherwise start from the new amount.
    // Comparing the two-decimal form means that sending 860 for 860.00 adds no entry.
    if (balance !== code.stock_balance)
      balanceLogOf(world, code).unshift(balanceChange(code.stock_balance, balance, world.time(), uid))
    Object.assign(code, { stock_balance: balance, external_invitecode: String(params.invitecode) })
    return answer({ msg: '修改成功' })
  },
  'GET /api/pos/externalCodeBalanceLog': (call) => ({
    list: pageOf(balanceLogOf(call.world, shopCodeOf(call)), call.params.page).list,
  }),
}
