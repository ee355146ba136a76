import { HTTP, type Id, post } from '@/common/lib/http'

class Payment extends HTTP {
  /** Makes an order of the counter cart. */
  prepay = post<
    { order_id: Id },
    | 'shopid'
    | 'remark'
    | 'paytype'
    | 'dikou'
    | 'juanid'
    | 'pay_type'
    | 'isbefore'
    | 'clerkuid'
    | 'is_goshop'
    | 'wmbuyername'
    | 'wmbuyerphone'
    | 'wmbuyeraddress'
    | 'buyerlng'
    | 'buyerlat'
    | 'ztphone'
    | 'is_hand'
    | 'people'
    | 'desk_code'
  >('/api/order/create')

  /** Whether an order is paid. */
  check = post<{ paid: boolean }, 'order_type' | 'order_id'>('/api/payment/check')
  /** Pays an order. */
  pay = post('/api/payment/pay')
  /** Pays from the wallet. */
  wallet = post('/api/payment/wallet')
}

export const paymentApi = new Payment()
