/*
 * Plays the applications of a shop, of riders and of a bank registration from form to decision, at
 * times with a lost answer, a failed read or a change made elsewhere. formOn gives the tests their
 * controls by the texts on the page, and phone.control plays the other side: it approves, refuses,
 * or alters records. The results are read from the page, from the requests sent and, through
 * demo.world, from the server's own records. Pictures and applications get their numbers in the
 * order of sending, so the order of the uploads matters to the expected values.
 */
import type { Route } from '@playwright/test'
import { registrations } from '../demo/domains/onboarding/registrations'
import { ordersOf } from '../demo/domains/orders/store'
import { expect, type Phone, test } from './app'
import { fingerOn } from './finger'
import { BOARD } from './orders'

const MERCHANT = '/package/shop_netsign/shop_netsign'
const REGISTRATION = '/package2/shop/applyNetSign/applyNetSign'
const STATUS = '/api/pos/ums/register'
const REGISTER = '/api/pos/ums/new-register'
const CAMPAIGNS = '/package/activity/index/index'

/** The controls of the forms, by what the user reads. */
function formOn(phone: Phone) {
  const { page } = phone
  const tap = (name: string) => phone.pageButton(name).click()
  // The exact name is needed: 开户行 is also a part of 法人开户行账号, and two matches would stop the test.
  const field = (name: string) => phone.top.getByRole('textbox', { name, exact: true })
  return {
    tap,
    field,
    // Fills the fields one after another in the order in which the object lists them. A label that
    // is not on the page fails the test.
    async fill(texts: Record<string, string>) {
      for (const [name, text] of Object.entries(texts)) await field(name).fill(text)
    },
    // Resolves only when the picture is shown under its caption, so uploads called in turn do not
    // overlap and their numbers are predictable.
    async upload(caption: string, { isCropped = false } = {}) {
      // Listens before the taps that open the chooser, since the event is not repeated for a late
      // listener.
      const chooser = page.waitForEvent('filechooser')
      await tap(caption)
      await page.getByText('从相册选择').click()
      await (await chooser).setFiles('public/icons/icon-192.png')
      // A picture that is to be cropped needs one more 确定 before it counts as uploaded.
      if (isCropped) await page.getByRole('button', { name: '确定' }).click()
      await expect(phone.top.getByAltText(caption)).toBeVisible()
    },
    // Confirms whatever the wheels stand on. The text in first is awaited beforehand, so that 确定
    // does not come before the options have loaded.
    async pick(label: string, first: string) {
      await tap(label)
      await expect(page.locator('.van-picker')).toContainText(first)
      await tap('确定')
      // The closing wheels must be gone, or the next pick could find the old ones.
      await expect(page.locator('.van-picker')).toBeHidden()
    },
    // The typed text only brings up the options; the value is taken from the one that is tapped.
    async suggest(name: string, text: string, option: string) {
      await field(name).fill(text)
      await phone.top.getByRole('option', { name: option }).click()
    },
    // Searches for 柳巷 and takes the first place found, within the dialog so that no other list is
    // hit.
    async locate(label: string) {
      await tap(label)
      await page.getByPlaceholder('输入地址或地点').fill('柳巷')
      await tap('搜索')
      await page.getByRole('dialog', { name: '选择位置' }).getByRole('listitem').first().click()
    },
  }
}

