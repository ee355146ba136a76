import { get, HTTP } from '@/common/lib/http'

class Captcha extends HTTP {
  /** Sends an SMS code; without a phone to the member's own. */
  send = get<unknown, 'phone' | 'type' | 'platform'>('/api/getCode')
  /** Checks an SMS code before a password is reset. */
  check = get<unknown, 'phone' | 'type' | 'platform' | 'code'>('/api/yz/proveCode')
}

export const captchaApi = new Captcha()
