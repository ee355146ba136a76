/*
 * Keeps the conversation list and the messages of the one open conversation. Opening one resets
 * the old state, fetches its profile, fills the messages from storage or else from the messaging
 * service, and goes to the chat page. Messages that arrive later are appended, older pages are put
 * in front, and both paths decorate them and work out the time headers again. Each reset raises a
 * counter that a running fetch compares, so its late answer cannot land in another conversation.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { CONST } from '@/common/config'
import {
  badgeOf,
  type CachedConversation,
  decorate,
  mergeConversations,
  type ShownMessage,
  withTimeHeaders,
} from '@/common/lib/conversations'
import { safeJsonParse } from '@/common/json'
import { type Conversation, type Message, messaging, type MessagingSdk } from '@/common/lib/messaging'
import { on } from '@/platform/events'
import { asPagePath, navigateTo } from '@/platform/navigation'
import { showToast } from '@/platform/notice'
import { getStorage } from '@/platform/storage'

const CHAT = '/pages/chat/detail/index'
const PAGE = 15

/**
 * Gives null when the parsed value is not an array, so callers need not check the shape.
 */
const storedList = <Row>(key: string) => {
  const list = safeJsonParse<Row[]>(getStorage(key))
  return Array.isArray(list) ? list : null
}

function titleOf({ type, userProfile, groupProfile }: Conversation) {
  if (type === 'C2C') return userProfile?.nick || userProfile?.userID
  if (type === 'GROUP') return groupProfile?.name || groupProfile?.groupID
  return '系统通知'
}

