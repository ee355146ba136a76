import type { ClerkCodeInfo } from '@/common/api/records/codes'
import type { Fact } from '@/components'
import { channelNames, type CodeKind, identityNames, TABLE_CODE } from './kinds'

/** What a code is and whom it belongs to. */
export const codeFacts = ({ kind, name }: CodeKind, code: ClerkCodeInfo): Fact[] => [
  { label: `${name}编号`, value: code.show_code },
  { label: '对应桌号', value: code.clerk_code, when: kind === TABLE_CODE.kind },
  { label: '二维码类型', value: channelNames[code.type] },
  { label: '归属人ID', value: code.uid },
  { label: '归属人身份', value: identityNames[code.identity_type] },
]
