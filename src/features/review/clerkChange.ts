import type { Page } from '@/platform/page'

declare module '@/platform/events' {
  interface AppEvents {
    /** The shop has decided on a clerk's profile change. */
    sh_yes: void
  }
}

/** The tab of the applicant's list that holds the clerks' changes. */
export const CLERK_TAB = 4

/**
 * The detail pages that the list has opened itself. A link from outside can put anything into the query, such as a
 * harmless change under the id of another one, so only these pages offer a decision.
 */
export const openedByList = new WeakSet<Page>()
