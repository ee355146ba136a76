/** One row of `WmFacts`. */
export interface Fact {
  label: string
  value?: string | number | null
  /** Shown in place of a value; a tap opens the preview. Empty addresses are skipped. */
  pictures?: (string | null | undefined)[]
  /** A row that has this key is shown only when it is truthy: `when: order.remark`. */
  when?: unknown
  tone?: 'strong' | 'brand' | 'danger' | 'success'
  /** A small button after the value, such as 复制 or 拨打. */
  action?: { text: string; run: () => unknown }
  /** Name of a slot that draws the value. */
  slot?: string
}

export const isShown = (fact: Fact) => !('when' in fact) || !!fact.when
