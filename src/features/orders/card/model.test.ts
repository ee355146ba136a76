/*
 * Guards the card against the loose types of backend data. Every seeded order is turned into a
 * card three times, with plain numbers, with codes as texts and with nulls, and the results must
 * read the same in all three variants.
 */
import { expect, it } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { progressOf } from '~demo/domains/orders/lists'
import { seedOrders } from '~demo/domains/orders/seed'
import { withNull } from '~demo/nulls'
import { DemoWorld } from '~demo/world'
import { type CardContext, freshFlags } from './context'
import { cardModel } from './model'

/**
 * These fields stay numbers, because `isExactly` finds codes with `includes`, for which the text
 * "1" is not the number 1.
 */
const EXACT = ['status', 'is_make', 'pstype', 'is_reback', 'zt_send_status']

/**
 * Converts top-level fields only; numbers inside nested objects and arrays stay as they are.
 */
const withTextCodes = <Fields extends object>(record: Fields) =>
  Object.fromEntries(
    Object.entries(record).map(([key, value]) => [
      key,
      typeof value === 'number' && !EXACT.includes(key) ? String(value) : value,
    ]),
  ) as Fields

/**
 * The trip through JSON yields a separate copy, so the sample itself stays unchanged for the other
 * comparisons.
 */
const withNulls = <Fields extends object>(record: Fields) =>
  JSON.parse(JSON.stringify(record, withNull)) as Fields

/** Compare values as they are displayed: a count as a number or text, and nothing as null or "". */
const shown = (card: object) =>
  JSON.stringify(card, (_, value) => (typeof value === 'number' ? String(value) : (value ?? '')))

it.each(['order', 'reservation', 'folded'] as const)(
  '%s cards look the same with codes as texts and with nulls',
  (variant) => {
    const { orders } = seedOrders(new DemoWorld({ refreshOrders() {}, push() {} }))
    const settings = { show_table_number: 1, dish_ready_to_fastdone: 0 }
    const context: CardContext = { variant, tabIndex: 2, userInfo: { is_clerk: 2 }, ...settings }
    const textContext = { ...context, ...withTextCodes(settings), userInfo: withTextCodes(context.userInfo) }

    for (const sample of orders) {
      // The menu is opened because `cardModel` leaves `more` empty for a closed one, and its
      // entries would then go untested.
      const order: ShownOrder = {
        ...sample,
        ...freshFlags,
        moreButtonShow: true,
        order_type_name: progressOf(sample),
      }
      expect(shown(cardModel(withTextCodes(order), textContext))).toBe(shown(cardModel(order, context)))
      expect(shown(cardModel(withNulls(order), context))).toBe(shown(cardModel(order, context)))
    }
  },
)
