/*
 * Gathers the onboarding operations, the reviewer control and the sample pages into the three
 * exports of this domain.
 */
import type { Controls, Domain, SamplePage } from '../../domain'
import { applicationOperations } from './applications'
import { attachmentOperations } from './attachments'
import { categoryOperations } from './categories'
import { registrationOperations } from './registrations'
import { review } from './review'

/**
 * On equal keys the later spread wins silently, so a route must be defined in one module only.
 */
export const operations: Domain = {
  ...applicationOperations,
  ...attachmentOperations,
  ...categoryOperations,
  ...registrationOperations,
}

export const controls: Controls = { review }

/**
 * Each entry pairs a page with a text, some with an account too. One address may occur twice: the
 * newcomer gets an empty form to fill in, the refused account its refusal note.
 */
export const pages: SamplePage[] = [
  { address: 'package/shop_netsign/shop_netsign', account: 'newcomer', text: '填写店铺信息' },
  { address: 'package/shop_netsign/shop_netsign', account: 'refused', text: '营业执照照片不清晰' },
  { address: 'package2/add_Netsign/add_shopNetsign', text: '填写店铺信息' },
  { address: 'package2/kd_netsign/kd_netsign', account: 'newcomer', text: '主营快递' },
  { address: 'package2/kdy_netsign/kdy_netsign', account: 'newcomer', text: '填写快递员信息' },
  { address: 'package2/qs_netsign/qs_netsign', account: 'rider', text: '已成功入驻禾畔铺' },
  { address: 'package/shop/NetSign/NetSign', text: '周记砂锅粥' },
  { address: 'package2/shop/applyNetSign/applyNetSign', text: '中国工商银行江城青石支行' },
  { address: 'package2/add_Netsign/add_Netsign', text: '个人营业执照法人与银行收账人一致' },
  { address: 'package/open/store/types', text: '美食-小吃快餐-粥店' },
  { address: 'package/open/store/index', account: 'reviewing', text: '晴天烘焙' },
  { address: 'package/open/rider/index', account: 'newcomer', text: '意向工作区域' },
]
