import type { TraineeList } from '@/common/api/records/assessment'
import { get, HTTP, type Id } from '@/common/lib/http'

class Teacher extends HTTP {
  /** One page of the trainer's trainees. */
  traineeList(page: number) {
    return this.request<TraineeList>({ url: '/api/temporary/traineeList', data: { page } })
  }

  /** Decides on a trainee's application. */
  reviewApply = get<unknown, 'id' | 'status'>('/api/temporary/reviewApply')

  /** Releases a trainee. */
  uniteTrainee(trainee: Id) {
    return this.request({ url: '/api/temporary/uniteTrainee', data: { trainee } })
  }
}

export const teacherApi = new Teacher()
