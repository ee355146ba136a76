/*
 * Builds the forum link, whose key is the hex MD5 digest of the uid directly followed by the
 * configured signing text.
 */
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import type { UserInfo } from '@/common/api/records/member'
import { services } from '@/common/config'
import { Platform } from '@/common/page'

/** The link that signs the member in at the merchant forum. */
export function forumLink({ uid, username }: Pick<UserInfo, 'uid' | 'username'>, forum = services.forum) {
  const key = bytesToHex(md5(utf8ToBytes(`${uid}${forum.signingText}`)))
  // Encoding keeps an & or a space in the name from breaking the query; a missing name is sent
  // empty.
  const query = `uid=${uid}&key=${key}&platform=${Platform}&username=${encodeURIComponent(username ?? '')}`
  return `${forum.address}?${query}`
}
