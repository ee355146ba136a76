import type { Printer } from '@/common/api/records/printers'
import { $toast } from '@/common/page'
import { showModal } from '@/platform/dialog'
import { printTicket, type ServiceFailure } from '@/platform/services'

const PORT = 9100
const BLANK = '[L]'
const RULE = `[C]${'-'.repeat(32)}`
const big = (text: string) => `<u><font size='big'>${text}</font></u>`

/** In the plugin's mark-up: [L], [C] and [R] each begin a column with that alignment. */
const TICKET = [
  BLANK,
  `[C]${big('【厨房总单】')}`,
  BLANK,
  `[C]<b>桌号</b>${big('01')}`,
  BLANK,
  '[L]<b>流水号：</b>[R]20210412144314',
  '[L]<b>单号：</b>[R]0000020210412144314',
  '[L]<b>日期：</b>[R]2021-04-12 14:43',
  '[L]<b>人数：</b>[R]20210412144314',
  '[L]<b>备注：测试备注。',
  BLANK,
  RULE,
  `[R]${big('菜品')}[R]${big('数量')}`,
  RULE,
  BLANK,
  '[L]<b>测试菜名：</b>[R]*1',
  RULE,
  '[L]<b>人数：</b>[R]20210412144314',
  `[C]${big('XXXX，祝您用餐愉快……')}`,
  // Feeds the paper past the cutter.
  ...Array<string>(11).fill(BLANK),
]
  .map((line) => `${line}\n`)
  .join('')

/** Prints a sample ticket on a network printer and tells the user how it went. */
export async function testPrint({ printer_params }: Pick<Printer, 'printer_params'>) {
  const [address = ''] = (printer_params ?? '').split(',')
  try {
    await printTicket(address, PORT, TICKET)
    $toast('打印成功')
  } catch (reason) {
    const message =
      reason instanceof Error
        ? { content: reason.message }
        : { title: '打印失败，请查看配置或联系平台', content: (reason as ServiceFailure).errMsg }
    await showModal({ ...message, showCancel: false })
  }
}