/** The conversations of the messaging service, and the one that is open. */
export const useConversation = defineStore('conversation', () => {
  const allConversation = shallowRef<Conversation[]>([])
  const currentConversationID = ref('')
  const currentConversation = shallowRef<Partial<Conversation>>({})
  /** Oldest first. */
  const currentMessageList = shallowRef<ShownMessage[]>([])
  /** Where the next fetch of older messages starts. */
  const nextReqMessageID = ref('')
  const isCompleted = ref(false)
  const isLoading = ref(false)
  /** Counts opened conversations, to detect stale responses for an earlier one. */
  let openings = 0

  // 'C2Ca' gives 'C2C' and so the account 'a'; an id with another prefix gives '' and no account.
  const currentConversationType = computed(() => /^(C2C|GROUP)/.exec(currentConversationID.value)?.[0] ?? '')
  const toAccount = computed(() =>
    currentConversationType.value
      ? currentConversationID.value.slice(currentConversationType.value.length)
      : undefined,
  )
  const toName = computed(() => {
    const { userProfile, groupProfile } = currentConversation.value
    return { C2C: userProfile?.userID, GROUP: groupProfile?.name }[currentConversationType.value]
  })
  const totalUnreadCount = computed(() =>
    allConversation.value.reduce((sum, { unreadCount }) => sum + unreadCount, 0),
  )
  const unreadBadge = computed(() => badgeOf(totalUnreadCount.value))

  // A header depends on the message before it, so the whole list passes through here after each
  // insertion, removal or change of status.
  function showMessages(messages: ShownMessage[]) {
    currentMessageList.value = withTimeHeaders(messages)
  }
  function unshiftMessageList(messages: Message[]) {
    showMessages([...messages.map(decorate), ...currentMessageList.value])
  }
  function receiveMessage(messages: Message[]) {
    showMessages([...currentMessageList.value, ...messages.map(decorate)])
  }
  // Only adds the message to the shown list; it does not call the messaging service.
  function sendMessage(message: Message) {
    receiveMessage([message])
  }
  function removeMessage({ ID }: Message) {
    showMessages(currentMessageList.value.filter((message) => message.ID !== ID))
  }
  // `position` is an index in the shown list, so it holds only until older messages are put in
  // front.
  function changeMessageStatus(position: number) {
    showMessages(
      currentMessageList.value.map((message, index) =>
        index === position ? { ...message, status: 'fail' } : message,
      ),
    )
  }

  function updateCurrentConversation(conversation: Conversation) {
    currentConversation.value = conversation
    currentConversationID.value = conversation.conversationID
  }
  function updateAllConversation(list: Conversation[]) {
    allConversation.value = mergeConversations(list, storedList<CachedConversation>(CONST.CACHE_CHAT_TEMP))
  }
  function resetCurrentConversation() {
    // Makes a running fetch stale. The loading flag is cleared below, so a new fetch may start
    // while the old one still waits.
    openings++
    currentConversationID.value = nextReqMessageID.value = ''
    currentConversation.value = {}
    currentMessageList.value = []
    isCompleted.value = isLoading.value = false
  }
  function resetAllConversation() {
    allConversation.value = []
  }

  on('shopLeft', () => {
    resetCurrentConversation()
    resetAllConversation()
  })

  function onMessageEvent({ name, data }: { name: string; data: Message[] }) {
    const id = currentConversationID.value
    if (name !== 'onMessageReceived' || !id) return
    receiveMessage(data.filter((message) => message.conversationID === id))
  }

  /** Fetches older messages of the open conversation. */
  async function getMessageList() {
    const refusal = isCompleted.value ? '没有更多啦' : isLoading.value ? '你拉的太快了' : ''
    if (refusal) {
      showToast({ title: refusal, duration: isCompleted.value ? 1500 : 500 })
      return refusal
    }
    const { sdk } = messaging
    // Without a service this resolves with undefined and shows no toast.
    return sdk && fetchOlder(sdk)
  }

  async function fetchOlder(sdk: MessagingSdk) {
    const conversationID = currentConversationID.value
    const opening = openings
    const isOpen = () => opening === openings
    // Set before the first await, so that a second call in the same tick is already refused.
    isLoading.value = true
    try {
      const answer = await sdk.getMessageList({
        conversationID,
        nextReqMessageID: nextReqMessageID.value,
        count: PAGE,
      })
      // After a reset, the cursor and the list belong to another opening; the caller still gets
      // the answer.
      if (isOpen()) {
        nextReqMessageID.value = answer.data.nextReqMessageID
        unshiftMessageList(answer.data.messageList)
        if (answer.data.isCompleted) isCompleted.value = true
      }
      return answer
    } finally {
      // Runs after a failure too, so that the same messages can be asked for again. A stale fetch
      // must leave the flag to the newer one.
      if (isOpen()) isLoading.value = false
    }
  }

  /** Opens a conversation in the chat page. */
  async function checkoutConversation(conversationID: string) {
    const { sdk } = messaging
    if (!sdk) return showToast({ title: '消息功能即将开通' })
    resetCurrentConversation()
    void sdk.setMessageRead({ conversationID })
    const { conversation } = (await sdk.getConversationProfile(conversationID)).data
    // Must precede the fetch below, which reads the open id from the store.
    updateCurrentConversation(conversation)
    const cached = storedList<Message>(CONST.CACHE_CHAT(conversationID))
    if (cached?.[0]) {
      // The cached list must be oldest first, since the next fetch continues from its first
      // message: with m5 to m9 stored, from m5.
      nextReqMessageID.value = cached[0].ID
      unshiftMessageList(cached)
    } else void getMessageList()
    navigateTo(asPagePath(CHAT), { toAccount: titleOf(conversation), type: conversation.type })
  }

  return {
    allConversation,
    currentConversationID,
    currentConversation,
    currentMessageList,
    nextReqMessageID,
    isCompleted,
    isLoading,
    currentConversationType,
    toAccount,
    toName,
    totalUnreadCount,
    unreadBadge,
    unshiftMessageList,
    receiveMessage,
    sendMessage,
    removeMessage,
    changeMessageStatus,
    updateCurrentConversation,
    updateAllConversation,
    resetCurrentConversation,
    resetAllConversation,
    onMessageEvent,
    getMessageList,
    checkoutConversation,
  }
})
