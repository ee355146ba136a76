/*
 * Manages the dishes of a shop: creating, editing, sorting, taking off sale and setting up stages,
 * with one dish followed up to its paid order. The tests act on the page and read the demo's
 * catalogue directly. The objects from `catalogueOf` and `ordersOf` are live: the backend changes
 * them in place, so they show later saves, and writing to them stands for another phone or a
 * guest. A test that compares with an earlier state must copy it first.
 */
import type { SiteGroup } from '@/common/api/records/stage'
import { allGoodsOf, catalogueOf } from '../demo/domains/goods/catalogue'
import { ordersOf } from '../demo/domains/orders/store'
import { expect, type Phone, test } from './app'
import { BOARD, openTab, takePhoto } from './orders'

const LIST = 'package/shop/goods/index/index'
const EDITOR = 'package/shop/goods/detail/index'
const STAGES = 'package/shop/goods/openGroup/index'

/** Taps a button of the top page, or of a dialog above it. */
const tap = ({ page, top }: Phone, name: string) =>
  top.or(page.locator('.dialog-shade')).getByRole('button', { name, exact: true }).last().tap()

test('a new dish in a new category is ordered at the counter, paid by code and completed', async ({
  phone,
  page,
  demo,
}) => {
  const { top } = phone
  await phone.signIn('owner', '/package/shop/catalog/index/index')
  await tap(phone, '添加分类')
  // The names contain & and #, which have a meaning of their own in addresses. They must come
  // through unharmed wherever a page hands them on.
  await page.getByPlaceholder('输入分类名称').fill('粥&汤')
  await tap(phone, '确定')
  await top.getByText('粥&汤').tap()
  await tap(phone, '添加商品')

  await top.getByPlaceholder('输入商品名称').fill('南瓜粥#1')
  await top.getByPlaceholder('输入商品价格').fill('12.5')
  await top.getByText('点击图片可进行更改').tap()
  await page.getByRole('menuitem', { name: '禾畔铺在线图库' }).tap()
  await top.getByAltText('图片1', { exact: true }).tap()
  await tap(phone, '确认')
  await tap(phone, '详情图')
  await takePhoto(page, () => page.getByRole('menuitem', { name: '拍照' }).tap())
  await expect(top.getByAltText('详情图1')).toBeVisible()

  await tap(phone, '自定义规格（用户必选）')
  await tap(phone, '选择类型')
  await top.getByRole('button', { name: /^杯型/ }).tap()
  const cups = top.getByRole('group', { name: '杯型' })
  // The first two cups keep their names and get prices; the last row is a new cup with a name of
  // its own.
  await cups.getByLabel('价格').nth(0).fill('12.5')
  await cups.getByLabel('价格').nth(1).fill('15')
  await cups.getByLabel('名称').last().fill('桶装')
  await cups.getByLabel('价格').last().fill('30')
  await tap(phone, '确认')
  await top.getByRole('checkbox', { name: '堂食' }).tap()
  await expect(top.getByText('金桂苑自提点')).toBeVisible()
  await tap(phone, '保存商品')

  await phone.expectPage(LIST)
  await expect(top.getByRole('listitem')).toContainText([/南瓜粥#1.*待提交审核.*￥12.50/])
  // A new category is added at the end, so the last one is the one just created.
  const { name, goods } = catalogueOf(demo.world, 1001).at(-1)!
  expect(name).toBe('粥&汤')
  // Prices are stored with two decimals, '12.5' as '12.50'. Ticking 堂食 shows up in `sell_type` as
  // the second part of '4,1'.
  expect(goods).toMatchObject([
    {
      img: '/uploads/goods/pumpkin-1.svg',
      img_desc: [{ img: expect.stringContaining('/uploads/new/') }],
      sell_type: '4,1',
      site_id: 1,
      product_attr: [
        { child: [{ price: '12.50' }, { price: '15.00' }, { attrname: '桶装', price: '30.00' }] },
      ],
    },
  ])

  await phone.open(`/${BOARD}`)
  await top.getByText('代客点餐').tap()
  await top.getByRole('tab', { name: '粥&汤' }).tap()
  await tap(phone, '选规格')
  await top.getByRole('button', { name: /^桶装/ }).tap()
  await tap(phone, '添至购物车')
  await tap(phone, '关闭')
  await tap(phone, '立即下单')
  await top.getByLabel('用餐人数').fill('2')
  await top.getByLabel('餐桌号').fill('C8')
  await tap(phone, '立即下单')
  await tap(phone, '确定')
  await phone.expectPage('package2/order/detail/index')
  await tap(phone, '返回')

  await phone.expectPage(BOARD)
  await openTab(phone, '新订单')
  await top.locator('.order-card', { hasText: '桌号：C8' }).locator('header').tap()
  await phone.expectPage('package2/order/detail/index')
  await expect(top).toContainText('南瓜粥#1(桶装)')
  await tap(phone, '确认接单')
  // The page has buttons of the same name: wait for the dialog's.
  await expect(page.locator('.dialog-shade')).toBeVisible()
  await tap(phone, '确定')
  await tap(phone, '禾畔铺收款码')
  await expect(top).toContainText('收款金额：￥30.00')
  const order = ordersOf(demo.world).find(({ buycode }) => buycode === 'C8')!
  // The payment comes from outside the page, after the code is shown, as if the guest had scanned
  // it. The page has to notice it by itself.
  await phone.control('pay', { order: order.id })
  await expect(page.getByText('订单支付成功')).toBeVisible()
  await tap(phone, '确定')
  for (const step of ['商家出餐', '确认完成']) {
    await tap(phone, step)
    await tap(phone, '确定')
  }
  // `order` is the demo's own object, so polling it shows the last step as soon as it is stored.
  // The 30.00 is one portion of 桶装.
  await expect.poll(() => order).toMatchObject({ status: 3, paystatus: 1, allcost: '30.00' })
})

test('the picture preview counts from the picture that was tapped', async ({ phone, page }) => {
  await phone.signIn('owner', `/${EDITOR}?has_goods=1&id=101`)
  await phone.top.locator('img').nth(1).tap()
  // The second picture was tapped, index 1, so the preview must start with '2 /'.
  await expect(page.getByRole('dialog')).toContainText(/^2 \//)
})

test('a row that is moved in a long list stays in view', async ({ phone, demo }) => {
  await phone.control('goods', { count: 60 })
  await phone.signIn('owner', `/${LIST}?typeId=${catalogueOf(demo.world, 1001).at(-1)!.id}`)
  const rows = phone.top.getByRole('listitem')
  // The brackets belong to the pattern: a bare 2 would also match 12 or 20.
  const row = (number: number) => rows.filter({ hasText: `（${number}号）` })
  await row(2).getByRole('button', { name: '排序' }).tap()
  // Rows are loaded while scrolling, so each try goes to the last row and counts again until all
  // 60 are there.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded()
    expect(await rows.count()).toBe(60)
  }).toPass({ intervals: [100] })
  await row(30).getByRole('button', { name: '插入此行' }).tap()
  // Row 2 now has the thirtieth place, index 29. It must also be visible there, or the user would
  // lose sight of it in the long list.
  await expect(rows.nth(29)).toContainText('（2号）')
  await expect(row(2)).toBeInViewport({ ratio: 0.9 })
})

test('dishes are saved untouched, edited, sorted, taken off sale and deleted', async ({ phone, demo }) => {
  const { top } = phone
  const { goods } = catalogueOf(demo.world, 1001)[0]!
  // `goods` changes with each save, so the comparison needs a deep copy from before.
  const before = structuredClone(goods)
  const row = (name: string) => top.getByRole('listitem').filter({ hasText: name })
  await phone.signIn('owner', `/${LIST}?typeId=1&typeName=招牌砂锅粥`)

  // One with options and all media; then one with a limit and a price longer than the field allows.
  await row('招牌砂锅粥').getByText('招牌砂锅粥').tap()
  await tap(phone, '保存商品')
  await row('膏蟹').getByText('膏蟹').tap()
  await top.getByLabel('商品库存').fill('7')
  await tap(phone, '保存商品')
  await expect(row('膏蟹')).toContainText('数量：7')
  // `with` returns a copy in which one element is replaced. Both dishes were saved, yet the new
  // stock of the third is the one permitted difference; a field lost or reformatted by the form
  // would show here.
  expect(goods).toEqual(before.with(2, { ...before[2]!, count: 7 }))

  // Guests buy while the form is open.
  await row('膏蟹').getByText('膏蟹').tap()
  // The form must have loaded the 7 before the stock drops to 4, or it would simply read the new
  // number.
  await expect(top.getByLabel('商品库存')).toHaveValue('7')
  goods[2]!.count = 4
  await top.getByLabel('打包费').fill('1')
  await tap(phone, '保存商品')
  // The stock field was not touched, so saving the packing fee must not write the old 7 over the
  // 4.
  await expect(row('膏蟹')).toContainText('数量：4')

  // Sorting takes two taps: one picks the row, the other names the place it moves to.
  await row('招牌砂锅粥').getByRole('button', { name: '排序' }).tap()
  await row('膏蟹').getByRole('button', { name: '插入此行' }).tap()
  await row('鲜虾').getByRole('button', { name: '删除' }).tap()
  await tap(phone, '确定')
  await expect(row('鲜虾')).toHaveCount(0)
  await tap(phone, '编辑')
  await row('香菇').getByRole('checkbox').tap()
  await tap(phone, '下架')
  await tap(phone, '是')

  await expect(top.getByRole('listitem')).toContainText(['膏蟹', '招牌砂锅粥', /已下架.*香菇/])
  // The ids show the new order and the deletion, and '1' marks the dish that is off sale.
  expect(goods.map(({ id, is_live }) => [id, is_live])).toEqual([
    [103, '0'],
    [101, '0'],
    [104, '1'],
  ])

  // Another phone has put it on sale again since.
  goods[2]!.is_live = '0'
  // The page has not been told about the change and still shows the dish as off sale. The request
  // must go out all the same and not be dropped as needless.
  await tap(phone, '编辑')
  await row('香菇').getByRole('checkbox').tap()
  await tap(phone, '下架')
  await tap(phone, '是')
  await expect.poll(() => goods[2]!.is_live).toBe('1')
})

test('a dish gets a new stage set-up, and follows its changes before it is saved', async ({
  phone,
  demo,
}) => {
  const { top } = phone
  await phone.signIn('owner', `/${EDITOR}?has_goods=1&id=601`)
  await tap(phone, '切换站点分组')
  await tap(phone, '创建社区团分组')
  await tap(phone, '请选择驿站')
  await top.getByText('北站新村驿站').tap()
  await tap(phone, '确认添加')
  await top.getByRole('checkbox', { name: '周三' }).tap()
  await top.getByText('点击选择截团时间').tap()
  // The time is accepted as the picker offers it, which is the 17:00 in the saved dish.
  await tap(phone, '确定')
  await top.getByLabel('送达天数').fill('2')
  await tap(phone, '确认修改')
  await phone.expectPage(STAGES)
  const created = top.getByRole('article').filter({ hasText: '北站新村驿站' })
  await created.getByText('开团编号').tap()
  await tap(phone, '确认')

  // The group is edited after the dish has chosen it, but before the dish is saved. The form must
  // show the new setting on return and save that one, not its earlier copy.
  await tap(phone, '切换站点分组')
  await created.getByRole('button', { name: '编辑' }).tap()
  await top.getByRole('radio', { name: '分拣点' }).tap()
  await tap(phone, '确认修改')
  await phone.expectPage(STAGES)
  await tap(phone, '返回')
  await expect(top.getByRole('radio', { name: '分拣点' })).toBeChecked()
  await tap(phone, '保存商品')

  const dish = allGoodsOf(demo.world, 1001).find(({ id }) => id === 601)!
  await expect.poll(() => dish.site_id).not.toBe(1)
  // `site_content` is stored as JSON text and has to be parsed. The ticked Wednesday appears as
  // '3', and the later choice of 分拣点 as `address_type` 2.
  expect(JSON.parse(dish.site_content) as SiteGroup[]).toMatchObject([
    {
      type_value: '2007',
      address_type: 2,
      value: [{ time_value: '3', time_value_two: '17:00', service_type_value: '2' }],
    },
  ])
})

test('a category that is renamed keeps the place to which another phone has moved it', async ({
  phone,
  demo,
}) => {
  const categories = catalogueOf(demo.world, 1001)
  await phone.signIn('owner', '/package/shop/catalog/index/index')
  await tap(phone, '编辑')
  // The second category is cut out and put in front, in the live array: A, B, C becomes B, A, C.
  // The page was opened before and still has the old order.
  categories.unshift(...categories.splice(1, 1))
  const [moved, next] = categories.map(({ name }) => name)
  await phone.top.getByText(moved!).tap()
  await phone.page.getByPlaceholder('输入分类名称').fill('每日点心')
  await tap(phone, '确定')
  // The renamed category must stay first. A save that also sent its old place would put it back in
  // second position.
  await expect(phone.top.getByRole('listitem')).toContainText(['每日点心', next!])
})
