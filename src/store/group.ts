import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { chatApi } from '@/common/api/chat'
import { type GroupMember, messaging } from '@/common/lib/messaging'
import { listOf } from '@/common/values'
import { on } from '@/platform/events'
import { useConversation } from './conversation'

const PAGE = 30

/** The members of the group that is open. */
export const useGroup = defineStore('group', () => {
  const currentGroupMemberList = shallowRef<GroupMember[]>([])

  /** One page of members from the messaging service; without the service, all members from the backend. */
  async function membersFrom(offset: number): Promise<GroupMember[]> {
    const groupID = useConversation().toAccount ?? ''
    if (messaging.sdk) {
      return (await messaging.sdk.getGroupMemberList({ groupID, count: PAGE, offset })).data.memberList
    }
    if (offset) return []
    const { data } = await chatApi.imShopClerk(groupID)
    return listOf(data).map(({ imid, nick = imid, avatar = '' }) => ({ userID: imid, nick, avatar }))
  }

  /** Loads the next members, or begins again with the first. */
  async function getGroupMemberList({ isReload = false } = {}) {
    const known = isReload ? [] : currentGroupMemberList.value
    currentGroupMemberList.value = [...known, ...(await membersFrom(known.length))]
  }

  function resetGroup() {
    currentGroupMemberList.value = []
  }
  on('shopLeft', resetGroup)

  return { currentGroupMemberList, getGroupMemberList, resetGroup }
})
