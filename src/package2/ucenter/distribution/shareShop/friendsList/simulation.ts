/*
 * Offers sample conversations and the two calls that sending a text needs.
 */
import type { Conversation, MessagingSdk } from '@/common/lib/messaging'
import { seconds } from '@/platform/clock'

/** Stands in for the messaging service where the app runs with the local backend. */

const person = (userID: string, nick: string, avatar = ''): Conversation => ({
  conversationID: `C2C${userID}`,
  type: 'C2C',
  userProfile: { userID, nick, avatar },
  unreadCount: 0,
})

/**
 * Includes a person without a name or picture, and a group, which has no `userProfile` and so
 * cannot be sent a text by `sendText`.
 */
export const conversations: Conversation[] = [
  person('customer_1', '爱喝粥的阿宁', '/uploads/avatar/30001.svg'),
  person('merchant_10002', '林国栋', '/uploads/avatar/10002.svg'),
  person('customer_2', ''),
  {
    conversationID: 'GROUP1',
    type: 'GROUP',
    groupProfile: { groupID: '1', name: '柳巷商户群' },
    unreadCount: 0,
  },
]

export const sdk: Pick<MessagingSdk, 'createTextMessage' | 'sendMessage'> = {
  // Type and recipient joined give the id that `person` builds: 'C2C' and 'customer_1' make
  // 'C2Ccustomer_1'.
  createTextMessage: ({ to, conversationType, payload }) => ({
    ID: String(Date.now()),
    type: 'TIMTextElem',
    time: seconds(),
    conversationID: conversationType + to,
    payload,
  }),
  // Taking the browser offline makes sending fail, which shows how a failed message looks.
  sendMessage: () => (navigator.onLine ? Promise.resolve() : Promise.reject(new Error('offline'))),
}
