import type { LoginInfo } from '@/common/api/records/login'
import { services } from '@/common/config'
import { HTTP, type Params } from '@/common/lib/http'

const sixDigits = () => Array.from(crypto.getRandomValues(new Uint32Array(6)), (value) => value % 10).join('')

class Register extends HTTP {
  /** Makes an account. Its first password is the platform's, whatever the caller gives. */
  post(
    data: Params<'tname' | 'code' | 'phone' | 'group' | 'ismaster' | 'platform' | 'identity' | 'invitecode'>,
  ) {
    const pwd = services.registrationPassword || sixDigits()
    return this.request<LoginInfo>({ url: '/api/register', data: { ...data, pwd, pwd2: pwd } })
  }
}

export const registerApi = new Register()
