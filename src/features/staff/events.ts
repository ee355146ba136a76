import type { ClerkRow } from '@/common/api/clerk'
import type { Query } from '@/platform/address'

declare module '@/platform/events' {
  interface AppEvents {
    /** The clerk picked in the list of clerks, with the query that the list was opened with. */
    handleClerk: { data: ClerkRow; options: Query }
  }
}
