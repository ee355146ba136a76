import type { CommentPage } from '@/common/api/records/comment'
import { get, HTTP, post } from '@/common/lib/http'

class Comment extends HTTP {
  /** One page of the customers' reviews. */
  list = post<CommentPage, 'page' | 'loadMore'>('/api/pos/businessComment')
  /** Answers a review. */
  reply = get<unknown, 'commentid' | 'replycontent' | 'index'>('/api/pos/CommentReply')
  /** Passes or refuses a review for display. */
  businessCommentTrim = post<unknown, 'id' | 'status'>('/api/pos/businessCommentTrim')
}

export const commentApi = new Comment()
