/*
 * Supplies the empty recruitment form, the messages for its required fields and the query made
 * from it. The rows for related parties are optional, so no check covers them.
 */
import type { Check } from '@/common/checks'
import { emptyTexts } from '@/features/onboarding/fields'

export const blankForm = () => ({
  ...emptyTexts('address', 'phone', 'username', 'uid_idcard'),
  ...emptyTexts('idpositive_url', 'idnegative_url', 'selfie_url', 'healthy_url'),
  /** The ids of related parties, one for each row. */
  uids: [''],
})
type Form = ReturnType<typeof blankForm>

export const checksOf = (form: Form): Check[] => [
  [!form.address, '请选择意向工作区域'],
  [!form.phone, '请填写手机号'],
  [!form.username, '请填写真实姓名'],
  [!form.uid_idcard, '请填写身份证号码'],
  [!form.idpositive_url, '请上传身份证正面'],
  [!form.idnegative_url, '请上传身份证反面'],
  [!form.selfie_url, '请上传自拍照'],
  [!form.healthy_url, '请上传健康证'],
]

/**
 * Empty rows are dropped before joining: ['3', '', '5'] becomes "3,5", and a single blank row
 * becomes "".
 */
export const queryOf = (form: Form) => ({ ...form, uids: form.uids.filter(Boolean).join(',') })
