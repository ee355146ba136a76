/*
 * Manages a shop's list of printers and, apart from it, one cloud printer record. configuration
 * turns a model id and comma-joined parameters into stored fields, for the seeds as well as for
 * requests. namedPrinter finds the entry to edit, delete or describe, and edits change that entry
 * in place.
 */
import type { CloudPrinter, PrintDetail, Printer, PrinterModel } from '@/common/api/records/printers'
import { listOf } from '@/common/values'
import { type Call, type Domain, Refusal } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { catalogueOf, newId } from '../goods/catalogue'
import { perShop } from './perShop'

const NETWORK_MODEL = 1

/**
 * The order of params_name fixes the order of the values in the joined text.
 */
const models: PrinterModel[] = [
  { id: NETWORK_MODEL, name: '网口打印机', type: 2, params_name: ['IP地址'] },
  { id: 2, name: '前台云打印机 58mm', type: 0, params_name: ['终端号', '密钥'] },
  { id: 3, name: '后厨云打印机 80mm', type: 1, params_name: ['终端号', '密钥'] },
  { id: 4, name: '云标签打印机', type: 2, params_name: ['设备编号'] },
]

type StoredPrinter = Printer & Pick<PrintDetail, 'print_info'>

/**
 * For model 2, 'A,B' pairs A with the first parameter name and B with the second. Missing values
 * become empty texts and surplus ones are dropped.
 */
function configuration(modelId: number, use: number, params: string) {
  const model = models.find(({ id }) => id === modelId)
  if (!model) throw new Refusal('打印机型号不存在')
  const values = params.split(',')
  const printer_array = listOf(model.params_name).map((name, index) => ({ name, value: values[index] ?? '' }))
  if (modelId === NETWORK_MODEL) {
    // The pattern covers the whole text, so a request must send the address alone, without the
    // port that the stored printer_params carry.
    if (!/^\d{1,3}(\.\d{1,3}){3}$/.test(params)) throw new Refusal('IP地址格式不正确')
    printer_array.push({ name: '端口', value: '9100' })
  }
  // Joined after the port is added, so a network printer ends in ',9100'.
  const printer_params = printer_array.map(({ value }) => value).join(',')
  return { printer_name: model.name, printer_type: modelId, type: use, printer_array, printer_params }
}

const newPrinter = (id: number, configured: ReturnType<typeof configuration>): StoredPrinter => ({
  id,
  ...configured,
  jietuan_print: 2,
  print_info: { page_out: [1, 4], print_method: { normal: true, single: false, type: '' } },
})

const printersOf = perShop('printers', (shopId) =>
  shopId === SAMPLE_SHOP
    ? [
        newPrinter(1, configuration(2, 0, '4004500118,demo-key')),
        newPrinter(2, configuration(NETWORK_MODEL, 1, '192.168.1.60')),
        newPrinter(3, configuration(4, 2, 'LB20931')),
      ]
    : [],
)

const cloudPrinterOf = perShop('cloud printer', (shopId): CloudPrinter =>
  shopId === SAMPLE_SHOP ? { machine_code: '4004500321', mKey: 'demo-key' } : { machine_code: '', mKey: '' },
)

/**
 * Searches the current shop's list only, so an id found just in another shop is refused.
 */
function namedPrinter(call: Call) {
  const printer = printersOf(call).find(({ id }) => id === Number(call.params.id))
  if (!printer) throw new Refusal('打印机不存在')
  return printer
}

export const printers: Domain = {
  'POST /api/pos/shopPrinterList': printersOf,
  'GET /api/pos/printerList': () => ({ data: models }),
  'POST /api/pos/configureprinter': (call) => {
    const { id, printer_type, printer_use, printer_params } = call.params
    // Comes before the lookup and the push, so a refused configuration leaves the list as it was.
    const configured = configuration(Number(printer_type), Number(printer_use), String(printer_params))
    // An edit replaces the configured fields but keeps id, jietuan_print and print_info.
    if (id) Object.assign(namedPrinter(call), configured)
    else printersOf(call).push(newPrinter(newId(call.world), configured))
  },
  'POST /api/pos/deletePrinter': (call) => {
    const all = printersOf(call)
    // namedPrinter throws on an unknown id, so indexOf cannot give -1, with which splice would
    // remove the last printer.
    all.splice(all.indexOf(namedPrinter(call)), 1)
  },
  'GET /api/pos/printDetail': (call): PrintDetail => ({
    goods_type: catalogueOf(call.world, call.shopId).map(({ id, name }) => ({ id, name })),
    print_info: namedPrinter(call).print_info,
  }),
  'GET /api/pos/printUpdate': (call) => {
    const { page_out, print_mode, jietuan_print } = call.params
    const printer = namedPrinter(call)
    printer.jietuan_print = Number(jietuan_print)
    printer.print_info = {
      page_out: String(page_out).split(',').filter(Boolean).map(Number),
      print_method: JSON.parse(String(print_mode)) as NonNullable<PrintDetail['print_info']>['print_method'],
    }
  },
  'GET /api/pos/getShopPrint': cloudPrinterOf,
  'GET /api/pos/configureprinter': (call) => {
    // Merges whatever was sent; fields that the request omits keep their values.
    Object.assign(cloudPrinterOf(call), call.params)
  },
}
