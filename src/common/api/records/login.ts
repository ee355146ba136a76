/** The sign-in response; kept in the store and, as JSON text, in storage. */
export interface LoginInfo {
  token: string
  uid: number | string
  /** The shop signed into. */
  shopid: number | string
  /** The shop that the order socket subscribes to; empty without one. */
  real_shopid?: number | string
  /** How many shops the member has; more than one opens the shop chooser. */
  shop_num?: number
  /** Review of the shop: 1 approved. */
  is_pass: number
  /** 0 while a phone still has to be bound. */
  isBindPhone?: number
  /** The account id at the third-party sign-in service. */
  openid?: string
  /** Messaging signature, renewed at every start. */
  usersig?: string
}
