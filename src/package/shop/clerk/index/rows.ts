/*
 * Decides from a member's status codes what a staff row offers, as data that the page can render
 * and that the action table is keyed by. A pending adoption outranks the relation to the shop, and
 * the service state only picks between two buttons of a current clerk.
 */
import type { ClerkRow } from '@/common/api/clerk'
import { sameCode } from '@/common/values'

/** `apply_status`: how a member stands to the shop. */
export const RELATION = {
  joining: 1,
  clerk: 2,
  leaving: 3,
  released: 4,
  joinRefused: 5,
  leaveRefused: 6,
  dismissing: 7,
} as const

/**
 * Indexed by `apply_status`, hence the empty text at 0. It ends at 4, so 5 to 7 give undefined.
 */
export const applyStatus = ['', '店员申请成为店员', '店员', '申请退出店铺', '解除关系']

export const buttonTexts = {
  accept: '同意',
  refuseJoin: '拒绝',
  stop: '关闭服务',
  resume: '开启服务',
  report: '查看业绩',
  rights: '设置权限',
  dismiss: '开除店员',
  handOver: '查看',
  refuseLeave: '拒绝',
  edit: '编辑账号',
  remove: '删除账号',
}

export type StaffAction = keyof typeof buttonTexts

/** What a row offers: buttons, or a note in their place. */
export interface Offer {
  actions: StaffAction[]
  note?: string
}

export const subAccountOffer: Offer = { actions: ['rights', 'edit', 'remove'] }

export function clerkOffer({ adopt, apply_status, is_stop_service }: ClerkRow): Offer {
  // Comes first: while `adopt` is 0, even a row with status 2 gets the note and no buttons.
  if (sameCode(adopt, 0)) return { actions: [], note: '审核中' }
  const service = sameCode(is_stop_service, 1) ? 'stop' : 'resume'
  const offers: Record<number, Offer> = {
    [RELATION.joining]: { actions: ['accept', 'refuseJoin'] },
    [RELATION.clerk]: { actions: [service, 'report', 'rights', 'dismiss'] },
    [RELATION.leaving]: { actions: ['handOver', 'refuseLeave'] },
    [RELATION.dismissing]: { actions: [], note: '开除申请审核中……' },
  }
  // Released and refused members, like unknown codes, get neither buttons nor a note.
  return offers[apply_status] ?? { actions: [] }
}

/** Leaves out the rows whose messaging account is in the comma-separated list. */
export function withoutAccounts(rows: ClerkRow[], accounts: string) {
  const leftOut = accounts.split(',')
  // Rows without an account stay whatever the list holds. Names must match exactly: 'a,c' drops a
  // and c but keeps ac.
  return rows.filter(({ txim_merchant_account: account }) => !account || !leftOut.includes(account))
}
