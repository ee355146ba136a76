import type { ShownOrder } from '@/common/api/records/order'
import { toCents } from '@/common/values'
import { buttonsOf } from '@/features/orders/card/buttons'
import { moreOf } from '@/features/orders/card/buttons/more'
import type { CardHost } from '@/features/orders/card/context'

/** What an action on an order relies on: the steps that the card offers, and what is paid and owed. */
function stateOf(order: ShownOrder, host: CardHost) {
  const context = { ...host, variant: 'order' } as const
  const { paystatus, allcost, package_rate } = order
  return JSON.stringify([
    buttonsOf(order, context),
    moreOf(order, context),
    [Number(paystatus), toCents(allcost), Number(package_rate)],
  ])
}

export const isUnchanged = (now: ShownOrder, shown: ShownOrder, host: CardHost) =>
  stateOf(now, host) === stateOf(shown, host)