test('a newcomer applies, is refused, corrects the application, is approved and takes a first order', async ({
  phone,
  demo,
}) => {
  // These functions hold on to phone and page themselves, so they can be taken out of the object
  // and called alone.
  const { tap, fill, upload, locate } = formOn(phone)
  await phone.signIn('newcomer', MERCHANT)
  await fill({ 店铺名称: '悠悠面馆', 法人姓名: '吴悠', 法人手机号: '15500000010' })
  await upload('点击上传头像', { isCropped: true })
  await upload('上传身份证姓名面照片')
  await upload('上传身份证国徽面照片')
  await locate('商家地址')
  await tap('商铺品类(可多填)')
  await phone.top.getByRole('option', { name: '面馆' }).click()
  await tap('确 定')
  // The application arrives, but its answer is lost. The second try must not file another one.
  await phone.control('next', { operation: '/api/oneself/saveShop', lost: true })
  await tap('确认提交资料')
  await expect(phone.page.getByText('无网络')).toBeVisible()
  // The read after the save fails: the page must offer a retry, not the form a second time.
  const read = 'GET /api/oneself/shop'
  // The two settings are used up in turn: the first read of the shop is merely slow, and the one
  // after it, which follows the save, fails.
  await phone.control('next', { operation: read, delay: 1 })
  await phone.control('next', { operation: read, status: 502 })
  await phone.pause()
  await tap('确认提交资料')
  await tap('点击刷新')
  await expect(phone.top).toContainText('商户入驻资料已提交(审核中)')

  await phone.control('review', { member: 'newcomer', refuse: '国徽面不清晰' })
  await phone.open(MERCHANT)
  await expect(phone.top).toContainText('国徽面不清晰')
  await tap('重新填写资料')
  await tap('删除上传身份证国徽面照片')
  await upload('上传身份证国徽面照片')
  await tap('确认提交资料')
  // The first request has no id, as no application was known. The later two carry 306, so they
  // change that one and file no other. In the last, 7006 has replaced the picture 7005 and the
  // face side 7004 is kept.
  await expect
    .poll(() => phone.sent('/api/oneself/saveShop'))
    .toMatchObject([
      { id: '', adcode: '420100', shoptype: '10102', pic_list: { '0001': [7004], '0011': [7005] } },
      { id: 306 },
      { id: 306, shopname: '悠悠面馆', shoptype: '10102', pic_list: { '0001': [7004], '0011': [7006] } },
    ])

  // Without a reason for refusal the call approves the application.
  await phone.control('review', { member: 'newcomer' })
  await phone.open('/pages/ucenter/index/index')
  await expect(phone.top).toContainText('店铺编号:1007')
  await phone.top.getByText('订单', { exact: true }).last().click()
  await phone.expectPage(BOARD)

  // Without a push, so that the order can only come through the new shop's channel.
  await expect(phone.top.getByRole('tab', { name: /^新订单/ })).toBeVisible()
  await phone.control('order', { shop: 1007, kind: 'dinein', count: 1 })
  await phone.top.getByRole('button', { name: '确认接单' }).click()
  await phone.page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  // The record itself must be marked as accepted, not just the card on the screen.
  await expect.poll(() => ordersOf(demo.world, 1007)).toMatchObject([{ is_make: 1 }])
})

/** The address of the nth picture that the test has uploaded. */
const uploaded = (nth: number) => expect.stringMatching(`/uploads/new/${nth}\\.`)

test('a rider applies, is refused, and sends the record back with a new picture', async ({ phone }) => {
  const { tap, fill, upload } = formOn(phone)
  await phone.signIn('newcomer', '/package2/qs_netsign/qs_netsign')
  await fill({ 骑手名称: '吴悠', 联系电话: '15500000010' })
  // The order fixes the numbers: the two sides of the identity card are pictures 1 and 2, the
  // health card is 3, and its replacement below becomes 4.
  for (const caption of ['上传身份证姓名面照片', '上传身份证国徽面照片', '上传健康证照片'])
    await upload(caption)
  await tap('确认提交资料')
  await expect(phone.top).toContainText('骑手入驻资料已提交(审核中)')

  await phone.control('review', { member: 'newcomer', refuse: '健康证已过期' })
  await phone.page.reload()
  await tap('重新填写资料')
  await tap('删除上传健康证照片')
  await upload('上传健康证照片')
  await tap('确认提交资料')
  await expect(phone.top).toContainText('骑手入驻资料已提交(审核中)')
  const rider = { name: '吴悠', phone: '15500000010', card_facade: uploaded(1), card_obverse: uploaded(2) }
  // The second request sends back the refused record with its status and note, which the first
  // could not have. Both pictures of the identity card are the old ones.
  expect(await phone.sent('/api/pos/registeredRider')).toEqual([
    { ...rider, health_card: uploaded(3) },
    { ...rider, health_card: uploaded(4), status: 2, admin_note: '健康证已过期' },
  ])
})

