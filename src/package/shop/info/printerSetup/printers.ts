import type { Printer, PrinterModel, PrinterParameter } from '@/common/api/records/printers'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { listOf, sameCode } from '@/common/values'

/** Names of a printer's uses, by their code. */
export const USES = ['前端', '后厨', '团购']
export const GROUP_BUY = 2

/** The model that is reached by its address in the local network. */
export const isNetworkPrinter = (printer: Printer) => sameCode(printer.printer_type, 1)

/** The models for group-buy tickets serve every use. */
export const modelsFor = (use: number, models: PrinterModel[]) =>
  models.filter(({ type }) => sameCode(type, use, GROUP_BUY))

export const isSecret = ({ name }: PrinterParameter) => /[密秘]钥|密码|key|secret/i.test(name)

/** The parameters as the list shows them: without the printer's key. */
export function shownParameters({ printer_params, printer_array }: Printer) {
  const parameters = listOf(printer_array)
  if (!parameters.some(isSecret)) return printer_params
  return parameters.map((parameter) => (isSecret(parameter) ? '******' : parameter.value)).join(',')
}

export interface PrinterDraft {
  /** Empty for a new printer. */
  id: Id
  use: number
  model?: Pick<PrinterModel, 'id' | 'name'>
  parameters: PrinterParameter[]
}

export const newDraft = (use: number): PrinterDraft => ({ id: '', use, parameters: [] })

export const draftOf = (printer: Printer): PrinterDraft => ({
  id: printer.id,
  use: printer.type,
  model: { id: printer.printer_type, name: printer.printer_name },
  // A network printer's second parameter is its fixed port, which is neither shown nor sent.
  parameters: listOf(printer.printer_array)
    .filter((_, index) => index !== 1 || !isNetworkPrinter(printer))
    .map((parameter) => ({ ...parameter })),
})

export const withModel = (draft: PrinterDraft, model: PrinterModel): PrinterDraft => ({
  ...draft,
  model,
  parameters: listOf(model.params_name).map((name) => ({ name, value: '' })),
})

export const checks = ({ model, parameters }: PrinterDraft): Check[] => [
  [!model, '请选择打印机'],
  ...parameters.map(({ name, value }): Check => [!value, `请输入${name}`]),
]

export const bodyOf = ({ id, use, model, parameters }: PrinterDraft) => ({
  id,
  printer_type: model?.id,
  printer_use: use,
  printer_params: parameters.map(({ value }) => value).join(','),
})
