import type { Id } from '@/common/lib/http'

export interface Guests {
  people: string
  diningTable: string
  remark: string
}

/** A dine-in order entered by hand. The backend takes its goods from the cart. */
export const counterOrder = (shopid: Id, clerkuid: Id, { people, diningTable, remark }: Guests) => ({
  shopid,
  remark,
  paytype: 1,
  dikou: '',
  juanid: 0,
  pay_type: 1,
  isbefore: 1,
  clerkuid,
  is_goshop: 1,
  wmbuyername: '',
  wmbuyerphone: '',
  wmbuyeraddress: '',
  buyerlng: '',
  buyerlat: '',
  ztphone: '',
  is_hand: 1,
  people,
  desk_code: diningTable,
})
