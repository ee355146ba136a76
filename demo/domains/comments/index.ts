/*
 * Lists a shop's customer comments and records replies to them and decisions about them. The
 * handlers work on the state that `commentsOf` keeps for the caller's shop and change its rows in
 * place, so a later listing shows the reply or decision.
 */
import type { CommentPage } from '@/common/api/records/comment'
import { minuteText } from '@/common/dates'
import { answer, type Call, type Domain, Refusal, type SamplePage } from '../../domain'
import { pageOf } from '../../paging'
import { shopOf } from '../shop'
import { commentsOf } from './store'

function commentOf(call: Call, id: unknown) {
  const comment = commentsOf(call.world, shopOf(call).id).rows.find((row) => row.id === Number(id))
  if (!comment) throw new Refusal('评论不存在')
  return comment
}

export const operations: Domain = {
  'POST /api/pos/businessComment': (call): CommentPage => {
    const comments = commentsOf(call.world, shopOf(call).id)
    // Loading any page of the list, not just the first, clears the unread count.
    comments.unread = 0
    const { list, count } = pageOf(comments.rows, call.params.page)
    return { list, totalpages: count }
  },
  'GET /api/pos/CommentReply': (call) => {
    const reply = {
      repstatus: 1,
      replycontent: call.params.replycontent,
      replytime: minuteText(call.world.time()),
    }
    Object.assign(commentOf(call, call.params.commentid), reply)
  },
  'POST /api/pos/businessCommentTrim': (call) => {
    const isPassed = Number(call.params.status) === 2
    // Either decision sets audit_status to 1; is_delete tells them apart, with 0 for status 2 and
    // 1 for any other status.
    Object.assign(commentOf(call, call.params.id), { audit_status: 1, is_delete: Number(!isPassed) })
    return answer({ msg: isPassed ? '评论已通过' : '已提交平台处理' })
  },
}

export const pages: SamplePage[] = [{ address: 'pages/comment/index/index', text: '备注了不要香菜' }]
