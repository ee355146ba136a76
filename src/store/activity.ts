import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { on } from '@/platform/events'
import { setStorage } from '@/platform/storage'

/** When a promotion applies: weekdays and a time of day. */
export interface TimeInterval {
  times: { title: string; select: boolean }[]
  /** `type` is 0 for all day, or 1 for the slot in `times`: "10:00~14:00". */
  dayTime: { times?: string; type?: number }
}

/** The current shop, and the time model that a promotion form and the time-slot page hand to each other. */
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

  on('shopLeft', () => {
    shopId.value = 0
    timeInterval.value = { times: [], dayTime: {} }
  })

  return { shopId, timeInterval, setShopId, updateTimeInterval }
})

/** The id of the current shop: set by the sign-in, also a restored one, and by every change of shop. */
export const currentShopId = () => useActivity().shopId