test('the recruitment form sends a rider’s application only once', async ({ phone }) => {
  const { tap, field, fill, upload } = formOn(phone)
  await phone.signIn('newcomer', '/package/open/rider/index')
  await fill({ 意向工作区域: '青石区', 手机号: '15500000010', 姓名: '吴悠', 身份证号: '42010019900101000X' })
  // Each tap adds one more field for an ID. The two are sent as one text joined by a comma,
  // 10001,10002.
  await tap('添加')
  await tap('添加')
  await field('关联方ID（选填）').first().fill('10001')
  await field('关联方ID（选填）').last().fill('10002')
  for (const caption of ['上传身份证正面', '上传身份证反面', '上传自拍照', '上传健康证'])
    await upload(caption)
  await tap('立即报名')
  await expect(phone.page.getByText('配送员申请提交成功')).toBeVisible()
  // The button stays disabled after the success, which is what prevents a second application.
  await expect(phone.pageButton('立即报名')).toBeDisabled()
  expect(await phone.sent('/api/oneself/saveApply')).toEqual([
    {
      address: '青石区',
      phone: '15500000010',
      uids: '10001,10002',
      username: '吴悠',
      uid_idcard: '42010019900101000X',
      idpositive_url: uploaded(1),
      idnegative_url: uploaded(2),
      selfie_url: uploaded(3),
      healthy_url: uploaded(4),
    },
  ])
})

test('an owner registers with the bank from a draft, is approved, signs, and may sell coupons', async ({
  phone,
}) => {
  const { tap, field, fill, upload, pick, suggest } = formOn(phone)
  // Shuts T+1 for this shop, so that the coupon is refused at first and the same tap at the end
  // shows the change.
  await phone.control('change', { shop: 1002, set: { t1_pay: 0 } })
  await phone.signIn('owner3', CAMPAIGNS)
  await phone.top.getByText('团购代金券').click()
  await expect(phone.page.getByText('开通T+1支付后该券才可用')).toBeVisible()

  await phone.open('/package/shop/NetSign/NetSign')
  await tap('提交资料')
  await fill({
    店铺名称: '老林面馆',
    法人手机号: '15500000002',
    法人姓名: '林国栋',
    法人身份证号: '420100197001010000',
    法人证件开始日期: '2020-01-01',
    法人证件截止日期: '2040-01-01',
    营业执照编号: 'L1',
    开户法人姓名: '林国栋',
    法人开户行账号: '6222',
  })
  await upload('上传身份证姓名面照片')
  await upload('上传身份证国徽面照片')
  await suggest('行业类别编码', '就餐场所', '就餐场所和餐馆')
  await pick('银行列表', '中国工商银行')
  // The doubled backslashes stand for single ones in the label on the page.
  await pick('开户行省\\市\\区', '江城市')
  // The branch is filled in after the bank, because choosing another bank empties it.
  await suggest('开户行', '临江', '中国工商银行江城临江支行')
  await tap('保存')
  await expect(phone.page.getByText('保存成功')).toBeVisible()

  // The reload drops what the page holds in memory, so the branch can only come back from the
  // saved draft.
  await phone.page.reload()
  await expect(field('开户行')).toHaveValue('中国工商银行江城临江支行')
  await tap('提交审核')
  await expect(phone.top).toContainText('审核员审核中')
  // is_save is 0 for this first registration; a change to an existing one sends 1, as a later test
  // expects.
  expect(await phone.sent(REGISTER)).toMatchObject([
    {
      info: {
        is_save: 0,
        mccCode: '5812',
        bank_no: '102521000011',
        pic_list: { '0001': [7004], '0011': [7005] },
      },
    },
  ])
  // Once sent, the draft must be gone from the phone, or it could return over the registered data.
  expect(await phone.page.evaluate(() => localStorage.getItem('applyNetSignInfo'))).toBeNull()

  await phone.control('review', { member: 'owner3' })
  await phone.open('/package/shop/NetSign/NetSign')
  // Signing opens a second window, so the wait for it begins before the tap.
  const signing = phone.page.waitForEvent('popup')
  await phone.top.getByRole('button', { name: '网上签约' }).last().click()
  await (await signing).getByRole('button', { name: '同意并签约' }).click()
  // Called without set, this serves to read the shop. It is polled because the signing takes
  // effect after the tap.
  await expect.poll(() => phone.control('change', { shop: 1002 })).toMatchObject({ t1_pay: 1 })

  await phone.open(CAMPAIGNS)
  await phone.top.getByText('团购代金券').click()
  await phone.expectPage('package/activity/voucher/index/index')
})

