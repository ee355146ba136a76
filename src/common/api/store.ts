import type {
  GoodsCategory,
  GoodsInfo,
  GoodsRow,
  PicturePage,
  SpecTemplate,
  UpdateNote,
} from '@/common/api/records/goods'
import type { Bank, Branch, BranchCity, KeywordBranch, Region } from '@/common/api/records/bank'
import type {
  CourierApplication,
  Industry,
  RiderApplication,
  ShopApplication,
  StoredRegistration,
} from '@/common/api/records/onboarding'
import type { DomainAddition } from '@/common/api/records/centre'
import type {
  ActivationRequest,
  ActivationRow,
  BalanceChange,
  ClerkCodeInfo,
  CodeRow,
  Redirect,
  ScannedCode,
  TableRedirect,
} from '@/common/api/records/codes'
import type { ShopMenu } from '@/common/api/records/menu'
import type { PrintDetail, Printer, PrinterModel } from '@/common/api/records/printers'
import type { PaymentOptions, PaymentSettings } from '@/common/api/records/paymentSetup'
import type { PlatformBanner, ShopInfo } from '@/common/api/records/shop'
import type { Colleague } from '@/common/api/records/staff'
import type { Stage, StageBinding, StageRow, Station } from '@/common/api/records/stage'
import type { WalletBalance, WalletMonth } from '@/common/api/records/money'
import type { BusinessReport, GoodsSales, ReportOrder } from '@/common/api/records/reports'
import type { AttachmentUpload, MediaUpload } from '@/common/api/records/upload'
import { type OnProgress, upload, uploadType } from '@/common/api/upload'
import { call, get, HTTP, type Id, type PageData, post } from '@/common/lib/http'

class Store extends HTTP {
  // The shop and its opening state

  /** The overview of the management tab; names the current shop. */
  index = call<{ shopid: Id; daycost: string; daycount: number; noread_comment_num: number }>(
    '/api/pos/shopFirstPage',
  )

  /** The shop record; a rider names the shop. */
  info = get<ShopInfo, 'is_rider' | 'shopid'>('/api/pos/shopInfo')
  /** Changes the fields that are sent; always with the id. */
  save = post<unknown, keyof ShopInfo | 'dine_rate' | 'takeaway_rate' | 'group_rate'>('/api/pos/shopInfoSave')

  /** Opens (1) or closes (0) the shop for dine-in (type 1) or takeaway (2). */
  open(id: Id, isopen: number, type?: number) {
    return this.request({ url: '/api/pos/setShopOpen', data: { id, isopen, type } })
  }

  /** State of the management password: 2 none yet, 3 declined, else set. */
  isSetManagePwd = call<number>('/api/pos/isSetManagePwd')
  /** Records that the shop accepts the preferential agreement. */
  agreeAgreement = call('/api/pos/agreeAgreement')

  /** Saves the service-fee rates and the ends of their periods (unix seconds). */
  shopRate = post<
    unknown,
    'dine_rate' | 'takeaway_rate' | 'group_rate' | 'activity_time1' | 'activity_time2' | 'activity_group_time'
  >('/api/pos/shopRate')

  // Counter ordering

  /** The menu as customers see it, with the shop, for ordering at the counter. */
  get(shopid: Id) {
    return this.request<ShopMenu>({ url: '/api/wxsite/shopShowMenu', data: { shopid } })
  }

  /** Adds the dishes of the counter cart to an order. */
  addcreate(orderid: Id, shopid: Id) {
    return this.request({ url: '/api/order/addcreate', data: { orderid, shopid } })
  }

  // Goods, categories and specification templates

