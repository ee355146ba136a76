import { answer, type Call } from '../../domain'
import { me } from '../../people'
import { totalOf } from '../orders/bill'
import type { DemoOrder } from '../orders/sample'
import { changeOrder } from '../orders/store'

/** Changes an order, works its total out again, and logs who did what. Gives the answer with its message. */
export function amend(call: Call, order: DemoOrder, content: string, changes: Partial<DemoOrder>) {
  const entry = { content, username: me(call).username, create_time: call.world.time() }
  const allcost = totalOf({ ...order, ...changes })
  changeOrder(call.world, order, { ...changes, allcost, log: [...order.log, entry] })
  return answer({ msg: `${content}成功` })
}
