import type { Id } from '@/common/lib/http'

/**
 * The two kinds of printed shop code. The backend numbers them in three ways: `type` in the code's text is
 * `scanned` (`direct` where the text names the shop itself), and `type` in pages and requests is `kind`.
 */
export const TABLE_CODE = { kind: 1, scanned: 15, direct: 2, name: '桌号码' } as const
export const PAY_CODE = { kind: 2, scanned: 16, direct: 14, name: '买单码' } as const

export type CodeKind = typeof TABLE_CODE | typeof PAY_CODE

/** `use_type` of a pay-the-bill code. */
export const USE = { internal: 1, external: 2 } as const

/** `type` inside the code record. */
export const channelNames: Record<Id, string> = { 1: '小程序', 2: 'H5' }

/** `identity_type` of the code's owner. */
export const identityNames: Record<Id, string> = { 1: '店长', 2: '店员' }
