/*
 * Decodes sample messages and compares the pieces that come out, covering text, group notices,
 * group tips and custom data. Every row passes through one helper that reduces a piece to a plain
 * value. Malformed codes and broken JSON have to stay visible as text, while an unhandled message
 * type gives an empty list.
 */
import { expect, test } from 'vitest'
import { decodeElement } from './messageElements'
import type { Message, MessagePayload } from './messaging'

/**
 * A picture is compared by its file name alone, so the expected values don't depend on the
 * configured domain. A notice without wording comes out as undefined.
 */
const decode = (type: string, payload: MessagePayload, nick = '') => {
  const message: Message = { ID: '1', type, time: 0, conversationID: 'GROUP1', nick, payload }
  return decodeElement(message).map(({ text, src }) => text ?? src?.split('/').pop())
}

test.each([
  ['您好[微笑]请稍等', ['您好', 'smile.png', '请稍等']],
  ['[未知][玫瑰]', ['[', '未知]', 'rose.png']],
  ['多放辣[不要葱', ['多放辣', '[不要葱']],
  ['constructor[强]', ['constructor', 'thumb.png']],
  ['', []],
])('text %s', (text, nodes) => expect(decode('TIMTextElem', { text })).toEqual(nodes))

const groupProfile = { groupID: '123', name: '' }

test.each<[string, MessagePayload, unknown]>([
  [
    'TIMGroupSystemNoticeElem',
    { operationType: 4, operatorID: '周敏', groupProfile },
    '被管理员周敏踢出群组：123',
  ],
  ['TIMGroupSystemNoticeElem', { operationType: 99 }, undefined],
  ['TIMGroupTipElem', { operationType: 1, userIDList: ['a', 'b'] }, '新成员加入：a,b'],
  [
    'TIMGroupTipElem',
    { operationType: 7, memberList: [{ userID: 'a', muteTime: 60 }] },
    '群成员：a被禁言60秒',
  ],
  ['TIMCustomElem', { data: '{"version":3,"action":5,"duration":65}' }, '结束通话，通话时长1分5秒'],
  ['TIMCustomElem', { data: '{"version":3,"action":5,"duration":0}' }, '结束通话'],
  ['TIMCustomElem', { data: '{"version":2,"action":5}' }, { version: 2, action: 5 }],
  ['TIMCustomElem', { data: '{broken' }, '{broken'],
])('%s %j', (type, payload, text) => expect(decode(type, payload)).toEqual([text]))

test('a kind that nobody knows shows nothing', () => expect(decode('TIMFaceElem', {})).toEqual([]))
