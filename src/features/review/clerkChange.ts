declare module '@/platform/events' {
  interface AppEvents {
    /** The shop has decided on a clerk's profile change. */
    sh_yes: void
  }
}

/** The tab of the applicant's list that holds the clerks' changes. */
export const CLERK_TAB = 4
