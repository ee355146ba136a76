import { formatTime } from './date'
import { decodeElement, type DisplayNode } from './messageElements'
import type { Conversation, Message } from './messaging'
import { checkCustomContent } from '@/common/util'

/** A message with what its bubble needs. */
export interface ShownMessage extends Message {
  virtualDom: DisplayNode[]
  timeShow: string
  /** Shown above the message when some time has passed since the previous one. */
  timeHeader: string
}

/** Seconds without a message after which the time is shown again. */
const SILENCE = 120

/** A shared link is shown as a card. */
function asCard<Sent extends Message>(message: Sent): Sent {
  const card = message.payload.text && checkCustomContent(message.payload.text)
  if (!card) return message
  const payload = { ...message.payload, data: card.type, extension: card.data }
  return { ...message, type: 'TIMCustomElem', payload }
}

export const decorate = (message: Message): ShownMessage => ({
  ...asCard(message),
  virtualDom: decodeElement(message),
  timeShow: formatTime(message.time),
  timeHeader: '',
})

export const withTimeHeaders = (messages: ShownMessage[]) =>
  messages.map((message, index) => {
    const before = messages[index - 1]
    const isApart = !before || message.time - before.time > SILENCE
    return { ...message, timeHeader: isApart ? message.timeShow : '' }
  })

/** A conversation as cached in storage. */
export interface CachedConversation {
  type: string
  fromAccount: string
  logo: string
  name: string
  msgBody: { MsgContent: string }[]
  msgTime: string
  is_top: unknown
}

const cachedId = ({ type, fromAccount }: CachedConversation) => type + fromAccount

const fromCache = (entry: CachedConversation): Conversation => ({
  type: entry.type,
  conversationID: cachedId(entry),
  userProfile: { userID: entry.fromAccount, avatar: entry.logo, nick: entry.name },
  lastMessage: {
    payload: { text: entry.msgBody[0]?.MsgContent ?? '' },
    isRevoked: false,
    messageForShow: '',
    _lastTime: entry.msgTime,
  },
  unreadCount: 0,
  toAccount: entry.fromAccount,
  _isTop: entry.is_top,
})

function withTime(conversation: Conversation): Conversation {
  const { lastMessage } = conversation
  if (typeof lastMessage?.lastTime !== 'number') return conversation
  return { ...conversation, lastMessage: { ...lastMessage, _lastTime: formatTime(lastMessage.lastTime) } }
}

const timeOf = ({ lastMessage }: Conversation) => Number(lastMessage?.lastTime) || 0

/** The service's conversations, newest first, followed by those that are only in the cache. */
export function mergeConversations(listed: Conversation[], cached?: CachedConversation[] | null) {
  const current = listed.map(withTime)
  if (!cached) return current
  const pins = new Map(cached.map((entry) => [cachedId(entry), entry.is_top]))
  const newestFirst = current
    .map((conversation): Conversation => {
      const { conversationID: id, lastMessage } = conversation
      const shown = { ...conversation, lastMessage: { ...lastMessage, lastTime: timeOf(conversation) || '' } }
      return pins.has(id) ? { ...shown, _isTop: pins.get(id) } : shown
    })
    .reverse()
    .sort((one, other) => timeOf(other) - timeOf(one))
  const known = new Set(current.map((conversation) => conversation.conversationID))
  return [...newestFirst, ...cached.filter((entry) => !known.has(cachedId(entry))).map(fromCache)]
}

/** The number on the messages tab. */
export const badgeOf = (unread: number) => (unread > 99 ? '99+' : unread ? String(unread) : '')
