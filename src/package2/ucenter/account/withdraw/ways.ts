import { computed, ref, shallowRef } from 'vue'
import { accountApi } from '@/common/api/account'
import type { BankCard } from '@/common/api/records/money'
import { ignoreFailure } from '@/common/failure'
import type { Id } from '@/common/lib/http'
import { useAction } from '@/common/use/action'
import { ifKnown, listOf, sameCode } from '@/common/values'
import { copyText } from '@/platform/clipboard'
import { showModal } from '@/platform/dialog'
import { hideLoading, showLoading, showToast } from '@/platform/notice'
import { usePageLoad } from '@/store/pageLoad'

/** Where a withdrawal goes. `id` travels as `bank_id`. */
export interface Way {
  id: Id
  title: string
  icon: string
}

export const WEIXIN: Way = { id: -1, title: '提现至微信', icon: 'i-ri-wechat-pay-fill text-success' }

const wayOf = ({ id, account_bank_name, card_number }: BankCard): Way => ({
  id,
  title: (account_bank_name ?? '') + ifKnown`(${card_number})`,
  icon: 'i-ri-bank-card-fill text-info',
})

/** The bound cards and WeChat, read on every show: a card may have been bound, or WeChat authorised, meanwhile. */
export function useWays() {
  const cards = usePageLoad(async () => listOf((await accountApi.getBankList()).data), { on: 'show' })
  const authorisation = usePageLoad(
    async () => (await accountApi.checkTransferAuthStatus().catch(ignoreFailure))?.data?.auth_status,
    { on: 'show' },
  )
  const all = computed(() => [...(cards.answer.value ?? []).map(wayOf), WEIXIN])
  /** An id, not a position: deleting another card must not change where the money goes. */
  const chosenId = shallowRef<Id>()
  const isManaging = ref(false)

  const remove = useAction((id: Id) => accountApi.bankDel({ id }), {
    ask: { title: '删除银行卡', content: '确定是否删除该银行卡！' },
    then(_, id) {
      cards.answer.value = cards.answer.value?.filter((card) => card.id !== id)
      isManaging.value = false
      void cards.load()
    },
  })

  return {
    all,
    chosenId,
    chosen: computed(() => all.value.find(({ id }) => sameCode(chosenId.value, id))),
    isAuthorised: computed(() => sameCode(authorisation.answer.value, 1)),
    isManaging,
    /** After a failed read, the chooser would suggest that no card is bound. */
    retry: () => cards.hasFailed.value && cards.load(),
    remove: remove.run,
  }
}

export type Ways = ReturnType<typeof useWays>

export async function askForAuthorisation() {
  const { confirm } = await showModal({
    title: '提示',
    content: '您还未完成微信转账收款授权，需要先进行授权才能提现至微信',
    confirmText: '去授权',
  })
  if (!confirm) return
  const hint = '请在微信小程序中完成授权'
  showLoading({ title: '获取授权信息...' })
  await copyText(hint).finally(hideLoading)
  showToast({ title: hint, duration: 3000 })
}
