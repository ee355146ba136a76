/** The platform's reviewer, as the control `/demo/review`. */
import { Refusal, type World } from '../../domain'
import { addShop, type Member, memberByName, shopById } from '../../people'
import { type Application, applications } from './applications'
import { type Registration, registrations } from './registrations'

/**
 * All unknown, since they come straight from stored forms; `openShop` converts them.
 */
interface NewShop {
  name: unknown
  logo: unknown
  address: unknown
  lat: unknown
  lng: unknown
}

/** Opens a shop for its new owner, and gives its id. */
function openShop(world: World, member: Member, { name, logo, address, lat, lng }: NewShop) {
  const shop = addShop(world, String(name), String(address), Number(lat), Number(lng))
  // An empty logo spreads nothing, so the shop keeps the one from `addShop`.
  Object.assign(shop, { is_online: 1, shopopentype: 1, t1_pay: 0 }, logo && { shoplogo: logo })
  member.shops.push(shop.id)
  // Only a member without a current shop is moved to the new one; a further shop is just added to
  // the list.
  member.shopid ||= shop.id
  const rights = { is_manage: 1, identity_authority: 1, cash_status: 1 }
  Object.assign(member, rights, { identity_text: '店主', is_clerk: 2, is_pass: 1 })
  // A registration made before the shop existed is this shop's.
  for (const one of registrations(world)) if (one.uid === member.uid && one.shopId === 0) one.shopId = shop.id
  return shop.id
}

function approveApplication(world: World, member: Member, application: Application) {
  const { kind, fields } = application
  member.is_pass = 1
  if (kind === 'rider') {
    member.is_rider = 1
    // A rider without a shop is placed in 1001, while one who has a shop keeps it and its identity
    // text.
    if (!member.shopid) Object.assign(member, { identity_text: '骑手', shops: [1001], shopid: 1001 })
    return
  }
  const { shopname, branch_name, shoplogo: logo, address, lat, lng } = fields
  // Opens a shop only if the application has none, so approving an edit does not create another.
  application.shopId ??= openShop(world, member, { name: shopname ?? branch_name, logo, address, lat, lng })
  const role = kind === 'courier' ? 'is_courier' : fields.is_stage ? 'is_stage' : 'is_shop_status'
  member[role] = 1
  if (role !== 'is_shop_status') shopById(world, application.shopId)![role] = 1
}

function approveRegistration(world: World, member: Member, registration: Registration) {
  const { shop_name: name, shop_logo: logo, shop_addr_ext: address, lat, lng } = registration.info
  // `||=`, because here 0 also means no shop.
  registration.shopId ||= openShop(world, member, { name, logo, address, lat, lng })
  // Stored states come last and win, so approving an edit does not reset a mode that is at '03' to
  // '00'.
  registration.signing = { 1: '00', 2: '00', ...registration.signing }
  member.shop_pass = 1
}

/** Approves all that a member has under review; with `refuse`, refuses it with that note. */
export function review(world: World, { member: name, refuse }: Record<string, unknown>) {
  const member = memberByName(world, String(name))
  // Applications stand before registrations on purpose. If an application opens the shop, that
  // also fills a registration's `shopId` of 0, and the registration then finds a shop instead of
  // opening a second.
  const waiting = [...applications(world), ...registrations(world)].filter(
    ({ uid, state }) => uid === member?.uid && state === 0,
  )
  if (!member || !waiting.length) throw new Refusal('nothing of this member is under review')
  member.shop_review_status = 0
  for (const one of waiting) {
    Object.assign(one, refuse ? { state: 1, note: refuse } : { state: 2 })
    // `kind` exists only on applications and `info` only on registrations, which tells the two
    // apart.
    if (!refuse && 'kind' in one) approveApplication(world, member, one)
    if (!refuse && 'info' in one) approveRegistration(world, member, one)
  }
  // Only a member at 0 becomes refused; one already approved keeps 1 when a later request is
  // refused.
  if (refuse && member.is_pass === 0) member.is_pass = 2
}
