import type { Id } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'

export interface PrinterParameter {
  name: string
  value: string
}

/** One of the shop's receipt printers. */
export interface Printer {
  id: Id
  /** Name and id of its model. */
  printer_name: string
  printer_type: Id
  /** Its use: 0 front desk, 1 kitchen, 2 group-buy. */
  type: number
  /** The values of `printer_array`, joined by commas. */
  printer_params: string | null
  printer_array: MaybeList<PrinterParameter>
  /** A group-buy printer prints by itself: 0 never, 1 at each order, 2 when the group-buy closes. */
  jietuan_print?: number
}

export interface PrinterModel {
  id: Id
  name: string
  /** The use that it serves; 2 serves all. */
  type: number
  params_name: MaybeList<string>
}

/** What a front-desk or kitchen printer prints. */
export interface PrintDetail {
  goods_type: MaybeList<{ id: Id; name: string }>
  print_info?: {
    /** Codes of the ticket kinds, as a list or joined by commas. */
    page_out: Id[] | string | null
    print_method?: {
      normal: boolean | number
      /** One ticket for each dish. */
      single: boolean | number
      /** Category ids joined by commas; empty unless it prints by category. */
      type: string | null
    } | null
  } | null
}

export interface CloudPrinter {
  machine_code: string
  mKey: string
}
