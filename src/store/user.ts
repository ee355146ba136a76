/*
 * Holds the member's messaging identity, which `getMyInfo` fills from the member's record and a
 * sign-out empties.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { uCenterApi } from '@/common/api/ucenter'
import type { GroupMember } from '@/common/lib/messaging'
import { on } from '@/platform/events'

/** The signed-in member as the messaging service knows them. */
export const useUser = defineStore('user', () => {
  const myInfo = shallowRef<Partial<GroupMember>>({})

  async function getMyInfo() {
    const { txim_merchant_account: userID, username: nick, userlogo: avatar } = (await uCenterApi.init()).data
    myInfo.value = { userID, nick, avatar }
  }

  function resetUser() {
    myInfo.value = {}
  }
  // An expired sign-in ends with this event too, so the next member does not start with the former
  // identity.
  on('signedOut', resetUser)

  return { myInfo, getMyInfo, resetUser }
})
