/*
 * Gathers all that a card displays into one plain object, so that the conditions on the order's
 * codes are settled before anything is rendered. Each part comes from its own module, which gets
 * the same order and context. The parts are independent of each other except for the menu, which
 * needs the finished buttons.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { ifKnown } from '@/common/values'
import { isCouponUse, isDesignated } from '../kinds'
import { batchOf } from './batch'
import { buttonsOf } from './buttons'
import { MORE } from './buttons/button'
import { moreOf } from './buttons/more'
import type { CardContext } from './context'
import { contactOf, customerOf, labelsOf } from './customer'
import { factsOf, tableOf } from './facts'
import { headlineOf } from './headline'
import { tagsOf } from './tags'
import { totalsOf } from './totals'

export type CardModel = ReturnType<typeof cardModel>

/** Everything that the card of an order shows. */
export function cardModel(order: ShownOrder, context: CardContext) {
  // Computed first because `more` depends on it: an open menu gets entries only if its button is
  // there. `includes` compares by identity, so the lists must contain the `MORE` constant itself;
  // a copy would leave the menu empty.
  const buttons = buttonsOf(order, context)
  return {
    number: isCouponUse(order) ? '' : ifKnown`#${order.daycode}`,
    customer: customerOf(order, context),
    tags: tagsOf(order, context),
    headline: headlineOf(order, context),
    contact: contactOf(order, context),
    table: tableOf(order, context),
    facts: factsOf(order, context),
    // A designated order is picked up, so its card shows no delivery address.
    address: context.variant === 'order' && isDesignated(order) ? '' : order.address,
    labels: labelsOf(order),
    goods: (isDesignated(order) && order.order_goods) || [],
    totals: totalsOf(order, context),
    buttons,
    batch: batchOf(order, context),
    more: order.moreButtonShow && buttons.includes(MORE) ? moreOf(order, context) : [],
  }
}
