import type { AnswerCheck, TrainEnrolment, TrainSlot } from '@/common/api/records/assessment'
import type { Category, CategoryHit, ShopApplication } from '@/common/api/records/onboarding'
import { call, get, HTTP, type Id, type PageData, type Params, post } from '@/common/lib/http'
import { Log } from '@/common/log'

class Open extends HTTP {
  /** The member's shop application. */
  initStore = call<ShopApplication>('/api/oneself/shop')

  /** Submits the shop onboarding application. */
  submitStore = get<
    unknown,
    | 'phone'
    | 'shopname'
    | 'address'
    | 'shoplicense'
    | 'shoptype'
    | 'shoptypeDesc'
    | 'adcode'
    | 'cityName'
    | 'hygiene_permit'
    | 'facade_photo'
    | 'id_card'
    | 'uids'
    | 'other_photo'
    | 'joinclerknum'
    | 'license'
    | 'id'
  >('/api/oneself/saveShop')

  /** Submits a courier or rider application. */
  submitRider = get<
    unknown,
    | 'address'
    | 'phone'
    | 'uids'
    | 'username'
    | 'uid_idcard'
    | 'idpositive_url'
    | 'idnegative_url'
    | 'selfie_url'
    | 'healthy_url'
  >('/api/oneself/saveApply')

  /** The shop categories below one; without an id the top levels. */
  shopTypeNext<Entry extends Category>(id?: Id) {
    return this.request<Entry[] | null>({ url: '/api/oneself/shopTypeNext', data: { id } })
  }

  /** Shop categories found by text. */
  shopTypeSeach = get<CategoryHit[] | null, 'text'>('/api/oneself/shopTypeSeach')
  /** The training configuration. */
  initTrain = call<TrainSlot[]>('/api/wxsite/trainConfigList', 'POST')
  /** One page of training bookings. */
  listTrain = post<PageData<TrainEnrolment>, 'is_cancel' | 'page' | 'loadMore'>('/api/wxsite/trainEnlist')
  /** Books a training. */
  submitTrain = post<unknown, 'id' | 'tel' | 'invite_tel'>('/api/wxsite/addTrain')

  /** Cancels a training booking. */
  cancelTrain(train_id: Id) {
    return this.request({ url: '/api/wxsite/delTrain', method: 'POST', data: { train_id } })
  }

  /** Answers one question of the written test (type 0) or of another. */
  immediateAnswer(data: Params<'problem_id' | 'answer_id' | 'type'>) {
    const url = Number(data.type) === 0 ? '/api/examine/choiceMultiple' : '/api/examine/immediateAnswer'
    return this.request<AnswerCheck>({ url, data })
  }

  /** A related member's nickname. */
  getUserNickname(relation_uid: Id) {
    return this.request({ url: '/api/oneself/getUserNickname', data: { relation_uid } })
  }

  /** How far the member's application is. */
  initExamine = call('/api/examine/applicationStatus')
  /** Submits a video interview. */
  submitExamineLive = get('/api/examine/videoInterview')
  /** Submits a guarantee. */
  submitExamineVouch = get('/api/examine/guarantee')
  /** The written-test questions. */
  initExamineQuestion = call('/api/examine/writeQuestionList')

  /** Hands in the answers of the written test. */
  submitExamineAnswer(data: object) {
    Log.Log(data)
    return this.request({ url: '/api/examine/choiceAnswer', data })
  }

  /** Submits the application. */
  submitExamine = call('/api/examine/application')
  /** One page of the reviewer's queue. */
  myAduit = get('/api/examine/examineList')
  /** One review. */
  aduitDetail = get('/api/examine/examineDetail')

  /** Submits the result of a video interview (1), an application (2) or a shop (3). */
  aduitResult(kind: 1 | 2 | 3, data: object) {
    const path = { 1: 'videoInterviewResult', 2: 'applyResult', 3: 'shopResult' }[kind]
    return this.request({ url: `/api/examine/${path}`, data })
  }

  /** The daily questions. */
  dailyAnswers(platform: Id) {
    return this.request({ url: '/api/examine/dailyAnswers', data: { platform } })
  }

  /** Submits multiple-choice answers. */
  multipleAnswer = get('/api/examine/multipleAnswer')

  /** Random questions. */
  choiceRandomQuestion(choice: Id) {
    return this.request({ url: '/api/examine/choiceRandomQuestion', data: { choice } })
  }

  /** How far the member's onboarding is. */
  apply = call('/api/oneself/apply')
}

export const openApi = new Open()
