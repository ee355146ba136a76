/*
 * Serves the training slots, a member's bookings and a trainer's lists of trainees. The slots are
 * one list for the whole world, while bookings and trainees are kept for each member. A booking
 * points to the shared slot object, so booking and cancelling change the number of places that
 * everyone sees.
 */
import dayjs from 'dayjs'
import type {
  TraineeList,
  TraineeRow,
  TrainEnrolment,
  TrainSlot,
} from '../../../src/common/api/records/assessment'
import type { PageData } from '../../../src/common/lib/http'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { me } from '../../people'
import { perMember, standingOf } from './store'

/**
 * The slots lie ahead of the world's current day and last two hours each. Slot 2, tomorrow from
 * 14:00 to 16:00, starts full with 20 of 20, and slot 4 has one place left, so both limits can be
 * tried.
 */
function seedSlots(world: World): TrainSlot[] {
  const today = dayjs.unix(world.time()).startOf('day')
  const at = (days: number, hour: number) => today.add(days, 'day').hour(hour).format('YYYY-MM-DD HH:mm:ss')
  const slot = (id: number, days: number, hour: number, current: number) => ({
    id,
    start_time: at(days, hour),
    end_time: at(days, hour + 2),
    max_number: 20,
    current,
  })
  return [slot(1, 1, 9, 12), slot(2, 1, 14, 20), slot(3, 3, 9, 5), slot(4, 5, 19, 19)]
}

const slotsOf = (world: World) => world.slice('trainSlots', seedSlots)

/**
 * A cancelled booking stays in the list with its flag set, so that it can still be listed.
 */
interface Booking {
  id: number
  slot: TrainSlot
  tel: string
  invite_tel: string
  isCancelled?: boolean
}

/**
 * Each member starts with a booking for slot 1, so addTrain refuses that slot until the booking is
 * cancelled.
 */
const bookingsOf = (call: Call) =>
  perMember<Booking[]>(call.world, 'trainBookings', call.uid, () => [
    { id: 1, slot: slotsOf(call.world)[0]!, tel: me(call).phone, invite_tel: '15500020031' },
  ])

const NAMES = '王海涛 李秀兰 张鹏 黄丽 郑凯 冯雪 曹阳 邓婕 彭飞 蒋欣 韩冬 唐悦 沈浩 袁媛 罗成'.split(' ')

/** Only the sample reviewer is a trainer with trainees. */
const traineesOf = ({ world, uid, link }: Call) =>
  perMember(world, 'trainees', uid, () => {
    // For anyone but the sample reviewer the names are empty, and so are both lists.
    const rows: TraineeRow[] = (standingOf(world, uid).isReviewer ? NAMES : []).map((username, index) => ({
      id: 901 + index,
      uid: 20401 + index,
      username,
      logo: link(`/uploads/avatar/${20401 + index}.svg`),
      exam_review: index % 3 === 1 ? 0 : 1,
    }))
    // Of the fifteen names the first two are open applications and the other thirteen are
    // trainees.
    return { apply: rows.slice(0, 2), trainee: rows.slice(2) }
  })

export const training: Domain = {
  'POST /api/wxsite/trainConfigList': ({ world }) => slotsOf(world),
  'POST /api/wxsite/trainEnlist': (call): PageData<TrainEnrolment> => {
    // is_cancel is 1 for live bookings and 2 for cancelled ones; without it nothing matches.
    const rows = bookingsOf(call)
      .filter(({ isCancelled }) => Number(call.params.is_cancel) === (isCancelled ? 2 : 1))
      .map(({ id, tel, invite_tel, slot: { start_time, end_time } }) => ({
        id,
        tel,
        invite_tel,
        start_time,
        end_time,
      }))
    return pageOf(rows, call.params.page)
  },
  'POST /api/wxsite/addTrain': (call) => {
    const { id, tel, invite_tel } = call.params
    const slot = slotsOf(call.world).find((one) => one.id === Number(id))
    const bookings = bookingsOf(call)
    // An unknown slot id gets the same refusal as a full slot.
    if (!slot || slot.current >= slot.max_number) throw new Refusal('该时间段人数已满')
    // Compares slot objects, which works because bookings hold the shared ones. A cancelled
    // booking doesn't prevent booking the slot again.
    if (bookings.some((one) => one.slot === slot && !one.isCancelled)) throw new Refusal('您已预约该时间段')
    slot.current++
    // Bookings are not removed, so the length plus one is a new id. The newest goes first.
    bookings.unshift({ id: bookings.length + 1, slot, tel: String(tel), invite_tel: String(invite_tel) })
    return answer({ msg: '预约成功' })
  },
  'POST /api/wxsite/delTrain': (call) => {
    const booking = bookingsOf(call).find(({ id }) => id === Number(call.params.train_id))
    // Refusing a booking that is already cancelled keeps its place from being given back twice.
    if (!booking || booking.isCancelled) throw new Refusal('预约不存在')
    booking.isCancelled = true
    booking.slot.current--
  },

  'GET /api/temporary/traineeList': (call): TraineeList => {
    const { apply, trainee } = traineesOf(call)
    const { list, count } = pageOf(trainee, call.params.page)
    return { apply, trainee: list, num: count }
  },
  'GET /api/temporary/reviewApply': (call) => {
    // The lists are replaced by assigning to this stored object; assigning to a separate variable
    // would lose the change.
    const lists = traineesOf(call)
    const row = lists.apply.find(({ id }) => id === Number(call.params.id))
    if (!row) throw new Refusal('该申请已处理')
    // The application leaves the list whatever the answer; only status 1 makes the applicant a
    // trainee.
    lists.apply = lists.apply.filter((one) => one !== row)
    if (Number(call.params.status) === 1) lists.trainee.unshift(row)
  },
  'GET /api/temporary/uniteTrainee': (call) => {
    const lists = traineesOf(call)
    // Goes by the trainee's uid, not by row id; an unknown uid changes nothing.
    lists.trainee = lists.trainee.filter(({ uid }) => uid !== Number(call.params.trainee))
  },
}
