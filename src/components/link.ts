import { navigateTo, redirectTo, reLaunch, switchTab } from '@/platform/navigation'

const operations = { navigateTo, redirectTo, reLaunch, switchTab }

export interface LinkProps {
  /** Path and query of the page that a tap opens. */
  url?: string
  linkType?: keyof typeof operations
}

/** What rows and grid cells share: a tap opens the page at `url`, if there is one. */
export const jumpLink = ({ url, linkType = 'navigateTo' }: LinkProps) => {
  if (url) operations[linkType](url)
}
