import { saveFile } from './files'

/** Opens an address outside the app. */
export function openOutside(address: string) {
  window.open(address, '_blank', 'noopener')
}

/**
 * Opens a web address that is still being fetched. Call it synchronously in the tap handler: browsers block tabs
 * opened later. Resolves with false if the tab was blocked or the address is not HTTP(S).
 */
export async function openOutsideWhenKnown(address: Promise<string>) {
  const tab = window.open('', '_blank')
  let isOpened = false
  try {
    const known = await address
    if (tab && /^https?:\/\//i.test(known)) {
      tab.opener = null
      tab.location.href = known
      isOpened = true
    }
  } finally {
    if (!isOpened) tab?.close()
  }
  return isOpened
}

/** A browser cannot install a package: it saves the file for the phone to open. */
export const installPackage = saveFile

export const restart = () => location.reload()
/** Restarts on the start page: nothing is kept of the open pages. */
export const startAfresh = () => location.replace('/')
