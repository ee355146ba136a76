import type { UserInfo } from '@/common/api/records/member'
import { $toast } from '@/common/page'
import { MY_CENTRE } from '@/common/paths'
import { sameCode } from '@/common/values'
import { useMember } from '@/features/account/member'
import { switchTab, topPage } from '@/platform/navigation'
import { onShow, usePage } from '@/platform/page'

function refusalOf({ is_clerk, is_pass, is_stop_service }: Partial<UserInfo>) {
  if (!sameCode(is_clerk, 2)) return sameCode(is_stop_service, 2) && '服务关闭，请联系店长或申请离职'
  if (sameCode(is_pass, 0)) return '店铺正在审核中，请耐心等待'
  return sameCode(is_pass, 2) && '店铺审核未通过，请重新提交申请'
}

/** Reads the member each time the page shows, and sends one who may not see orders to my centre. */
export function useMemberGate() {
  const page = usePage()
  const { member, readMember } = useMember()
  onShow(async () => {
    await readMember()
    const refusal = refusalOf(member.value)
    if (!refusal || topPage() !== page) return
    switchTab(MY_CENTRE)
    setTimeout(() => $toast(refusal), 200)
  })
  return member
}
