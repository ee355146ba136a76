/*
 * Merges the operations of the domains into one table keyed by method and path.
 */
import type { Domain, Operation } from '../domain'
import { account } from './account'
import { chat } from './chat'
import { member } from './member'
import { orders } from './orders'
import { shop } from './shop'
import { system } from './system'

const domains: Domain[] = [account, chat, member, orders, shop, system]

export const operations: Record<string, Operation> = {}

for (const domain of domains) {
  for (const [name, operation] of Object.entries(domain)) {
    // A plain spread would let the later operation silently replace the earlier one; this stops at
    // load time.
    if (operations[name]) throw new Error(`${name} is written twice`)
    operations[name] = operation
  }
}
