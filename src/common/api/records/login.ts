/** What a sign-in answers with; kept in the store and, as JSON text, in the phone's storage. */
export interface LoginInfo {
  token: string
  uid: number | string
  /** The shop signed into. */
  shopid: number | string
  /** The shop whose orders the channel follows; empty without one. */
  real_shopid?: number | string
  /** How many shops the member has; several ask for a choice. */
  shop_num?: number
  /** Review of the shop: 1 approved. */
  is_pass: number
  /** 0 while a phone still has to be bound. */
  isBindPhone?: number
  /** Account at the outside sign-in service. */
  openid?: string
  /** Messaging signature, renewed at every start. */
  usersig?: string
}
