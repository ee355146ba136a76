import { services } from '@/common/config'
import { parseAddress } from '@/platform/address'

export const isDef = (value: unknown) => value !== undefined && value !== null

/** The text between the first and the second "=" of the first pair with this key; false without such a pair. */
export function getQueryVariable(query: string, key: string) {
  const pairs = query.split('&').map((pair) => pair.split('='))
  const found = pairs.find(([name]) => name === key)
  return found ? found[1] : false
}

/** Leaves out missing values and empty texts; lists give one pair an element. */
export function queryParams(data: object, isPrefix = false) {
  const pairs = Object.entries(data)
    .filter(([, value]) => isDef(value) && value !== '')
    .flatMap(([key, value]: [string, unknown]) =>
      Array.isArray(value)
        ? value.map((one) => `${encodeURIComponent(key)}[]=${encodeURIComponent(String(one))}`)
        : `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`,
    )
  return pairs.length ? (isPrefix ? '?' : '') + pairs.join('&') : ''
}

export const encryptMobile = (phone?: string | null) =>
  phone ? `${phone.slice(0, 3)}******${phone.slice(9, 11)}` : null

/** A mobile number, also with 86 before it, or a landline number with its area code. */
export const isMobile = (text: string) => /^(86)?1\d{10}$|^0[\d-]{10,13}$/.test(text.replace(/[^\d|-]/g, ''))

const wide = '\\u00a0-\\ud7ff\\uf900-\\ufdcf\\ufdf0-\\uffef'
const atom = `[a-z\\d!#$%&'*+\\-/=?^_{|}~\`${wide}]+`
const quoted = `[\\x01-\\x08\\x0b\\x0c\\x0e-\\x1f\\x21\\x23-\\x5b\\x5d-\\x7f${wide}]`
const escaped = `\\\\[\\x01-\\x09\\x0b\\x0c\\x0d-\\x7f${wide}]`
const local = `${atom}(\\.${atom})*|"(${quoted}|${escaped}|(\\r\\n)?[ \\t])*"`
const inner = `[a-z\\d\\-._~${wide}]*`
const domain = `[a-z\\d${wide}](${inner}[a-z\\d${wide}])?\\.[a-z${wide}](${inner}[a-z${wide}])?`
const email = new RegExp(`^(${local})@${domain}$`, 'i')

export const isEmail = (text: string) => email.test(text)

/** What a shared link stands for, by its `type`. */
const sharedCards: Record<number, { title: string; url?: string }> = {
  1: { title: '分享一张代金券' },
  2: { title: '点击参与团购券', url: '' },
  3: { title: '大家都在赞', url: '' },
  4: { title: '分享一个店铺' },
}

/** The card to show in place of a chat text that is a shared link. */
export function checkCustomContent(text: string) {
  if (!text.startsWith(services.web)) return null
  const { type = '' } = parseAddress(text).query
  return { type: 'target_inner', data: sharedCards[parseInt(type)] ?? null }
}
