// prettier-ignore
export const rights = [
  { code: 1, label: '特殊收款确认权限', tip: '非禾畔铺平台的优惠券团购券代金券，非本平台的收款码，现金收款，线下收款码，美团券等<可以选择其他付款方式，备注具体方式>本平台外部的付款方式，只有店铺管理员或者授权的店员账号可以确认' },
  { code: 2, label: '退款权限', tip: '退款，可以部分退，也可以整张订单全部退。' },
  { code: 3, label: '退菜', tip: '退菜，可以部分退，也可以整张订单全部退。退菜也要打单出来' },
  { code: 4, label: '优惠权限', tip: '优惠，输入优惠金额，抹尾款，即使用优惠券或者团购券后的余额，全部抹掉。' },
]

/** Which rights are on, by their code. */
type Switches = Record<number, boolean>

/**
 * Gives every listed right a switch, so null turns all of them off. A bare number works too: 2
 * switches on code 2 alone.
 */
export const readSwitches = (codes?: string | number | null): Switches =>
  Object.fromEntries(rights.map(({ code }) => [code, String(codes ?? '').includes(String(code))]))

/**
 * Walks the list of rights, so its order decides the result; with nothing on, that is ''.
 */
export const joinCodes = (switches: Switches) =>
  rights
    .map(({ code }) => code)
    .filter((code) => switches[code])
    .join(',')
