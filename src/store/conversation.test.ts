/*
 * Exercises the conversation store with plain message and conversation objects and a stubbed
 * messaging service. Each test starts from a fresh Pinia and no service, so a test that fetches
 * puts its own `sdk` in place first. The others change the store's lists directly and read back
 * the headers, the order and the badge.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { CONST, services } from '@/common/config'
import { type Conversation, type Message, messaging, type MessagingSdk } from '@/common/lib/messaging'
import { notice } from '@/platform/notice'
import { setStorage } from '@/platform/storage'
import { useConversation } from './conversation'

const message = (ID: string, time: number, text = '在吗'): Message => ({
  ID,
  type: 'TIMTextElem',
  time,
  conversationID: 'C2Ca',
  payload: { text },
})
/**
 * Without `lastTime` the conversation has no last message at all; a 0 would still count as a time.
 */
const talk = (id: string, lastTime?: number, unreadCount = 0): Conversation => ({
  conversationID: `C2C${id}`,
  type: 'C2C',
  userProfile: { userID: id, nick: '', avatar: '' },
  lastMessage: lastTime === undefined ? undefined : { lastTime },
  unreadCount,
})

beforeEach(() => {
  setActivePinia(createPinia())
  // `messaging` is a module object that outlives the store, so a service set by one test would
  // reach the next.
  messaging.sdk = undefined
})

test('the time stands above the first message and after more than two minutes of silence', () => {
  const conversation = useConversation()
  const headers = () => conversation.currentMessageList.map(({ timeHeader }) => Boolean(timeHeader))
  // The gaps are 120 and 121 seconds: only the second is more than two minutes, so 1120 stays bare
  // and 1241 gets a time.
  conversation.receiveMessage([message('1', 1000), message('2', 1120), message('3', 1241)])
  expect(headers()).toEqual([true, false, true])
  // Message 0 now comes first and takes the time; message 1 is only 10 seconds later and loses its
  // own.
  conversation.unshiftMessageList([message('0', 990)])
  expect(headers()).toEqual([true, false, false, true])
  conversation.removeMessage(message('2', 1120))
  expect(headers()).toEqual([true, false, true])
})

test('a shared link becomes a card', () => {
  const conversation = useConversation()
  conversation.sendMessage(message('1', 1000, `${services.web}/shop?type=4`))
  expect(conversation.currentMessageList[0]).toMatchObject({
    type: 'TIMCustomElem',
    payload: { data: 'target_inner', extension: { title: '分享一个店铺' } },
  })
})

test('conversations come newest first, remembered ones last', () => {
  const conversation = useConversation()
  const ids = () => conversation.allConversation.map(({ conversationID }) => conversationID.slice(3)).join('')
  const listed = [talk('a', 10), talk('b', 30), talk('c'), talk('d', 30)]
  conversation.updateAllConversation(listed)
  expect(ids()).toBe('abcd')

  const remembered = { type: 'C2C', logo: '', name: '', msgBody: [], msgTime: '昨天', is_top: 1 }
  setStorage(
    CONST.CACHE_CHAT_TEMP,
    ['x', 'a', 'y'].map((fromAccount) => ({ ...remembered, fromAccount })),
  )
  conversation.updateAllConversation(listed)
  // d and b share the time 30 and swap places against the list; c has no time and follows a, and x
  // and y exist only in storage.
  expect(ids()).toBe('dbacxy')
  expect(conversation.allConversation[2]).toMatchObject({ _isTop: 1, lastMessage: { lastTime: 10 } })
})

test.each([
  [0, ''],
  [99, '99'],
  [100, '99+'],
])('%i unread messages: badge "%s"', (unread, badge) => {
  const conversation = useConversation()
  conversation.updateAllConversation([talk('a', 1, unread)])
  expect(conversation.unreadBadge).toBe(badge)
})

test('without a messaging service a chat is refused with a notice', async () => {
  await useConversation().checkoutConversation('C2Ca')
  expect(notice.value?.title).toBe('消息功能即将开通')
})

test('older messages can be fetched again after a failure, and never twice at once', async () => {
  const getMessageList = vi.fn<MessagingSdk['getMessageList']>()
  messaging.sdk = { getMessageList } as Partial<MessagingSdk> as MessagingSdk
  const conversation = useConversation()
  conversation.updateCurrentConversation(talk('a'))

  getMessageList.mockRejectedValueOnce({ code: 2801 })
  await expect(conversation.getMessageList()).rejects.toEqual({ code: 2801 })

  const data = { messageList: [message('1', 1)], nextReqMessageID: '1', isCompleted: true }
  getMessageList.mockResolvedValueOnce({ data })
  const running = conversation.getMessageList()
  // The first call has set the loading flag before its first await, so this one is refused without
  // reaching the service.
  expect(await conversation.getMessageList()).toBe('你拉的太快了')
  await running
  expect(await conversation.getMessageList()).toBe('没有更多啦')
  expect(conversation.currentMessageList).toHaveLength(1)
  // The failed and the successful fetch; both refusals stayed local.
  expect(getMessageList).toHaveBeenCalledTimes(2)
})
