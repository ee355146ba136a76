import type {
  ApplicationStatus,
  ExamSheet,
  GivenGuarantee,
  GuaranteePoints,
  ReceivedGuarantee,
  ReviewerInterview,
  TrainerInterview,
} from '@/common/api/records/assessment'
import type { ChainLink, QueuePage, ReviewerSettings, ReviewOrderDetail } from '@/common/api/records/review'
import { call, get, HTTP, type Id, type PageData, type Params } from '@/common/lib/http'

class Examine extends HTTP {
  /** How far the member's application is. */
  initExamine = call<ApplicationStatus>('/api/examine/applicationStatus')

  /** Submits the papers for a live examination. */
  applyMaterial = get<unknown, 'phone' | 'idpositive_url' | 'idnegative_url' | 'idcardname' | 'idcard'>(
    '/api/examine/applyMaterial',
  )

  /** Applies as a trainer. */
  applyTeacher = call('/api/temporary/applyTeacher')
  /** The trainer's record. */
  trainerInfo = call<TrainerInterview>('/api/temporary/trainerInfo')

  /** The questions of the written test (0) or of an interview. */
  initExamineQuestion(kind: Id, examine: Id = '') {
    if (Number(kind) === 0) return this.request<ExamSheet>({ url: '/api/examine/writeQuestionList' })
    return this.request<ExamSheet>({ url: '/api/examine/interviewQuestion', data: { type: kind, examine } })
  }

  /** Hands in the answers (joined by semicolons) of the written test (type 0) or of an interview. */
  submitExamineAnswer(data: Params<'choice' | 'type' | 'audit_id'>) {
    const url = Number(data.type) === 0 ? '/api/examine/choiceAnswer' : '/api/examine/interviewAnswer'
    return this.request({ url, data })
  }

  /** The submitted application. */
  examineApplyInfo = call<ReviewerInterview>('/api/examine/examineApplyInfo')
  /** Submits the application. */
  submitExamine = call('/api/examine/application')
  /** One page of the reviewer's queue. */
  myAduit = get<QueuePage, 'page' | 'type1' | 'type2'>('/api/examine/examineList')
  /** One review. */
  aduitDetail = get<ReviewOrderDetail, 'id'>('/api/examine/examineDetail')

  /** Passes (adopt 2) or refuses (1) a case. */
  aduitResult = get<unknown, 'id' | 'adopt' | 'note' | 'relationuid' | 'develop'>(
    '/api/examine/checkerResult',
  )

  /** Chooses how the case of a clerk is handled. */
  examineClerkOperation = get<unknown, 'id' | 'opertype'>('/api/examine/examineClerkOperation')
  /** Switches a permission of a case on (1) or off (2). */
  examineOperation = get<unknown, 'id' | 'switch' | 'opertype'>('/api/examine/examineOperation')

  /** One page of guarantees. */
  guaranteeList(page: number) {
    return this.request<PageData<GivenGuarantee>>({ url: '/api/examine/guaranteeList', data: { page } })
  }

  /** Confirms an interview. */
  confirmInterview(id: Id) {
    return this.request({ url: '/api/examine/confirmInterview', data: { id } })
  }

  /** The member's guarantee points. */
  getGuaranteeScore = call<GuaranteePoints>('/api/examine/getGuaranteeScore')
  /** Gives guarantee points to a member. */
  guaranteeToUid = get<unknown, 'uid' | 'score' | 'main_lesser'>('/api/examine/guaranteeToUid')
  /** Enters guarantee points. */
  inputGuaranteeScore = get<unknown, 'uid' | 'score'>('/api/examine/inputGuaranteeScore')
  /** Releases a guarantee (isbind 2). */
  guaranteeIsBind = get<unknown, 'uid' | 'isbind'>('/api/examine/guaranteeIsBind')
  /** The guarantees the member received. */
  oneselfGuarantee = call<ReceivedGuarantee[]>('/api/examine/oneselfGuarantee')
  /** Confirms a received guarantee. */
  sureGuarantee = get<unknown, 'type' | 'uid'>('/api/examine/sureGuarantee')
  /** Finds a member's upper relation. */
  findTopRelation = get<ChainLink[], 'uid' | 'finduid' | 'otheruid'>('/api/examine/findTopRelation')
  /** The kinds of the reviewer's queue. */
  examineListType = call<string[]>('/api/examine/examineListType')
  /** The review settings. */
  getExamineSetting = call<ReviewerSettings>('/api/examine/examineSettingInfo')
  /** Switches a review setting on (2) or off (1). */
  setExamineSetting = get<unknown, 'type' | 'status'>('/api/examine/examineSetting')
  /** Refunds a customer commission. */
  customerCommissionRefund = get<unknown, 'id'>('/api/examine/customerCommissionRefund')

  /** Confirms an order of the review centre. */
  confirmOrder(id: Id) {
    return this.request({ url: '/api/examine/confirmOrder', data: { id } })
  }

  /** Transfers members; ids joined by commas. */
  setUserTransfer(id: Id, userId: string) {
    return this.request({ url: '/api/examine/setUserTransfer', data: { id, userId } })
  }

  /** Changes the talent of a review. */
  talentChange(uid: Id, examine_id: Id) {
    return this.request({ url: '/api/examine/talentChange', data: { uid, examine_id } })
  }

  /** Deducts points. */
  scoreDeduct = get<unknown, 'id' | 'uid' | 'score'>('/api/examine/scoreDeduct')

  /** Transfers a review. */
  transferExamine(id: Id) {
    return this.request({ url: '/api/examine/transferExamine', data: { id } })
  }
}

export const examineApi = new Examine()