  /** The goods categories; with is_update 1 those of a waiting update. */
  goodsType = get<GoodsCategory[], 'is_update'>('/api/pos/goodsType')
  /** Adds a category. */
  addGoodsType = get<unknown, 'name' | 'orderid'>('/api/pos/addGoodsType')
  /** Edits a category. */
  updateGoodsType = get<unknown, 'id' | 'name' | 'orderid'>('/api/pos/updateGoodsType')
  /** Deletes a category. */
  delGoodsType = get<unknown, 'id'>('/api/pos/delGoodsType')
  /** Moves a category to the top. */
  goodsTypeTop = get<unknown, 'id'>('/api/pos/goodsTypeTop')
  /** Moves a category right behind the target. */
  goodsTypeSortInsert = post<unknown, 'id' | 'targetId'>('/api/pos/goodsTypeSortInsert')
  /** One page of the goods of a category. */
  goodsList = get<PageData<GoodsRow>, 'typeid' | 'loadMore' | 'scrollTop' | 'page' | 'count' | 'is_update'>(
    '/api/pos/goodsList',
  )
  /** Goods whose names match a text. */
  goodsSearchList = get<{ list: GoodsRow[] }, 'typeid' | 'text' | 'is_update'>('/api/pos/goodsSearchList')
  /** One goods record for the editor. */
  goodsInfo = get<GoodsInfo, 'goodsid' | 'is_update'>('/api/pos/goodsInfo')
  /** Creates or updates a goods item. */
  updateOrInsertGoods = post<Partial<GoodsRow> | null>('/api/pos/updateOrInsertGoods')
  /** Deletes a goods item. */
  delGoods = get<unknown, 'id'>('/api/pos/delGoods')
  /** Moves a goods item to the top of its category. */
  goodsTop = get<unknown, 'id'>('/api/pos/goodsTop')
  /** Moves a goods item right behind the target. */
  goodsSortInsert = post<unknown, 'id' | 'targetId'>('/api/pos/goodsSortInsert')
  /** Puts goods (ids joined by commas) on sale (0) or takes them off (1). */
  liveGoods = get<unknown, 'id' | 'islive'>('/api/pos/liveGoods')
  /** Puts all goods of the categories (ids joined by commas) on sale. */
  goodsOnline = get<unknown, 'ids'>('/api/pos/goodsOnline')
  /** Whether updated goods wait to be taken over. */
  whetherFetchUpdate = call<UpdateNote | null>('/api/pos/whetherFetchUpdate')
  /** Takes over the waiting goods updates. */
  fetchGoodsConfirm = call('/api/pos/fetchGoodsConfirm')
  /** Submits the goods catalogue for review. */
  submitAudit = call('/api/pos/submitAudit')
  /** The shop's specification templates, required and optional. */
  goodsSpecifications = call<{ required?: SpecTemplate[]; not_required?: SpecTemplate[] }>(
    '/api/pos/goodsSpecifications',
  )
  /** Deletes a specification template. */
  specificationSave = get<unknown, 'id'>('/api/pos/specificationSave')
  /** One page of the platform's pictures for goods. */
  searchImg = get<PicturePage, 'key' | 'page' | 'loadMore' | 'total'>('/api/dr/searchImg')

  // Group-buy stage set-ups

  /** The shop's stage set-ups. */
  siteList = call<StageRow[]>('/api/pos/goodset/siteList', 'POST')
  /** Creates a stage set-up; the content travels as JSON text. */
  addSites = post<unknown, 'content'>('/api/pos/goodset/addSites')
  /** Replaces the content of a stage set-up. */
  siteUpdate = post<unknown, 'content' | 'id'>('/api/pos/goodset/siteUpdate')
  /** One stage set-up. */
  findSite = post<Stage, 'id'>('/api/pos/goodset/findSite')
  /** Makes a stage set-up the default. */
  setSiteDefault = post<unknown, 'id'>('/api/pos/goodset/setDefault')
  /** Deletes a stage set-up. */
  deleteSite = post<unknown, 'id'>('/api/pos/goodset/deleteSite')
  /** The stage set-up of a goods item. */
  findGoodsInfo = post<StageBinding | null, 'id'>('/api/pos/goodset/findGoodsInfo')
  /** The same operation without an id: the shop's default set-up. */
  findDefaultSite = call<Stage | null>('/api/pos/goodset/findGoodsInfo', 'POST')
  /** The shop's pickup stages matching a text. */
  shopStageList = post<Station[], 'search'>('/api/pos/goodset/shopStageList')

