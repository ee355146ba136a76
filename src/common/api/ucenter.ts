import type { CloudPrinter } from '@/common/api/records/printers'
import type { Recruit, ShopActivity, ShopActivityRow } from '@/common/api/records/centre'
import type { PayInfo, TablePosterInfo } from '@/common/api/records/codes'
import type { LoginInfo } from '@/common/api/records/login'
import type { ShopRow, ShopSwitch, Treaty, UserInfo } from '@/common/api/records/member'
import type {
  ChainMember,
  CommissionRow,
  Declaration,
  Invitation,
  TrainerInfo,
} from '@/common/api/records/referral'
import type { ClerkChangeRequest, OwnOrder, ReviewOrderDetail } from '@/common/api/records/review'
import type { CashierInfo, ShiftEntry } from '@/common/api/records/staff'
import type {
  PickupPoint,
  PickupSettings,
  ReservationSettings,
  SortingSettings,
} from '@/common/api/records/station'
import { upload } from '@/common/api/upload'
import { call, get, HTTP, type Id, type PageData, post } from '@/common/lib/http'

/** The user group of this app. */
const MERCHANTS = 3

class UCenter extends HTTP {
  // Member record and account

  /** The signed-in member. */
  init = call<UserInfo>('/api/pos/posMember')

  /** Reports the invitation that launched the app. */
  getShopLobby = get<unknown, 'invite'>('/api/wxsite/getShopLobby')

  /** Changes the nickname. */
  name = get<unknown, 'username'>('/api/dr/updateUserName')

  /** Makes an uploaded picture the avatar. */
  setHeaderLogo(logo: string) {
    return this.request({ url: '/api/dr/setHeaderLogo', data: { logo } })
  }

  /** Saves the legal name. */
  updateRealName = get<unknown, 'realname' | 'type'>('/api/dr/updateRealName')
  /** Binds a phone to the signed-in account, with its SMS code. */
  sureBinding = get<unknown, 'phone' | 'yzm' | 'code' | 'type' | 'platform'>('/api/dr/sureBinding')

  /** Binds the phone that the mini-program platform has handed over. */
  appletsBindPhone = get<LoginInfo, 'iv' | 'encryptedData' | 'code' | 'token' | 'platform'>(
    '/api/dr/appletsBindPhone',
  )

  /** Applies for closing the account. */
  cancellationApply = call('/api/dr/cancellationApply')

  /** The member's WeChat openid for an authorisation code. */
  getOpenId(code: string) {
    return this.request({ url: '/api/getOpenId', method: 'POST', data: { code } })
  }

  // Identity and agreements

  /** The identities to choose from at the sign-in. */
  getIdentityList() {
    const data = { group: MERCHANTS }
    return this.request<{ id: Id; img_url: string }[]>({ url: '/api/oneself/identityList', data })
  }

  /** Records the chosen identity. */
  identityChoice(identity_id: Id) {
    return this.request({ url: '/api/oneself/identityChoice', data: { identity_id } })
  }

  /** The agreement of an identity. */
  getAgreement(id: Id) {
    return this.request<{ content: string }>({ url: '/api/getAgreement', data: { id, group: MERCHANTS } })
  }

  /** One agreement. */
  getTreatyDetail(id: Id, type: Id) {
    return this.request<Treaty>({ url: '/api/getTreatyDetail', data: { id, type } })
  }

  /** The agreements of a kind. */
  getTreatyList(type: Id) {
    return this.request({ url: '/api/getTreatyList', data: { type } })
  }

  /** Marks an agreement as read. Code 222 proposes a change of the member's level first. */
  readTreaty = get<unknown, 'id'>('/api/dr/readTreaty')
  /** Which agreements of a kind the member has read. */
  readsStatus = get<{ list: Treaty[] }, 'type'>('/api/dr/readsStatus')
  /** Signs the fair-trade agreement. */
  signFairAgreement = get<unknown, 'type' | 'aid'>('/api/oneself/signFairAgreement')

  // Shop choice and shop switches

  /** The member's shops. */
  userAllShop = call<ShopRow[]>('/api/pos/userAllShop')
  /** Makes a shop the current one. */
  selectShop = get<unknown, 'shop_id'>('/api/pos/selectShop')

  /** Whether the shop is online, told beside `data`. */
  switchShop() {
    return this.request<unknown, ShopSwitch>({ url: '/api/pos/switchShop' })
  }

