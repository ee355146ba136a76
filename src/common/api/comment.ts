import { get, HTTP, post } from '@/common/lib/http'

export class Comment extends HTTP {
  /** One page of the customers' reviews. */
  list = post<unknown, 'page'>('/api/pos/businessComment')
  /** Answers a review. */
  reply = get<unknown, 'commentid' | 'replycontent'>('/api/pos/CommentReply')
  /** Passes or refuses a review for display. */
  businessCommentTrim = post<unknown, 'id' | 'status'>('/api/pos/businessCommentTrim')
}

export const commentApi = new Comment()
