import type { GroupClerk } from '@/common/api/chat'
import type { GroupMember } from '@/common/lib/messaging'

export const OWNER = 1
export const CLERK = 4

export const roles: Record<number, string> = { [OWNER]: '店主', 2: '骑手', 3: '顾客', [CLERK]: '店员' }

export interface RoledMember extends GroupMember {
  idcard?: number
}

export function roleOf(records: GroupClerk[], userID?: string) {
  const record = records.find(({ imid }) => imid === userID)
  return record && Number(record.idcard)
}

/** The members of the group in its own order, each with the role that the shop knows. */
export const withRoles = (members: GroupMember[], records: GroupClerk[]): RoledMember[] =>
  members.map((member) => ({ ...member, idcard: roleOf(records, member.userID) }))
