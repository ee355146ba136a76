import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { setStorage } from '@/platform/storage'

/** When a promotion applies: weekdays and a time of day. */
interface TimeInterval {
  times: { title: string; select: boolean }[]
  dayTime: { times?: string; type?: number }
}

const weekdays = ['周一', '周二', '周三', '周四', '周五', '周六', '周日']

/** The current shop, and the time model of the promotion being edited. */
export const useActivity = defineStore('activity', () => {
  const shopId = ref<number | string>(0)
  const timeInterval = shallowRef<TimeInterval>({ times: [], dayTime: {} })

  function setShopId(id: number | string) {
    setStorage('shopId', id)
    shopId.value = id
  }
  function updateTimeInterval(value: TimeInterval) {
    timeInterval.value = value
  }
  function initTimeInterval() {
    updateTimeInterval({
      times: weekdays.map((title) => ({ title, select: true })),
      dayTime: { times: '', type: 0 },
    })
  }

  return { shopId, timeInterval, setShopId, updateTimeInterval, initTimeInterval }
})

/** The id of the current shop: set by the sign-in, also a restored one, and by every change of shop. */
export const currentShopId = () => useActivity().shopId