test('a clerk sees nothing of the registration, and another bank empties the branch', async ({ phone }) => {
  const { tap, field } = formOn(phone)
  await phone.signIn('owner', REGISTRATION)
  await expect(field('开户行')).toHaveValue('中国工商银行江城青石支行')
  await tap('银行列表')
  await phone.top.getByText('中国农业银行').click()
  await tap('确定')
  await expect(field('开户行')).toHaveValue('')
  await tap('提交修改审核')
  // With the branch emptied its number is gone too, so the form has to stop here and ask for it.
  await expect(phone.page.getByText('请输入开户行行号')).toBeVisible()

  await phone.control('change', { member: 'owner', set: { is_clerk: 1 } })
  await phone.page.reload()
  await expect(phone.top).toContainText('需由店主本人办理')
  // The one read is from the owner's own visit. The reload as a clerk must not add a second, as
  // hiding the data on the page alone would not be enough.
  expect(await phone.sent(STATUS)).toHaveLength(1)
})

test('a registration that is opened and changed while it is read again stays as it is', async ({ phone }) => {
  const { tap, field } = formOn(phone)
  await phone.signIn('owner', REGISTRATION)
  await expect(field('法人姓名')).toHaveValue('周敏')
  let answer = () => {}
  // A promise runs its function at once, so answer is already the real resolve when this line is
  // done. Calling it later lets the held response go.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve))
  const answerLater = async (route: Route) => {
    await isAnswered
    // The change has been approved meanwhile, which the button tells.
    await route.fulfill({ json: { code: 200, data: { register: { examine_status: 2 } } } })
  }
  // The hold on the status is set up only when the change is sent, so the read that opened the
  // page went through. It is in place before the request continues, and the read that follows
  // cannot slip past it.
  await phone.page.route(`**${REGISTER}`, async (route) => {
    await phone.page.route(`**${STATUS}`, answerLater)
    await route.continue()
  })
  await tap('提交修改审核')
  await tap('查看资料')
  await field('法人姓名').fill('周小敏')
  // The name was typed while the second read was still held. When that arrives, the button must
  // change and the typed name must stay.
  await expect(phone.pageButton('提交审核')).toBeVisible()
  answer()
  await expect(phone.pageButton('提交修改审核')).toBeVisible()
  await expect(field('法人姓名')).toHaveValue('周小敏')
})

