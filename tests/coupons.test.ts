/*
 * Fills in the coupon forms as the owner and reads the result back from the backend, past the
 * page. Most tests go from typed text to the stored record, so they cover what the form cleans,
 * refuses or converts on the way. `stored` fetches a record on its own connection and shares the
 * sample shop with the page. It also counts as a request, which matters when a reply has been
 * arranged for the same operation.
 */
import type { CouponRecord, SetMeal } from '../src/common/api/records/coupon'
import { expect, type Phone, test } from './app'

/** Reads from the backend as the owner. */
async function stored<Data = CouponRecord>(phone: Phone, operation: string, body?: object) {
  // A body turns the call into a POST. Without one, `JSON.stringify(undefined)` gives `undefined`,
  // and `fetch` sends a GET with no body.
  const response = await fetch(`${phone.url}/api/pos/${operation}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'api-key': 'demo-10001', 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  })
  // The type is asserted and not checked, so a caller that expects something other than a coupon
  // must name it, as the set meal below does.
  return ((await response.json()) as { data: Data }).data
}

/** The id of the first thing that is created in a fresh sample shop. */
const NEW_ID = 900001

test('an owner issues a goods coupon, confirms its fee, and reads it again in a locked form', async ({
  phone,
}) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/businessCircle/index/index')
  await top.getByRole('radio', { name: '商品券' }).click()
  await top.getByLabel('优惠折扣').fill('7.5')
  await phone.press('选择商品')
  await top.getByRole('radio', { name: '招牌砂锅粥' }).click()
  await page.getByRole('button', { name: '大锅' }).click()
  await phone.press('确认商品')
  // Two buttons named 确认商品 follow each other: the first confirms the size, the second the dish.
  // The total has to disappear first, or the second press could hit the wrong one.
  await expect(page.getByText('总计')).toBeHidden()
  await phone.press('确认商品')
  await top.getByText('更多券设置').click()
  await top.getByLabel('是否加入团购').click()
  await phone.press('确认创建')
  await expect(page.getByText('该券服务费0.10元')).toBeVisible()
  await phone.press('确认')
  await expect(page.getByText('创建成功，等待审核')).toBeVisible()
  // The chosen dish and size arrive as `goodsid` 101 and `product_ids` '10103', and the discount
  // stays the text that was typed.
  expect(await stored(phone, `sureShopGoods?goodsjuanid=${NEW_ID}`)).toMatchObject({
    controltype: 2,
    controlcontent: '7.5',
    goodsid: 101,
    product_ids: '10103',
    group_purchase: 1,
  })

  await phone.open(`/package/activity/businessCircle/index/index?id=${NEW_ID}&type=0`)
  // The value is awaited first, because a page that is still empty has no enabled fields either
  // and would pass the next check.
  await expect(top.getByLabel('优惠折扣')).toHaveValue('7.5')
  await expect(top.locator(':is(section, footer) :is(input, textarea, button):enabled')).toHaveCount(0)
})

test('a group-buy coupon is saved with the set meal composed for it', async ({ phone }) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/groupPurchaseCoupon/index/index')
  const inputs = {
    套餐名称: '早茶',
    团购原价: '40',
    团购券价: '29.9',
    优惠券库存数量: '50',
    优惠期内每人累计限购: '2',
  }
  // The keys are the labels of the fields, so another field needs just one more entry above.
  for (const [label, text] of Object.entries(inputs)) await top.getByLabel(label).fill(text)
  await phone.press('套餐内容')
  await phone.press('去菜品库选择')
  await top.getByRole('tab', { name: '广式点心' }).click()
  await phone.press('添加虾饺皇')
  await expect(top.getByText('店内原价')).toContainText('￥18.8')
  await phone.press('查看已选菜品')
  await phone.press('添加虾饺皇')
  // The original price counts portions at 18.8: two make 37.6, three 56.4, and taking one away
  // leads back to 37.6.
  await expect(top.getByText('店内原价')).toContainText('￥37.6')
  await phone.press('编辑')
  await top.getByLabel('数量').fill('1')
  await phone.press('添加虾饺皇')
  await expect(top.getByText('店内原价')).toContainText('￥56.4')
  await phone.press('减少虾饺皇')
  await expect(top.getByText('店内原价')).toContainText('￥37.6')
  await phone.press('确定套餐')
  // The meal is not accepted until the number of choices is confirmed. After that the group reads
  // 1选1 and the same button works.
  await expect(page.getByText('请先确定可选数量')).toBeVisible()
  await phone.press('确定')
  await expect(top.getByText('1选1')).toBeVisible()
  await phone.press('确定套餐')
  await phone.press('提交审核')
  await expect(page.getByText('创建成功，等待审核')).toBeVisible()
  expect(await stored(phone, `groupCoupon?id=${NEW_ID}`)).toMatchObject({
    name: '早茶',
    controlcontent: '29.9',
  })
  // Passing a body makes this a POST. The stored sum is that of the two portions, with two
  // decimals.
  expect(await stored<SetMeal>(phone, 'choicedDishesList', { id: NEW_ID })).toMatchObject({
    dishesallprice: '37.60',
  })
})

test('a discount of 0.5 can be typed slowly, and a price above the face value is refused', async ({
  phone,
}) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/voucher/index/index?id=710&type=1')
  const cost = top.getByPlaceholder('输入售价或折扣')
  // A price that is too high is refused and the field emptied, so that it cannot be saved by
  // mistake.
  await cost.fill('60')
  await expect(page.getByText('售价必须小于原价')).toBeVisible()
  await expect(cost).toHaveValue('')
  await phone.press('券包售价')
  await page.getByText('按折扣填写').click()
  await phone.press('确定')
  // The pause of 300 ms after each key gives the page time to react to '0' and '0.'. Neither is a
  // valid discount yet, but the form must not reject or rewrite them.
  await top.getByLabel('折扣').pressSequentially('0.5', { delay: 300 })
  await phone.press('确认创建')
  await expect(page.getByText('修改成功')).toBeVisible()
  expect(await stored(phone, 'shopJuanOperation?id=710')).toMatchObject({ type: 2, cost: '0.5', yxtime: 30 })
})

test('pasted prices lose their commas and units, so that the limit of the threshold holds', async ({
  phone,
}) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/groupPurchaseCoupon/index/index')
  await top.getByLabel('团购原价').fill('1,280.5 元')
  await expect(top.getByLabel('团购原价')).toHaveValue('1280.5')
  await phone.open('/package/activity/customers/index/index')
  await top.getByLabel('售价').fill('9元')
  // Cut off at the comma, '1,500' would become 1 and pass the limit of 999. The message proves
  // that it was read as 1500.
  await top.getByLabel('使用门槛').fill('1,500')
  await phone.press('提交审核')
  await expect(page.getByText('使用门槛上限999')).toBeVisible()
})

test('a promoters’ coupon that becomes one for new customers offers the issue channels it lacks', async ({
  phone,
}) => {
  const { top } = phone
  const record = await stored(phone, 'sureShopGoods?goodsjuanid=701')
  const data = { ...record, identity: 1, isuse_method: '', group_purchase: 0, is_top: 0 }
  // This must follow the call of `stored`, which reads the same operation and would use up the
  // arranged reply. The form then loads a promoters' coupon with no issue channel.
  await phone.control('next', { operation: 'GET /api/pos/sureShopGoods', code: 200, data })
  await phone.signIn('owner', '/package/activity/businessCircle/index/index?id=701&type=1')
  const channels = top.getByRole('heading', { name: '发放方式' })
  await top.getByText('更多券设置').click()
  await expect(channels).toBeHidden()
  await top.getByLabel('本店下级达人可领取(达人券)').click()
  await top.getByLabel('新客专享').click()
  // The click waits for the heading, which was hidden until the coupon changed its audience.
  await channels.click()
  await top.getByText('手动发放').click()
  await top.getByText('扫码自动发').click()
  await top.locator('footer button').click()
  // The two channels that were picked are sent as one text, joined by a comma.
  await expect.poll(() => phone.lastSent('/api/pos/sureShopGoods')).toMatchObject({ isuse_method: '1,6' })
})
