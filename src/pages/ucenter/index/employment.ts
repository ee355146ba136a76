/*
 * Handles a member's requests to join and to leave a shop. Both follow the same path: the member's
 * status codes are checked, a popup takes over, and a truthy answer from it reloads the centre, so
 * that the entries match the new status.
 */
import { reactive } from 'vue'
import { uCenterApi } from '@/common/api/ucenter'
import { passes } from '@/common/checks'
import { listOf, sameCode } from '@/common/values'
import { hideLoading, showLoading } from '@/platform/notice'
import { openPopup } from '@/platform/popup'
import type { Centre } from './centre'
import JoinPopup from './parts/JoinPopup.vue'
import LeavePopup from './parts/LeavePopup.vue'

const PROMOTERS = 1
const USERS = 2

/** Asking to join a shop as its clerk, and to leave it. The join form keeps its contents between openings. */
export function useEmployment({ info, initData }: Centre) {
  const form = reactive({
    id: '',
    username: '',
    phone: '',
    uid_idcard: '',
    idpositive_url: '',
    idnegative_url: '',
  })

  async function join() {
    const { is_master, clerk_status, bindPhone } = info.value
    // Each pair is a condition that blocks the application and the message for it. With
    // clerk_status 1, for example, the join form does not open.
    const mayApply = passes([
      [sameCode(is_master, 0), '请先申请成为达人'],
      [sameCode(clerk_status, 1), '等待店长处理'],
      [sameCode(clerk_status, 2), '审核中'],
    ])
    if (!mayApply) return
    // Fills in the bound phone only while the field is empty, so an earlier entry is not
    // overwritten.
    form.phone ||= bindPhone ?? ''
    if (await openPopup(JoinPopup, { modelValue: form })) await initData()
  }

  async function leave() {
    if (!passes([[sameCode(info.value.apply_status, 3), '申请已提交，请等待……']])) return
    showLoading()
    const lists = [uCenterApi.myJuniorAllList(PROMOTERS), uCenterApi.myJuniorAllList(USERS)] as const
    // The mask goes away whether the lists arrive or fail. If either request fails, leave rejects
    // here and the popup does not open.
    const [, users] = await Promise.all(lists).finally(hideLoading)
    if (await openPopup(LeavePopup, { shopId: info.value.shopid, users: listOf(users.data) }))
      await initData()
  }

  return { join, leave }
}
