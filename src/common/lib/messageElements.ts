/*
 * Turns a message into the list of pieces to draw, chosen by the message type. Text is cut into
 * runs, where known emoji codes become pictures and the rest spans; the other handled types give
 * exactly one piece, with wording mostly looked up by an operation or action number. A number
 * without wording leaves that piece's text undefined rather than dropping the piece, and an
 * unhandled type gives no pieces.
 */
import { config } from '@/common/config'
import { safeJsonParse } from '@/common/json'
import { formatDuration } from './date'
import type { Message, MessagePayload } from './messaging'

/** A piece of a message as it is drawn. */
export interface DisplayNode {
  name: 'span' | 'img' | 'system' | 'groupTip' | 'videoCall' | 'custom'
  text?: unknown
  src?: string
}

const emojiUrl = `${config.domain}/uploads/emoji/`
/**
 * A Map, because a plain object would also answer inherited names: the text "constructor" would
 * then count as a picture.
 */
const emojiMap = new Map([
  ['[微笑]', 'smile.png'],
  ['[大笑]', 'laugh.png'],
  ['[流泪]', 'cry.png'],
  ['[生气]', 'angry.png'],
  ['[爱心]', 'heart.png'],
  ['[强]', 'thumb.png'],
  ['[玫瑰]', 'rose.png'],
  ['[抱拳]', 'thanks.png'],
])

/** The beginning of a text up to the next bracket, a known code such as "[微笑]", or a bracket alone. */
function nextRun(text: string) {
  const open = text.indexOf('[')
  // A bracket further in ends the run just before it, and no bracket (-1) makes the whole text one
  // run. Past this line the text begins with a bracket.
  if (open) return open < 0 ? text : text.slice(0, open)
  const close = text.indexOf(']')
  if (close < 0) return text
  const code = text.slice(0, close + 1)
  // An unknown code gives up its bracket alone, so a known code inside or after it is still found:
  // "[a[微笑]" becomes "[", "a" and the smile.
  return emojiMap.has(code) ? code : '['
}

function decodeText(text: string) {
  const nodes: DisplayNode[] = []
  // Each run holds at least one character, so the rest shrinks and the loop ends; empty text gives
  // no pieces.
  for (let rest = text; rest;) {
    const run = nextRun(rest)
    const picture = emojiMap.get(run)
    nodes.push(picture ? { name: 'img', src: emojiUrl + picture } : { name: 'span', text: run })
    rest = rest.slice(run.length)
  }
  return nodes
}

type Notice = (names: { operator: string; group: string; field: string }) => string

const groupNotices: Record<number, Notice> = {
  1: ({ operator, group }) => `${operator} 申请加入群组：${group}`,
  2: ({ group }) => `成功加入群组：${group}`,
  3: ({ group }) => `申请加入群组：${group}被拒绝`,
  4: ({ operator, group }) => `被管理员${operator}踢出群组：${group}`,
  5: ({ operator, group }) => `群：${group} 已被${operator}解散`,
  6: ({ operator, group }) => `${operator}创建群：${group}`,
  7: ({ operator, group }) => `${operator}邀请你加群：${group}`,
  8: ({ group }) => `你退出群组：${group}`,
  9: ({ operator, group }) => `你被${operator}设置为群：${group}的管理员`,
  10: ({ operator, group }) => `你被${operator}撤销群：${group}的管理员身份`,
  255: ({ field }) => `自定义群系统通知: ${field}`,
}

function groupNotice({
  operationType = 0,
  operatorID = '',
  groupProfile,
  userDefinedField = '',
}: MessagePayload) {
  // An empty name counts as missing, so the ID takes its place: groupID "123" with name "" reads
  // as 123.
  const group = groupProfile?.name || groupProfile?.groupID || ''
  return groupNotices[operationType]?.({ operator: operatorID, group, field: userDefinedField })
}

const GroupTip = {
  MEMBER_JOIN: 1,
  MEMBER_QUIT: 2,
  MEMBER_KICKED_OUT: 3,
  MEMBER_SET_ADMIN: 4,
  MEMBER_CANCELED_ADMIN: 5,
  GROUP_INFO_MODIFIED: 6,
  MEMBER_INFO_MODIFIED: 7,
}

function groupTip({ nick, payload }: Message) {
  const { operatorID, userIDList = [], memberList } = payload
  // An empty nickname falls back to the member IDs, as in "a,b".
  const who = nick || userIDList.join(',')
  const member = memberList?.at(-1)
  switch (payload.operationType) {
    case GroupTip.MEMBER_JOIN:
      return `新成员加入：${who}`
    case GroupTip.MEMBER_QUIT:
      return `群成员退群：${who}`
    case GroupTip.MEMBER_KICKED_OUT:
      return `群成员被踢：${who}`
    case GroupTip.MEMBER_SET_ADMIN:
      return `${operatorID}将 ${who}设置为管理员`
    case GroupTip.MEMBER_CANCELED_ADMIN:
      return `${operatorID}将 ${who}取消作为管理员`
    case GroupTip.GROUP_INFO_MODIFIED:
      return '群资料修改'
    case GroupTip.MEMBER_INFO_MODIFIED:
      if (!member) return undefined
      return `群成员：${member.userID}${member.muteTime ? `被禁言${member.muteTime}秒` : '被取消禁言'}`
  }
}

interface Call {
  version: 3
  action: number
  duration?: number
}

const callTexts: Record<number, string> = {
  [-2]: '异常挂断',
  0: '请求通话',
  1: '取消通话',
  2: '拒绝通话',
  3: '无应答',
  4: '开始通话',
  6: '正在通话中',
}

/**
 * Of the fields, only the version is checked, strictly against the number 3; action and duration
 * are taken on the type's word.
 */
const isCall = (value: unknown): value is Call =>
  typeof value === 'object' && value !== null && 'version' in value && value.version === 3

function decodeCustom({ data }: MessagePayload): DisplayNode {
  // Text that is not valid JSON comes back unchanged, so it is still shown as a custom piece.
  const value = safeJsonParse<unknown>(data, data)
  if (!isCall(value)) return { name: 'custom', text: value }
  const { action, duration } = value
  // A missing or zero duration leaves the time out; 65 gives 1分5秒.
  const ended = duration ? `结束通话，通话时长${formatDuration(duration)}` : '结束通话'
  // Action 5 is kept out of the table because its wording depends on the duration.
  return { name: 'videoCall', text: action === 5 ? ended : callTexts[action] }
}

/** What a message shows. */
export function decodeElement(message: Message): DisplayNode[] {
  switch (message.type) {
    case 'TIMTextElem':
      return decodeText(message.payload.text ?? '')
    case 'TIMGroupSystemNoticeElem':
      return [{ name: 'system', text: groupNotice(message.payload) }]
    case 'TIMGroupTipElem':
      return [{ name: 'groupTip', text: groupTip(message) }]
    case 'TIMCustomElem':
      return [decodeCustom(message.payload)]
    default:
      return []
  }
}
