/*
 * Holds shop settings as numbers for its callers, with defaults that apply until readSwitches has
 * succeeded.
 */
import { shallowRef } from 'vue'
import { storeApi } from '@/common/api/store'

/** The shop settings that affect order cards and actions. */
export function useShopSwitches() {
  const switches = shallowRef({ order_action_notice: 1, show_table_number: 1, dish_ready_to_fastdone: 0 })

  async function readSwitches() {
    const { data } = await storeApi.info()
    // The whole object is replaced, because a shallowRef does not notice changes to single fields.
    switches.value = {
      order_action_notice: Number(data.order_action_notice),
      show_table_number: Number(data.show_table_number),
      dish_ready_to_fastdone: Number(data.dish_ready_to_fastdone),
    }
    return data
  }

  return { switches, readSwitches }
}

export type ShopSwitches = ReturnType<typeof useShopSwitches>['switches']
