import { uCenterApi } from '@/common/api/ucenter'
import { $navTo, $showModal, $toast } from '@/common/page'
import { readFirst } from '@/common/use/perform'

const names = { user: '账户密码', admin: '管理密码' }

/** Offers to set a new password by a code sent to the account's own phone. */
export async function offerReset(setType: keyof typeof names) {
  const { data } = await readFirst(uCenterApi.init())
  const { phone } = data
  if (!phone) return $toast('账户未绑定手机号，无法发送验证码')
  await $showModal({
    content: `你的账户当前已经绑定手机号，可以通过短信验证码重置${names[setType]}，是否发送验证码到${phone}？`,
    confirmText: '发送',
  })
  $navTo('/package/ucenter/setting/retrieve/index/index', { phone, setType, send: 1 })
}
