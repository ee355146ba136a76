import { get, HTTP, type Id } from '@/common/lib/http'

export interface GroupClerk {
  /** Messaging id. */
  imid: string
  /** Role in the group: 1 owner, 2 rider, 3 customer, 4 clerk. */
  idcard: Id
  nick?: string
  avatar?: string
}

class Chat extends HTTP {
  /** The members of the shop's messaging group, with their roles. */
  imShopClerk(groupid: Id) {
    return this.request<GroupClerk[]>({ url: '/api/im/imShopClerk', method: 'POST', data: { groupid } })
  }

  /** Adds a clerk to the group. */
  addImShopClerk(groupid: Id, clerkid: Id) {
    return this.request({ url: '/api/im/addImShopClerk', method: 'POST', data: { groupid, clerkid } })
  }

  /** Removes a member from the group; by messaging id. */
  deleteImShopClerk(groupid: Id, clerkid: Id) {
    return this.request({ url: '/api/im/deleteImShopClerk', method: 'POST', data: { groupid, clerkid } })
  }

  /** The shop's messaging groups. */
  list = get('/api/im/businessTximList')
  /** Sends a group message through the backend. */
  groupSend = get('/api/im/groupSend')
}

export const chatApi = new Chat()
