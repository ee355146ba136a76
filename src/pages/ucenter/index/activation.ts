// @unocss-include
import { reactive } from 'vue'
import type { ScannedCode } from '@/common/api/records/codes'
import { storeApi } from '@/common/api/store'
import { $showModal, $toast } from '@/common/page'
import { perform, readFirst } from '@/common/use/perform'
import { isYes, sameCode } from '@/common/values'
import { openForm } from '@/components'
import CodeBindInfo from '@/features/codes/CodeBindInfo.vue'
import { type CodeKind, PAY_CODE, TABLE_CODE, USE } from '@/features/codes/kinds'
import { scanShopCode } from '@/features/codes/scanned'
import { openPopup } from '@/platform/popup'
import type { Centre } from './centre'
import type { Menu } from './menus'
import ClaimPopup from './parts/ClaimPopup.vue'
import MenuPopup from './parts/MenuPopup.vue'
import UseTypePopup from './parts/UseTypePopup.vue'

/** Scans a code of this kind and reads its record. Rejects, with the user told why, when there is none. */
async function scanRecord(kind: CodeKind): Promise<ScannedCode> {
  const fields = await scanShopCode()
  // Rejecting, instead of returning nothing, stops both callers before they open a popup or bind
  // anything. The reason is undefined, so there is no failure object to read.
  if (!fields) throw undefined
  if (!sameCode(fields.type, kind.scanned)) {
    $toast(`当前二维码不是${kind.name}`)
    throw undefined
  }
  const { id = '' } = fields
  // The scanned id is put in after the record's fields, so it replaces an id found there and is
  // the one that gets bound later.
  const { data } = await readFirst(storeApi.getClerkCode({ id }))
  return { ...data, id }
}

const isNew = (code: ScannedCode) => sameCode(code.status, 0)
const bind = (params: Parameters<typeof storeApi.bindClerkCode>[0]) =>
  perform(() => storeApi.bindClerkCode(params), { toast: true })

/** Activating a printed code. The table number and the chosen use are kept for the next code. */
export function useActivation({ info }: Centre) {
  let tableCode = ''
  const choice = reactive<{ use_type: number }>({ use_type: USE.internal })

  async function activateTableCode() {
    let code: ScannedCode | undefined
    await openForm({
      title: '请输入待激活桌号码',
      fields: [{ key: 'table', label: '桌号码', unit: '桌', value: tableCode, required: '请输入桌号' }],
      confirmText: '确认激活',
      cancelText: '取消激活',
      async submit({ table }) {
        // Stored before the scan, so the number is still there when the scan fails and the form is
        // used again.
        tableCode = table
        code = await scanRecord(TABLE_CODE)
      },
    })
    // A form that closes without a successful scan leaves code undefined, and then nothing is
    // bound.
    if (!code) return
    // A code whose status is not 0 shows its present binding first and is bound again only after a
    // truthy answer. A new one skips this popup, and has a confirmation of its own only for
    // members whose is_exempt is 1.
    if (!isNew(code) && !(await openPopup(CodeBindInfo, { kind: TABLE_CODE, code }))) return
    if (isNew(code) && sameCode(info.value.is_exempt, 1))
      await $showModal({ content: '该码暂未激活，确定激活吗？' })
    await bind({ id: code.id, clerk: tableCode })
  }

  // The record decides between three ways. A new code goes to the choice of its use; an external
  // code with is_bind 0 has to be claimed before bindExternalCode; whatever is left shows its
  // binding and then goes through bind. For example, a code with status 1, the external use and
  // is_bind 1 takes the last way.
  async function activatePayCode() {
    const code = await scanRecord(PAY_CODE)
    const { id } = code
    if (isNew(code)) return openPopup(UseTypePopup, { modelValue: choice, id })
    if (sameCode(code.use_type, USE.external) && sameCode(code.is_bind, 0)) {
      const isClaimed = await openPopup(ClaimPopup, { code, isTaken: isYes(code.external_uid) })
      return isClaimed && perform(() => storeApi.bindExternalCode({ id }), { toast: true })
    }
    if (await openPopup(CodeBindInfo, { kind: PAY_CODE, code })) await bind({ id })
  }

  const menu: Menu = {
    title: '激活店铺二维码',
    items: [
      { text: '激活桌号二维码', icon: 'i-ri-qr-code-fill', tone: 'orange', run: activateTableCode },
      { text: '激活买单二维码', icon: 'i-ri-money-cny-circle-fill', tone: 'green', run: activatePayCode },
    ],
  }
  return () => openPopup(MenuPopup, { menu })
}
