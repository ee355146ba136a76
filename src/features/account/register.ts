import { registerApi } from '@/common/api/register'
import { Platform } from '@/common/page'

/** Registers a merchant account for a phone number with its SMS code, and returns its sign-in. */
export const register = (phone: string, code: string, more: { identity?: string; invitecode?: string }) =>
  registerApi.post({ tname: phone, phone, code, group: 5, ismaster: 2, platform: Platform, ...more })
