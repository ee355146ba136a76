import { computed, shallowRef } from 'vue'
import type { PayInfo } from '@/common/api/records/codes'
import { uCenterApi } from '@/common/api/ucenter'
import { perform } from '@/common/use/perform'
import { usePolling } from '@/common/use/polling'
import { isYes, toCents } from '@/common/values'
import { openForm } from '@/components'
import { onShow } from '@/platform/page'
import { currentShopId } from '@/store/activity'

const POLL_INTERVAL = 5000
const POLL_DURATION = 900_000

/**
 * The amount preset on the pay-the-bill code. After a save, and when the page shows with an amount, it is read again and
 * again until it has been paid.
 */
export function usePresetAmount() {
  const payinfo = shallowRef<PayInfo>({})
  const price = computed(() => (toCents(payinfo.value.money) ? payinfo.value.money : undefined))
  /** The popup starts with it, also when it has been paid. */
  let lastPrice = ''
  let deadline = 0
  let reads = 0

  const polling = usePolling(() => (Date.now() > deadline ? polling.stop() : read()), POLL_INTERVAL)

  async function read() {
    const mine = ++reads
    const { data } = await uCenterApi.returnShopMoney({ shop_id: currentShopId() })
    // Ignore a stale response: it would end the polling for an amount that has been saved since.
    if (mine !== reads) return
    payinfo.value = data ?? {}
    if (price.value) lastPrice = String(price.value)
    else polling.stop()
  }

  function follow() {
    deadline = Date.now() + POLL_DURATION
    polling.start()
    void read()
  }
  // It may have been paid while the phone was locked.
  onShow(() => price.value && follow())

  async function save({ money }: { money: string }) {
    await perform(() => uCenterApi.payCodeSettingMoney({ shop_id: currentShopId(), money }), { toast: true })
    follow()
  }

  const edit = () =>
    openForm({
      title: '请输入买单金额',
      fields: [
        { key: 'money', type: 'number', placeholder: '输入金额', unit: '元', maxlength: 5, value: lastPrice },
      ],
      submit: save,
    })

  return { price, canEdit: computed(() => isYes(payinfo.value.pay)), read, edit }
}
