import { type PageAddress } from './address'

let options: PageAddress = { route: '', query: {} }

/** The page and query that the app was started with; readable for the whole run. */
export const launchOptions = () => options

export function setLaunchOptions(address: PageAddress) {
  options = address
}
