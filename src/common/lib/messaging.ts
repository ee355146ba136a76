/** Records of the messaging service. Ids of one-to-one conversations begin with "C2C", group ids with "GROUP". */
export interface Message {
  ID: string
  /** The kind of content, which decides about the fields of `payload`. */
  type: string
  /** Unix seconds. */
  time: number
  conversationID: string
  /** The sender's nickname, often empty. */
  nick?: string
  payload: MessagePayload
  status?: string
}

export interface MessagePayload {
  text?: string
  /** Custom content (mostly JSON text) and its companion fields. */
  data?: string
  extension?: unknown
  /** Group events: the kind, the actor and the members affected. */
  operationType?: number
  operatorID?: string
  userIDList?: string[]
  memberList?: { userID: string; muteTime?: number }[]
  groupProfile?: { groupID: string; name?: string }
  userDefinedField?: string
}

export interface GroupMember {
  userID: string
  nick: string
  avatar: string
}

export interface Conversation {
  conversationID: string
  type: string
  userProfile?: GroupMember
  groupProfile?: { groupID: string; name?: string; avatar?: string; memberNum?: number }
  unreadCount: number
  lastMessage?: {
    /** Unix seconds; empty when there is no message. */
    lastTime?: number | string
    payload?: MessagePayload
    isRevoked?: boolean
    messageForShow?: string
    /** The formatted time. */
    _lastTime?: string
  }
  toAccount?: string
  /** Pinned. */
  _isTop?: unknown
}

interface Answer<Data> {
  data: Data
}

interface MessagePage {
  messageList: Message[]
  nextReqMessageID: string
  isCompleted: boolean
}

/** The methods that the app needs from the messaging SDK. */
export interface MessagingSdk {
  login: (user: { userID: string; userSig: string }) => Promise<unknown>
  getMessageList: (query: {
    conversationID: string
    nextReqMessageID: string
    count: number
  }) => Promise<Answer<MessagePage>>
  setMessageRead: (query: { conversationID: string }) => Promise<unknown>
  getConversationProfile: (conversationID: string) => Promise<Answer<{ conversation: Conversation }>>
  getGroupMemberList: (query: {
    groupID: string
    count: number
    offset: number
  }) => Promise<Answer<{ memberList: GroupMember[] }>>
  createTextMessage: (message: { to: string; conversationType: string; payload: { text: string } }) => Message
  sendMessage: (message: Message) => Promise<unknown>
}

/** No SDK is bundled. A build that has one assigns it here before the app starts. */
export const messaging: { sdk?: MessagingSdk } = {}
