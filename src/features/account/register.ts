import { registerApi } from '@/common/api/register'
import { Platform } from '@/common/page'

/** Makes a merchant's account for a phone that has answered with its SMS code, and signs in to it. */
export const register = (phone: string, code: string, more: { identity?: string; invitecode?: string }) =>
  registerApi.post({ tname: phone, phone, code, group: 5, ismaster: 2, platform: Platform, ...more })
