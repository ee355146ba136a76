import type { Id } from '@/common/lib/http'

/** A customer's review of the shop. */
export interface CommentRow {
  id: Id
  logo: string
  username: string
  /** Display text. */
  addtime: string
  /** 0 waiting, 1 passed, 2 refused. */
  audit_status: number
  /** 1: refused by the shop; the platform has yet to decide. */
  is_delete: number
  /** Stars. */
  point: number | string
  content: string
  commentimg?: string[]
  /** 1: the shop has replied. */
  repstatus: number
  replytime?: string
  replycontent?: string
  goodslist?: { img: string; goodsname: string }[]
  /** 0: the shop cannot pass or refuse it. */
  operation: number
}

export interface CommentPage {
  list?: CommentRow[]
  totalpages: number
}
