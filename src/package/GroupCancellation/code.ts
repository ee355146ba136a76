/** What a customer's coupon code says. */
export interface WriteOffCode {
  id: string
  /** The coupon's type number, as text. Missing when the code names none: the write-off pages ignore such a code. */
  type?: string
  /** The coupon is written off at once, without showing its set meal first. */
  isDirect: boolean
}

/** Reads a scanned text such as "123&type=1". Further fields are ignored. */
export function readWriteOffCode(text: string): WriteOffCode {
  const [id = '', second = ''] = text.split('&')
  return { id, type: second.split('type=')[1], isDirect: text.includes('juan_id') }
}
