import { navigateTo, type PagePath, redirectTo, reLaunch, switchTab } from '@/platform/navigation'

const operations = { navigateTo, redirectTo, reLaunch, switchTab }

export interface LinkProps {
  /** The page that a tap opens, and its query. */
  url?: PagePath
  params?: object
  linkType?: keyof typeof operations
}

/** What rows and grid cells share: a tap opens the page at `url`, if there is one. */
export const jumpLink = ({ url, params, linkType = 'navigateTo' }: LinkProps) => {
  if (url) operations[linkType](url, params)
}
