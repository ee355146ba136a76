import type { Treaty } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import type { ApiResult, Id } from '@/common/lib/http'
import { perform } from '@/common/use/perform'
import { lazyPopup } from '@/platform/popup'

const openShops = lazyPopup(() => import('./WmChooseShop.vue'))
const openIdentities = lazyPopup(() => import('./WmSetIdentity.vue'))
const openReader = lazyPopup(() => import('./AgreementReader.vue'))

/** Makes one of the member's shops the current one and gives its id; rejects when the user closes the list. */
export async function chooseShop(button_txt?: string) {
  const shopId = await openShops({ button_txt })
  if (shopId === undefined) throw undefined
  return shopId
}

async function readAgreement(request: () => Promise<ApiResult<Partial<Treaty>>>, asks: boolean) {
  const { data } = await perform(request, { mask: '加载中…' })
  return openReader({ title: data.title, content: data.content, asks })
}

/** Shows an agreement. With `asks` the user has to decide: true for agreed, false for refused. */
export const openProtocol = (id: Id, type: Id, { asks = false } = {}) =>
  readAgreement(() => uCenterApi.getTreatyDetail(id, type), asks)

/**
 * Lets the user choose an identity and agree to its terms; gives its id when they do. Nothing calls it until the
 * messaging kit is connected.
 */
export async function setIdentity() {
  const id = await openIdentities()
  const hasAgreed = id !== undefined && (await readAgreement(() => uCenterApi.getAgreement(id), true))
  return hasAgreed ? id : undefined
}