  /** Puts the shop online or takes it off the platform. */
  set_switchShop = call('/api/pos/switchShop', 'POST')

  /** Switches the automatic confirmation of riders on (1) or off (0). */
  autoConfirm(auto_confirm: number) {
    return this.request({ url: '/api/pos/autoConfirm', data: { auto_confirm } })
  }

  /** Whether promotion broadcasts are on (1). */
  setSpeak = call<{ open: number }>('/api/pos/setSpeak')
  /** Toggles the promotion broadcasts. */
  setSpeak1 = call('/api/pos/setSpeak', 'POST')
  /** Marks the notice to the shop as seen; a refusal carries the notice. */
  viewNotice = call('/api/pos/viewNotice')

  // Invitations, codes and joining a shop

  /** Binds the member to the owner of a referral code. */
  bindCode(invitecode: string) {
    return this.request({ url: '/api/oneself/inputInviteCode', data: { invitecode } })
  }

  /** The shop of a scanned table or pay-the-bill code. */
  getClerkCode(id: Id) {
    return this.request<{ shopid: Id }>({ url: '/api/pos/getClerkCode', data: { id } })
  }

  /** Asks to join a shop as its clerk. */
  quickStoreEntry = get<unknown, 'shop_id'>('/api/dr/quickStoreEntry')

  /** The member's QR code for a table. */
  ClerkCode(table_number: Id) {
    return this.request<TablePosterInfo>({ url: '/api/pos/clerkCode', data: { table_number } })
  }

  /** Prints the code of a table. */
  printClerkCode = get<unknown, 'code'>('/api/pos/printClerkCode')
  /** The link in the shop's pay-the-bill code. */
  getmaidanma = call<string>('/api/pos/maidanma')
  /** The link in the shop's parcel-station code. */
  getkuaidima = call<string>('/api/pos/kuaidima')
  /** The amount preset on the pay-the-bill code, and whether the shop may preset one. */
  returnShopMoney = get<PayInfo, 'shop_id'>('/api/pos/returnShopMoney')
  /** Presets the amount of the pay-the-bill code. */
  payCodeSettingMoney = get<unknown, 'shop_id' | 'money'>('/api/pos/payCodeSettingMoney')

  // Referral network, trainers and connections

  /** The member's superior among promoters (1) or users (2). */
  mySuperior = get<Partial<ChainMember>, 'type'>('/api/dr/mySuperior')
  /** One page of the member's juniors. */
  myJuniorList = get<ChainMember[], 'page' | 'grade' | 'type' | 'sort' | 'uid'>('/api/dr/myJuniorList')

  /** All promoters (1) or users (2) whom the member has recruited. */
  myJuniorAllList(type: number) {
    return this.request<Recruit[]>({ url: '/api/dr/myJuniorAllList', data: { type } })
  }

  /** Complains about a superior or a junior. */
  complaint = get<unknown, 'lower' | 'content'>('/api/dr/complaint')
  /** Confirms the relation to a superior (1) or a junior (2). */
  confirmRelevance = get<unknown, 'other' | 'type'>('/api/dr/confirmRelevance')

  /** Changes the member's level, once the member has agreed to it. */
  changeUidLevel(level: Id = '') {
    return this.request({ url: '/api/dr/changeUidLevel', data: { level } })
  }

  /** Makes the member a promoter. */
  becomeMaster = call('/api/dr/becomeMaster')

  /** One page of commission records. */
  getCommissionList(page: number) {
    return this.request<CommissionRow[]>({ url: '/api/dr/commissionList', data: { page } })
  }

  /** The member's trainer. */
  teacherInfo = call<TrainerInfo>('/api/temporary/teacherInfo')

  /** Makes a member the trainer. */
  bindTeacher(teacher: Id) {
    return this.request({ url: '/api/temporary/bindTeacher', method: 'POST', data: { teacher } })
  }

  /** Asks for another trainer. */
  replaceTeacher(teacher: Id = '') {
    return this.request({ url: '/api/temporary/replaceTeacher', data: { teacher } })
  }

  /** Declares a relationship with another member. */
  writeMyConnection = get<unknown, 'uid' | 'type' | 'desc'>('/api/oneself/writeMyConnection')
  /** Accepts or refuses a declared relationship. */
  oneselfMyConOperation = get<unknown, 'id' | 'status'>('/api/oneself/myConOperation')
  /** One page of the relationships declared to the member. */
  oneselfMyConnectionList = get<PageData<Invitation>, 'page'>('/api/oneself/myConnectionList')
  /** One page of the member's relationships of a kind. */
  oneselfMyConnection = get<PageData<Declaration>, 'page' | 'type'>('/api/oneself/myConnection')

