/*
 * Serves the shop and rider wallets: money logs, withdrawals, payout cards and commission top-ups.
 * Each log or withdrawal request first gets a ledger through `cardOf` or `walletOf`, which refuse
 * a caller without the role, and then shares the same code for both wallets. Sums are worked out
 * in cents and become text only in the answer. A withdrawal leaves two traces, a negative movement
 * and a record in `ledger.withdrawals`, and the withdrawal log and the status sync read the
 * second. Cards and top-ups are kept per user, apart from the ledgers.
 */
import dayjs from 'dayjs'
import type { BankCard, Conversion, WalletBalance, WalletMonth, Withdrawal } from '@/common/api/records/money'
import { secondText } from '@/common/dates'
import type { PageData } from '@/common/lib/http'
import { fromCents, toCents } from '@/common/values'
import { answer, type Call, type Controls, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { me, requireOwner } from '../../people'
import { checkCode } from '../account'
import {
  balanceOf,
  book,
  type DemoWithdrawal,
  type Ledger,
  type Movement,
  movementKind,
  movementsOf,
  riderWalletOf,
  settlementCardOf,
} from './ledger'
import { lastDays, monthSpan, type Span, within } from './periods'
import { total } from './sales'

/**
 * In cents, so 1 and 5000 yuan. The refusals in `master_withdraw` spell out the same two amounts
 * and must change with them.
 */
const [LEAST, MOST] = [100, 500_000]
/**
 * Takes the place of a card id in `bank_id`. Card ids start at 1, so the two cannot clash.
 */
const WEIXIN = -1

function cardOf(call: Call) {
  requireOwner(call, '您不是店主或店铺审核未通过，无法查看')
  return settlementCardOf(call.world, call.shopId)
}

function walletOf(call: Call) {
  if (!me(call).is_rider) throw new Refusal('您还不是骑手')
  return riderWalletOf(call.world, call.uid)
}

/**
 * Copies before reversing, so the ledger keeps its own order. The sort is stable, so of rows with
 * equal times the later one comes first: A at 5, B at 5, C at 7 gives C, B, A.
 */
const newestFirst = <Row extends { time: number }>(rows: Row[]) =>
  [...rows].reverse().sort((a, b) => b.time - a.time)
/**
 * Adds a plus above zero only; zero and negative amounts go out as `fromCents` writes them.
 */
const signed = (cents: number) => (cents > 0 ? '+' : '') + fromCents(cents)
const moneyIn = (movements: Movement[]) => fromCents(total(movements, ({ cents }) => Math.max(cents, 0)))

function balance(ledger: Ledger, { page, type, start, end }: Call['params']): WalletBalance {
  // Types 1, 2 and 3 give 1, 7 and 30 days. Another or a missing type finds no entry, and the sent
  // start and end apply.
  const days = [1, 7, 30][Number(type) - 1]
  const span: Span = days ? lastDays(days) : [Number(start), Number(end)]
  const movements = newestFirst(movementsOf(ledger).filter(within(span)))
  const rows = movements.map(({ name, time, cents }) => ({
    name,
    date: secondText(time),
    cost: signed(cents),
  }))
  // Both balance fields cover the whole ledger whatever the span, while `current_amount` adds up
  // the income of the full span, not just of this page.
  return {
    ...pageOf(rows, page, 20),
    seame_day: fromCents(balanceOf(ledger)),
    shop_cost: fromCents(balanceOf(ledger)),
    current_amount: moneyIn(movements),
    min_money: fromCents(LEAST),
    max_money: fromCents(MOST),
  }
}

function month(ledger: Ledger, { page, type, time }: Call['params']): WalletMonth {
  const movements = newestFirst(movementsOf(ledger).filter(within(monthSpan(dayjs.unix(Number(time))))))
  // A type of 0, or none, compares each kind with itself and so keeps every row.
  const rows = movements
    .filter(({ kind }) => kind === (Number(type) || kind))
    .map(({ name, time, cents }) => ({ name, time: secondText(time), cost: signed(cents) }))
  // Both totals use the movements before the type filter, so they stay put when the list is
  // narrowed. Movements of +500, -200 and -100 cents give 500 in and 300 out.
  return {
    ...pageOf(rows, page, 20),
    income_amount: moneyIn(movements),
    withdraw_amount: fromCents(total(movements, ({ cents }) => Math.max(-cents, 0))),
  }
}

/**
 * `lastId` matches the two seeded cards, so the next one gets 3. The seeded conversions lie 9000,
 * 18000 and 27000 back, newest first, the order that `rechargeCost` keeps by adding at the front.
 */
const payoutOf = (world: World, uid: number) =>
  world.slice(`payout ${uid}`, () => ({
    lastId: 2,
    cards: [
      { id: 1, account_bank_name: '江城银行青石支行', card_number: '尾号6021' },
      { id: 2, account_bank_name: '临江农商银行北站支行', card_number: '尾号8845' },
    ] as BankCard[],
    conversions: [20, 50, 15].map((yuan, index) => conversion(yuan * 100, world.time(-(index + 1) * 9000))),
  }))

/**
 * One flag for the whole world, not one per user; the `transfer-auth` control changes it.
 */
const weixinOf = (world: World) => world.slice('transfer authorisation', () => ({ auth_status: 0 }))

const conversion = (cents: number, addtime: number): Conversion => ({
  bdcost: fromCents(cents),
  bdliyou: '达人奖励充代金券',
  addtime,
})

/**
 * Tests the role before each getter, because `walletOf` throws for a non-rider. With neither role
 * the list is empty. The array is new but holds the ledgers' own records, which the status sync
 * relies on to change them.
 */
function withdrawalsOf(call: Call) {
  const { is_clerk, is_rider } = me(call)
  return [
    ...(is_clerk === 2 ? cardOf(call).withdrawals : []),
    ...(is_rider ? walletOf(call).withdrawals : []),
  ]
}

const transfer = {
  wxpay_mchid: 'demo-merchant',
  wxpay_appid: 'demo-app',
  wxpay_package_info: 'demo-transfer',
}

function recordOf(world: World, { id, time, cents, status, paidAt = Infinity }: DemoWithdrawal): Withdrawal {
  // A stored 1 is shown as 2 once `paidAt` has passed, without changing the record; lacking
  // `paidAt` it stays 1. The fee is a thousandth: 10000 cents cost 10.
  return {
    id,
    withdraw_amount: fromCents(cents),
    // The fee is taken from the payout, not from the balance.
    fee_amount: fromCents(cents / 1000),
    update_time: secondText(time),
    status: status === 1 && paidAt <= world.time() ? 2 : status,
    ...(status === 3 && { fail_reason: '收款账户信息有误，款项已退回' }),
    ...(status === 4 && transfer),
  }
}

export const walletOperations: Domain = {
  'GET /api/pos/shopCostLog': (call) => balance(cardOf(call), call.params),
  'GET /api/pos/shopAllCostLog': (call) => month(cardOf(call), call.params),
  'GET /api/pos/riderCostLog': (call) => balance(walletOf(call), call.params),
  'GET /api/pos/riderAllCostLog': (call) => month(walletOf(call), call.params),

  'GET /api/dr/getBankList': ({ world, uid }) => payoutOf(world, uid).cards,
  'GET /api/dr/bankAdd': (call) => {
    const { cardNumber, bank_name, code } = call.params
    // `use` is called only after the card is added, so a refused card number leaves it uncalled.
    const { use } = checkCode(call, code, 5)
    if (!/^\d{12,19}$/.test(String(cardNumber))) throw new Refusal('银行卡号不正确')
    const payout = payoutOf(call.world, call.uid)
    // Only the last four digits are kept.
    const card_number = `尾号${String(cardNumber).slice(-4)}`
    payout.cards.push({ id: ++payout.lastId, account_bank_name: String(bank_name), card_number })
    use()
  },
  'GET /api/dr/bankDel': ({ world, uid, params }) => {
    // An id that matches no card changes nothing and is not refused.
    const payout = payoutOf(world, uid)
    payout.cards = payout.cards.filter(({ id }) => id !== Number(params.id))
  },

  'GET /api/wxpay_transfer/check_auth_status': ({ world }) => weixinOf(world),
  'POST /api/payment/master_withdraw': (call) => {
    const { world, uid, params } = call
    // Only the number 8 picks the rider wallet; the string '8' would lead to the shop's.
    const ledger = params.master_type === 8 ? walletOf(call) : cardOf(call)
    const cents = toCents(Number(params.amount))
    const toWeixin = params.bank_id === WEIXIN
    if (cents < LEAST) throw new Refusal('最低提现金额为1元')
    if (cents > MOST) throw new Refusal('最高提现金额为5000元')
    if (toWeixin && !weixinOf(world).auth_status) throw new Refusal('请先完成微信转账授权')
    if (!toWeixin && !payoutOf(world, uid).cards.some(({ id }) => id === params.bank_id)) {
      throw new Refusal('银行卡不存在')
    }
    // Comes after all the checks above, so their refusals leave the ledger untouched. The movement
    // is negative, the record below positive.
    book(world, ledger, { kind: movementKind.withdrawal, name: '提现', cents: -cents })
    const id = ledger.withdrawals.length + 1
    // Status 4 waits for `sync_withdraw_status`; `recordOf` moves only status 1 on by `paidAt`.
    ledger.withdrawals.push({
      id,
      time: world.time(),
      cents,
      status: toWeixin ? 4 : 1,
      paidAt: world.time(1),
    })
    return answer({ msg: '提现申请已提交' })
  },
  'GET /api/usercost/withdraw-logs': (call) => {
    // Here the month is date text, whereas the wallet logs send Unix seconds.
    const ofMonth = withdrawalsOf(call).filter(within(monthSpan(dayjs(String(call.params.time)))))
    return {
      logs: pageOf(newestFirst(ofMonth), call.params.page).list.map((one) => recordOf(call.world, one)),
    }
  },
  'GET /api/wxpay_transfer/sync_withdraw_status': (call) => {
    const waiting = withdrawalsOf(call).find(({ id }) => id === Number(call.params.withdraw_log_id))
    // Also refuses an id that is not found, and a second confirmation, since the first one sets 2.
    if (waiting?.status !== 4) throw new Refusal('该笔提现无需确认')
    waiting.status = 2
  },

  'GET /api/order/dadaRecharge': ({ world, params }) => ({
    order_info: {
      qrcode_link: `https://pay.example.com/top-up?yuan=${Number(params.money)}&at=${world.time()}`,
    },
  }),

  'GET /api/dr/rechargeCost': (call) => {
    const cents = toCents(Number(call.params.cost))
    // A commission of 50 yuan less 20 leaves 3000 cents. Spending it down to exactly 0 is allowed.
    const left = toCents(me(call).commission) - cents
    if (cents <= 0) throw new Refusal('请输入充值金额')
    if (left < 0) throw new Refusal('余额不足')
    me(call).commission = fromCents(left)
    payoutOf(call.world, call.uid).conversions.unshift(conversion(cents, call.world.time()))
  },
  'GET /api/dr/cardPackageList': ({ world, uid, params }): PageData<Conversion> =>
    pageOf(payoutOf(world, uid).conversions, params.page),
}

/**
 * Without a status it grants the authorisation; status 0 takes it back.
 */
export const controls: Controls = {
  'transfer-auth': (world, { status = 1 }) => Object.assign(weixinOf(world), { auth_status: Number(status) }),
}