  // Uploads

  /** Uploads a picture or a video. */
  upload = upload

  /** Uploads a picture that also becomes a WeChat media item. */
  uploadOssAndWxMedia(filePath: string, progress?: OnProgress) {
    return this.uploadFile<MediaUpload>({
      url: `/api/dr/uploadOssAndWxMedia?type=${uploadType.wechatMedia}`,
      filePath,
      name: 'image',
      progress,
    })
  }

  /** Uploads one document of the bank-merchant registration. */
  uploadAttachment(filePath: string, progress?: OnProgress) {
    const url = '/api/pos/ums/upload-attachment?is_register=2'
    return this.uploadFile<AttachmentUpload>({ url, filePath, name: 'file', progress })
  }

  // Payment and dining set-up

  /** The selectable payment and dining options. */
  shopDineSelect = call<PaymentOptions>('/api/pos/shopDineSelect')
  /** The payment and dining settings, with the receiving and discount methods. */
  shopDineInfo = call<PaymentSettings>('/api/pos/shopDineInfo')

  /** Saves the payment and dining settings. */
  shopDineSet = post<
    unknown,
    | 'place_order'
    | 'order_complete'
    | 'takeaway'
    | 'dine_reservation'
    | 'dine_scan'
    | 'default_payable'
    | 'preferred_method'
  >('/api/pos/shopDineSet')

  /** Saves a receiving method; id 0 adds one. */
  saveShopReceive = post<
    unknown,
    'id' | 'type' | 'name' | 'status' | 'img' | 'code_content' | 'h5_url' | 'miniapp_url' | 'aliapp_url'
  >('/api/pos/saveShopReceive')

  /** Deletes a receiving method. */
  delShopReceive = get<unknown, 'id'>('/api/pos/delShopReceive')

  // Printers

  /** The shop's printers. */
  shopPrinterList = call<Printer[]>('/api/pos/shopPrinterList', 'POST')
  /** The printer kinds that can be added. */
  printerList = call<{ data: PrinterModel[] }>('/api/pos/printerList')

  /** Adds or edits a printer. */
  configureprinter = post<unknown, 'id' | 'printer_type' | 'printer_use' | 'printer_params'>(
    '/api/pos/configureprinter',
  )

  /** Deletes a printer. */
  deletePrinter = post<unknown, 'id'>('/api/pos/deletePrinter')
  /** One printer's print settings. */
  printDetail = get<PrintDetail, 'id'>('/api/pos/printDetail')
  /** Saves one printer's print settings. */
  printUpdate = get<unknown, 'id' | 'page_out' | 'print_mode' | 'jietuan_print'>('/api/pos/printUpdate')

  // Staff rights

  /** The rights of the shop's clerks; codes joined by commas. */
  getAuthority = call<{ orders: string; cash: string }>('/api/pos/getAuthority')
  /** Saves the rights of the shop's clerks. */
  authorityManage = post<unknown, 'orders' | 'cash'>('/api/pos/authorityManage')

  // Bank-merchant registration

  /** The registration record, missing before the first one. */
  registerStatus = call<{ register?: StoredRegistration | null } | null>('/api/pos/ums/register')
  /** The industry list. */
  getIndustry = call<Industry[]>('/api/pos/ums/industry')

  /** One level of the region list; cities and regions need the code of their parent. */
  getAddress(type: 'province' | 'city' | 'region', relation_code?: Id) {
    return this.request<Region[] | null>({ url: '/api/pos/ums/address', data: { type, relation_code } })
  }

  /** Submits the registration. */
  newRegister = post<unknown, 'info'>('/api/pos/ums/new-register')
  /** Bank branches that match a text. */
  searchBranchBank = get<{ banks?: KeywordBranch[] } | null, 'area_code' | 'key'>(
    '/api/pos/ums/branch-bank/search',
  )

