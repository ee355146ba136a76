import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'

/**
 * Changes the invitation code or the balance of an external code. The backend wants both, so the other one is read
 * right before: somebody else may have changed it since the page opened.
 */
export async function saveExternalCode(id: Id, change: { invitecode: string } | { stock_balance: string }) {
  const { external_invitecode, stock_balance } = (await storeApi.clerkCodeInfo({ id })).data
  const stored = { invitecode: external_invitecode ?? '', stock_balance: stock_balance ?? '' }
  return storeApi.saveExternalCode({ id, ...stored, ...change })
}