  // Cashier shifts and the member's printer

  /** The member's cashier shift. */
  cashierInfo = call<CashierInfo>('/api/pos/cashierInfo')

  /** Starts (1) or ends (2) the member's cashier shift. */
  clerkHandover(type: number) {
    return this.request({ url: '/api/pos/clerkHandover', data: { type } })
  }

  /** One page of shift hand-overs. */
  handoverLog(page: number) {
    return this.request<Partial<PageData<ShiftEntry>>>({ url: '/api/pos/handoverLog', data: { page } })
  }

  /** The member's cloud printer. */
  getShopPrint = call<CloudPrinter | null>('/api/pos/getShopPrint')
  /** Saves the member's cloud printer. */
  configureprinter = get<unknown, 'machine_code' | 'mKey'>('/api/pos/configureprinter')

  // Review applications

  /** One page of the member's own applications. */
  myExamineList = get<{ list: OwnOrder[] }, 'page' | 'status'>('/api/dr/myExamineList')
  /** One page of the profile changes that the shop's clerks ask for. */
  examineListShop = post<{ list: ClerkChangeRequest[] }, 'page'>('/api/examine/examineListShop')
  /** One application. */
  myExamineInfo = get<ReviewOrderDetail, 'id'>('/api/dr/myExamineInfo')
  /** Accepts (status 2) or refuses (1) a clerk's profile change. */
  examineClerk = post<unknown, 'id' | 'status'>('/api/examine/examineClerk')
  /** Ids of the member's applications that have waited long for a reviewer. */
  detectOrders = call<Id[]>('/api/dr/detectOrders')

  /** Withdraws an application. */
  cancelExamine(id: Id) {
    return this.request({ url: '/api/dr/cancelExamine', data: { id } })
  }

  /** Asks for another reviewer of applications; ids joined by commas. */
  updateChecker(examine_ids: Id) {
    return this.request({ url: '/api/dr/updateChecker', data: { examine_ids } })
  }

  // Payments and recharges

  /** Tops up the shop's delivery balance; answers with the link of a payment code. */
  dadaRecharge = get<{ order_info: { qrcode_link: string } }, 'money'>('/api/order/dadaRecharge')
  /** Pays an order. */
  pay = post('/api/payment/pay')
  /** Pays a campaign order. */
  payCampaignOrder = post('/api/order/payCampaignOrder')

  // Pickup points, sorting points and reservations

  /** The member's state as a pickup point. */
  pickupInfo = call<Partial<PickupSettings>>('/api/oneself/pickupInfo')

  /** Applies to become a pickup point. */
  pickupSettled = post<
    unknown,
    'service_type' | 'is_home_delivery' | 'minimum_amount' | 'delivery_range' | 'delivery_fee' | 'switch'
  >('/api/oneself/pickupSettled')

  /** The pickup points. */
  pickupList = get<PickupPoint[], 'key' | 'juli'>('/api/oneself/pickupList')
  /** The member's state as a sorting point. */
  sortingInfo = call<Partial<SortingSettings>>('/api/oneself/sortingInfo')

  /** Applies to become a sorting point. */
  sortingSettled = post<unknown, 'sorting_num' | 'delivery_time' | 'pickup_points' | 'switch'>(
    '/api/oneself/sortingSettled',
  )

  /** The reservation settings. */
  scheduledInfo = call<Partial<ReservationSettings> | null>('/api/pos/scheduledInfo')
  /** Saves the reservation settings. */
  scheduledSet = post('/api/pos/scheduledSet')

  // Shop activities and uploads

  /** The kinds of shop activity. */
  activeType = call<{ active_type: string }[]>('/api/active-type')
  /** Publishes a shop activity. */
  shopAddActive = post('/api/shopAddActive')
  /** Reads (api_type 1), saves (2) or deletes (3) one activity. */
  shopEditActive = post<ShopActivity>('/api/shopEditActive')
  /** One page of the shop's activities, by name. */
  shopActiveList = post<{ list: ShopActivityRow[]; total: number }, 'value' | 'page'>('/api/shop_active_list')
  /** Uploads a picture. */
  upload = upload
}

export const uCenterApi = new UCenter()
