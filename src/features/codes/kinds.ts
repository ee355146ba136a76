import type { Id } from '@/common/lib/http'
import { sameCode } from '@/common/values'

/**
 * The two kinds of printed shop code. The backend numbers them in three ways: `type` in the code's text is
 * `scanned` (`direct` where the text names the shop itself), and `type` in pages and requests is `kind`.
 */
export const TABLE_CODE = {
  kind: 1,
  scanned: 15,
  direct: 2,
  name: '桌号码',
  reviewTitle: '桌号管理',
} as const
export const PAY_CODE = {
  kind: 2,
  scanned: 16,
  direct: 14,
  name: '买单码',
  reviewTitle: '买单码管理',
} as const

export type CodeKind = typeof TABLE_CODE | typeof PAY_CODE

/** The kind that a page's query names. */
export const kindOf = (type: unknown): CodeKind => (sameCode(type, PAY_CODE.kind) ? PAY_CODE : TABLE_CODE)

/** `status` of a request to activate codes. */
export const ACTIVATION = { waiting: 1, approved: 2, refused: 3 } as const

/** `use_type` of a pay-the-bill code. */
export const USE = { internal: 1, external: 2 } as const

/** `type` inside the code record. */
export const channelNames: Record<Id, string> = { 1: '小程序', 2: 'H5' }

/** `identity_type` of the code's owner. */
export const identityNames: Record<Id, string> = { 1: '店长', 2: '店员' }

/** `type` of a change of owner. */
export const TRANSFER = { toClerk: 1, toNobody: 2 } as const
