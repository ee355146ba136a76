/**
 * The card's state buttons match `status`, `is_make`, `pstype`, `is_reback` and `zt_send_status` as numbers only.
 * Every other code is compared with `sameCode`.
 */
export const isExactly = (value: number, ...codes: number[]) => codes.includes(value)
