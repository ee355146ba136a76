// @unocss-include
import type { UserInfo } from '@/common/api/records/member'
import { sameCode } from '@/common/values'
import { type Entry, shown } from '@/features/tabs/entries'

/**
 * The refusal may be false so that an item can write it as a condition, && and the text.
 */
export interface MenuItem extends Entry {
  subtitle?: string
  /** Shown in place of opening the item. */
  refusal?: string | false
  /** A further menu that takes this one's place. */
  menu?: Menu
}

export interface Menu {
  title: string
  items: MenuItem[]
  /** A refusal closes the menu too. */
  closesAlways?: boolean
}

/**
 * Shared by the first menu and furtherShopMenu, which each add their own page. The const assertion
 * keeps the tone a literal type instead of a plain string.
 */
const merchant = {
  text: '仅商家入驻',
  subtitle: 'Merchant settlement',
  icon: 'i-ri-store-2-fill',
  tone: 'orange',
} as const
const bankMerchant = {
  text: '银商入驻(开通外卖)',
  subtitle: 'Bank merchant payment',
  icon: 'i-ri-bank-fill',
  tone: 'red',
} as const

/**
 * Depends on the member because each item has its own refusal. Courier and rider exclude each
 * other: with is_rider 1 and is_courier 0, 成为快递员 is refused while 成为骑手 stays open.
 */
const stationMenu = (member: UserInfo): Menu => ({
  title: '驿站/快递员/骑手入驻',
  items: [
    {
      text: '成为快递员',
      icon: 'i-ri-truck-fill',
      tone: 'blue',
      refusal: sameCode(member.is_rider, 1) && '已是骑手，无法申请快递员',
      to: ['/package2/kdy_netsign/kdy_netsign'],
    },
    {
      text: '驿站入驻',
      icon: 'i-ri-box-3-fill',
      tone: 'orange',
      refusal: sameCode(member.is_shop_status, 1) && '已是商家，无法申请驿站',
      to: ['/package2/kd_netsign/kd_netsign'],
    },
    {
      text: '成为骑手',
      icon: 'i-ri-e-bike-2-fill',
      tone: 'green',
      refusal: sameCode(member.is_courier, 1) && '已是快递员，无法申请骑手',
      to: ['/package2/qs_netsign/qs_netsign'],
    },
  ],
})

/**
 * Needs nothing from the member, so one constant serves for each opening.
 */
const furtherShopMenu: Menu = {
  title: '选择新增入驻方式',
  items: [
    { ...merchant, to: ['/package2/add_Netsign/add_shopNetsign'] },
    { ...bankMerchant, to: ['/package2/add_Netsign/add_Netsign'] },
  ],
}

/**
 * The payment registration is tested first, so a member with shop_pass 1 and is_stage 1 gets that
 * message. A result of false leaves the item open.
 */
function merchantRefusal({ shop_pass, is_stage, is_courier }: UserInfo) {
  if (sameCode(shop_pass, 1)) return '该商家已提交支付入驻'
  return (sameCode(is_stage, 1) || sameCode(is_courier, 1)) && '您已提交驿站/快递员入驻'
}

/**
 * 新增店铺 is guarded twice. Its `when` asks for is_clerk 2 and is_pass 1 before the item is offered
 * at all; its refusal then answers with a text while shop_review_status is 1, instead of opening
 * the further menu.
 */
export const settleInMenu = (member: UserInfo): Menu => ({
  title: '商家入驻',
  closesAlways: true,
  items: shown<MenuItem>([
    { ...merchant, refusal: merchantRefusal(member), to: ['/package/shop_netsign/shop_netsign'] },
    { ...bankMerchant, to: ['/package/shop/NetSign/NetSign'] },
    {
      text: '驿站/快递员/骑手入驻',
      subtitle: 'POST STATIONS/COURIERS STATIONED',
      icon: 'i-ri-truck-fill',
      tone: 'blue',
      menu: stationMenu(member),
    },
    {
      text: '新增店铺',
      subtitle: 'Add another shop',
      icon: 'i-ri-add-circle-fill',
      tone: 'green',
      when: sameCode(member.is_clerk, 2) && sameCode(member.is_pass, 1),
      refusal: sameCode(member.shop_review_status, 1) && '您有新的店铺正在审核，请切换店铺查看结果',
      menu: furtherShopMenu,
    },
  ]),
})
