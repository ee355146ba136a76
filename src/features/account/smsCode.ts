import { captchaApi } from '@/common/api/captcha'
import type { Check } from '@/common/checks'
import { Platform } from '@/common/page'
import { useAction } from '@/common/use/action'
import { useCountdown } from '@/common/use/countdown'

/** What a code is for; the backend keeps one per phone and purpose. */
export const codeType = {
  signIn: 1,
  accountPassword: 2,
  ownPhone: 3,
  socialAccount: 4,
  bankCard: 5,
  managePassword: 6,
} as const
type CodeType = (typeof codeType)[keyof typeof codeType]

export const passwordCodeType = (setType?: string) =>
  setType === 'admin' ? codeType.managePassword : codeType.accountPassword

/** Keeps only the digits: pasted numbers can have spaces and a country code. */
export const plainPhone = (text: string) => text.normalize('NFKC').replace(/\D/g, '').replace(/^86/, '')

const phoneChecks = (phone: string): Check[] => [
  [!phone, '请输入手机号'],
  [phone.length < 11, '请输入正确的手机号'],
]
export const phoneCodeChecks = (phone: string, code: string): Check[] => [
  ...phoneChecks(phone),
  [!code, '请输入验证码'],
]

interface SendOptions {
  mask?: string
  then?: () => void
}

/** Sends SMS codes, at most one a minute. Without a phone number they go to the signed-in account's. */
export function useSmsCode(type: CodeType, { mask = '', then }: SendOptions = {}) {
  const { left, start } = useCountdown()
  const { run } = useAction(
    (phone: string | undefined) => captchaApi.send({ phone, type, platform: Platform }),
    {
      checks: (phone) => (phone === undefined ? [] : phoneChecks(phone)),
      mask,
      then() {
        start()
        then?.()
      },
    },
  )

  async function send(phone?: string) {
    if (!left.value) await run(phone)
  }

  return { left, send, start }
}