  /** The page on which the settlement agreement is signed. */
  agreementSign(mode: number) {
    return this.request<{ agreement_url: string }>({ url: '/api/pos/ums/agreement-sign', data: { mode } })
  }

  /** The banks for bank-account forms. */
  getBankList = call<Bank[]>('/api/pos/ums/bankList')

  /** The cities for the branch search, by province. */
  getBranchProvinces = call<Record<string, BranchCity[]>>('/api/pos/ums/branchProvinces')

  /** One page of bank branches. */
  bankBranchList = get<{ list?: Branch[] } | null, 'area_code' | 'bank_code' | 'search' | 'page'>(
    '/api/pos/ums/bankBranchList',
  )

  // Platform onboarding applications and courier fees

  /** The sub-types of a shop category. */
  shopTypeNext(id: Id) {
    return this.request({ url: '/api/oneself/shopTypeNext', data: { id } })
  }

  /** The member's own merchant application. */
  shop = call<ShopApplication>('/api/oneself/shop')
  /** Saves the merchant application. */
  saveShop = post('/api/oneself/saveShop')
  /** The member's own courier application. */
  courierInfo = call<CourierApplication>('/api/oneself/courierInfo')
  /** Submits the courier application. */
  courierRigester = post('/api/oneself/courierRigester')
  /** The member's own rider application. */
  riderInfo = call<RiderApplication | null>('/api/pos/riderInfo')
  /** Submits the rider application. */
  registeredRider = post('/api/pos/registeredRider')

  /** Saves the parcel fees inside and outside the province, also for a subordinate (type 2). */
  courierShippingFee = post<
    unknown,
    | 'province_first_weight'
    | 'province_first_weight_fee'
    | 'province_overweight_fee'
    | 'outside_first_weight'
    | 'outside_first_weight_fee'
    | 'outside_overweight_fee'
    | 'subordinate_uid'
    | 'type'
  >('/api/oneself/courierShippingFee')

  /** The sorting points an order can be sent to. */
  sortingPointList = get<unknown, 'orderid'>('/api/oneself/sortingPointList')

  // Reports, statistics and voucher balance logs

  /** The business report of a period (unix seconds). */
  businessReport = get<{ orderData?: BusinessReport }, 'start' | 'end'>('/api/pos/businessReport')
  /** Prints the business report of a period. */
  dailyReport = get<unknown, 'start' | 'end'>('/api/pos/dailyReport')
  /** The detail rows of one report figure. */
  reportList = get<ReportOrder[], 'type' | 'filter' | 'start' | 'end'>('/api/pos/reportList')
  /** Goods sales of a period. */
  shopGoodSales = get<GoodsSales, 'sales' | 'type' | 'salesStart' | 'salesEnd'>('/api/pos/shopGoodSales')
  /** Prints the goods sales of a period. */
  shopSalesExport = get<unknown, 'sales' | 'salesStart' | 'salesEnd' | 'type'>('/api/pos/shopSalesExport')
  /** One page of the shop's voucher balance log, with totals. */
  shopCostLog = get<WalletBalance, 'page' | 'type' | 'start' | 'end'>('/api/pos/shopCostLog')
  /** The voucher balance of a month. */
  shopAllCostLog = get<WalletMonth, 'time' | 'type' | 'page'>('/api/pos/shopAllCostLog')
  /** One page of the rider's voucher balance log, with totals. */
  riderCostLog = get<WalletBalance, 'page' | 'type' | 'start' | 'end'>('/api/pos/riderCostLog')
  /** The rider's voucher balance of a month. */
  riderAllCostLog = get<WalletMonth, 'time' | 'type' | 'page'>('/api/pos/riderAllCostLog')
  /** Tops up the business balance. */
  businessBalanceTop = get('/api/pos/businessBalanceTop')

  // Table codes, clerks' codes and external codes