test('a registration reaches only its own shop, with the account that another phone has registered since', async ({
  phone,
  demo,
}) => {
  const { tap, field, fill } = formOn(phone)
  // Switches the member's shop on the server, as another phone would, without telling the open
  // page.
  const choose = (shopid: number) => phone.control('change', { member: 'owner', set: { shopid } })
  await phone.signIn('owner', REGISTRATION)
  await fill({ 法人姓名: '周小敏' })
  // Written straight into the demo's record. The form was opened before and still has the former
  // account number, while its only change is the name.
  registrations(demo.world)[0]!.info.bank_acct_no = '6333'
  await choose(1002)
  const note = phone.page.getByText('当前店铺：')
  await tap('提交修改审核')
  // The current shop is now 1002 but the form belongs to 1001, so the tap may only bring this
  // note.
  await expect(note).toBeVisible()
  await expect(note).toBeHidden()
  // After a pull that fails, the form is still the former shop's.
  await phone.control('next', { operation: STATUS, msg: '系统繁忙' })
  // Dragging down counts as a pull only from the top of the list, so it is scrolled there first.
  await phone.top.locator('.scroll-area').evaluate((area) => area.scrollTo(0, 0))
  await (await fingerOn(phone)).dragDown()
  await phone.press('确定')
  await expect(phone.page.getByText('系统繁忙')).toBeVisible()
  await tap('提交修改审核')
  await expect(note).toBeVisible()
  await choose(1001)
  await phone.pause()
  // Back in the right shop, this tap brings the news that the record has changed since, and only
  // the next one sends.
  await tap('提交修改审核')
  await phone.expectNews()
  await tap('提交修改审核')
  // One request in total, so the taps under the other shop sent nothing. It joins the name typed
  // here with the account 6333 from the other phone.
  await expect
    .poll(() => phone.sent(REGISTER))
    .toMatchObject([{ info: { legal_name: '周小敏', bank_acct_no: '6333', is_save: 1 } }])

  // A draft keeps the account number that was put back after a lost answer, and only what was changed.
  const account = field('法人开户行账号')
  await tap('查看资料')
  await account.fill('6444')
  await phone.control('next', { operation: REGISTER, lost: true })
  await tap('提交审核')
  await expect(phone.page.getByText('无网络')).toBeVisible()
  // 6333 is what the form had read, so it looks unchanged. It must go into the draft all the same,
  // because the lost request may have stored 6444.
  await account.fill('6333')
  await phone.pause()
  await tap('保存')
  await expect(phone.page.getByText('保存成功')).toBeVisible()
  // Changed on the server after the draft was saved. If the draft held the whole form, it would
  // cover this with the old number; holding only changed fields, it lets 15500000099 through and
  // still restores 6333.
  registrations(demo.world)[0]!.info.legal_mobile = '15500000099'
  await phone.page.reload()
  await tap('查看资料')
  await expect(account).toHaveValue('6333')
  await expect(field('法人手机号')).toHaveValue('15500000099')
})

test('确定 on region wheels that failed to load fills them, and takes no region unseen', async ({
  phone,
  page,
}) => {
  const { tap } = formOn(phone)
  const wheels = page.locator('.van-picker')
  await phone.signIn('owner3', '/package2/add_Netsign/add_Netsign')
  // The two region fields of the form each read the provinces as it opens.
  await expect.poll(() => phone.sent('/api/pos/ums/address')).toHaveLength(2)
  // Both reads from the opening are done by now, so this refusal falls to the read that opening
  // the wheels sets off.
  await phone.control('next', { operation: '/api/pos/ums/address', code: 400, msg: '地区服务繁忙' })
  await tap('店铺营业省/市/区')
  await expect(page.getByText('地区服务繁忙')).toBeVisible()
  // The wheels are empty, so this 确定 may only load them. The region appears in them but not yet in
  // the field; the second 确定 takes it, now that it has been seen.
  await tap('确定')
  await expect(wheels).toContainText('江城市')
  await expect(phone.pageButton('店铺营业省/市/区')).not.toContainText('江城市')
  await phone.pause()
  await tap('确定')
  await expect(phone.pageButton('店铺营业省/市/区')).toContainText('江城市')
})
