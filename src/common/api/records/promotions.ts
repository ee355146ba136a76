/** A shop without a promotion of this kind gets a good response with empty `data`. */
export type Stored<Promotion> = Partial<Promotion> | null

/** What every store promotion has. */
export interface PromotionTerms {
  /** "YYYY-MM-DD" */
  starttime: string
  endtime: string
  /** The number of days. */
  startendtime: number | string
  /** 1 on, 2 off. */
  status: number
}

export interface NewCustomerReduction extends PromotionTerms {
  /** Yuan off the order. */
  controlcontent: number | string
}

export interface Article {
  title: string
  /** HTML. */
  content: string
}