  /** One page of requests to activate table codes (1) or pay-the-bill codes (2). */
  relationCodes = get<PageData<ActivationRow>, 'page' | 'type'>('/api/pos/relationCodes')
  /** One activation request. */
  relationClerkCode = get<ActivationRequest, 'id' | 'type'>('/api/pos/relationClerkCode')
  /** Approves (2) or refuses (3) a waiting activation request. */
  examineClerkCode = get<unknown, 'id' | 'type' | 'status'>('/api/pos/examineClerkCode')
  /** Binds a scanned table or pay-the-bill code to the member's shop. */
  bindClerkCode = get<unknown, 'id' | 'clerk' | 'use_type'>('/api/pos/bindClerkCode')
  /** What a scanned table or pay-the-bill code belongs to. */
  getClerkCode = get<ScannedCode, 'id'>('/api/pos/getClerkCode')
  /** The clerks' codes of a kind. */
  clerkCodeList = get<CodeRow[], 'type'>('/api/pos/clerkCodeList')
  /** One clerk's code. */
  clerkCodeInfo = get<ClerkCodeInfo, 'id'>('/api/pos/clerkCodeInfo')
  /** The clerks to whom a code can be handed. */
  otherClerk = get<Colleague[], 'id'>('/api/pos/otherClerk')
  /** Hands a code to another clerk (1) or removes its owner (2). */
  transferClerkCode = get<unknown, 'id' | 'new_clerk' | 'type'>('/api/pos/transferClerkCode')
  /** Gives a table code another table number. */
  saveClerkCode = get<unknown, 'id' | 'code'>('/api/pos/saveClerkCode')
  /** Saves the invitation code and the stock balance of an external code. */
  saveExternalCode = get<unknown, 'id' | 'invitecode' | 'stock_balance'>('/api/pos/saveExternalCode')
  /** Makes a scanned pay-the-bill code an external one. */
  bindExternalCode = get<unknown, 'id'>('/api/pos/bindExternalCode')
  /** One page of the balance log of an external code. */
  externalCodeBalanceLog = get<{ list: BalanceChange[] }, 'page' | 'id'>('/api/pos/externalCodeBalanceLog')

  // External ordering codes

  /** The external ordering code of the whole shop. */
  getGlobalTableNumberRedirect = call<{ item?: Redirect | null }>('/api/pos/globalTableNumberRedirect')
  /** Saves the external ordering code of the whole shop. */
  setGlobalTableNumberRedirect = post('/api/pos/globalTableNumberRedirect')
  /** The external ordering codes by table. */
  tableNumberRedirectList = call<{ list: TableRedirect[] }>('/api/pos/tableNumberRedirectList')

  /** Adds the external ordering code of a table. */
  createTableNumberRedirect = post<unknown, keyof TableRedirect>('/api/pos/createTableNumberRedirect')

  /** Changes the external ordering code of a table. */
  updateTableNumberRedirect = post<unknown, keyof TableRedirect>('/api/pos/updateTableNumberRedirect')

  /** Deletes external ordering codes of tables; takes a list of ids. */
  delTableNumberRedirect = post<unknown, 'ids'>('/api/pos/delTableNumberRedirect')

  // Album, banners and the shop's own channels

  /** The picture addresses of the shop's album; missing when it has none. */
  lookShopPhotoAlbum = call<{ shop_album?: string[] } | null>('/api/pos/lookShopPhotoAlbum')
  /** Replaces the shop's album. */
  shopUpdatePhotoAlbum = post<unknown, 'photos'>('/api/pos/shopUpdatePhotoAlbum')
  /** The platform's banners and whether the shop shows them. */
  shopBannerList = call<{ list: PlatformBanner[] }>('/api/pos/shopBannerList')
  /** Switches a banner on or off. */
  shopBannerSet = post<unknown, 'id'>('/api/pos/shopBannerSet')
  /** The invitation into the shop's own channels, by kind. */
  ShowDomainAddition = post<DomainAddition, 'type'>('/api/pos/ShowDomainAddition')

  /** Saves the invitation into the shop's own channels. */
  PrivateDomainAddition = post<unknown, 'type' | 'guide_language' | 'value_type' | 'value'>(
    '/api/pos/PrivateDomainAddition',
  )
}

export const storeApi = new Store()
