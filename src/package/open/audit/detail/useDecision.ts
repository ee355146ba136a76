import { computed, ref } from 'vue'
import { examineApi } from '@/common/api/examine'
import type { ReviewOrderDetail } from '@/common/api/records/review'
import { passes } from '@/common/checks'
import { useAction } from '@/common/use/action'
import { isParting, isType, noChoices } from '@/features/review/types'
import { passChecks, passRequest } from './decision'

/**
 * The reviewer's decision on an order. Once one is under way or made, no other is sent. `renew` reads the order again
 * if it has been decided elsewhere.
 */
export function useDecision(renew: () => unknown) {
  const choices = ref(noChoices())
  /** Shared by the remark box and the popup that asks for the reason of a fail. */
  const note = ref('')
  const isAskingReason = ref(false)

  async function sendPass(order: ReviewOrderDetail) {
    const { id } = order
    if (isParting(order)) await examineApi.examineClerkOperation({ id, opertype: choices.value.allocation })
    const answer = await examineApi.aduitResult(passRequest(order, choices.value))
    if (isType(order, 'chain')) void examineApi.customerCommissionRefund({ id })
    return answer
  }

  const passing = useAction(sendPass, {
    checks: (order) => passChecks(order, choices.value),
    toast: true,
    renew,
    back: 2000,
  })
  const failing = useAction(
    ({ id }: ReviewOrderDetail) => examineApi.aduitResult({ id, adopt: 1, note: note.value }),
    {
      toast: '审核完成',
      renew,
      back: 500,
    },
  )
  const isBusy = computed(() => passing.isBusy.value || failing.isBusy.value)

  return {
    choices,
    note,
    isAskingReason,
    isBusy,
    pass: (order: ReviewOrderDetail) => isBusy.value || passing.run(order),
    fail(order: ReviewOrderDetail) {
      if (isBusy.value || !passes([[!note.value.trim(), '请输入原因']])) return
      isAskingReason.value = false
      return failing.run(order)
    },
  }
}
