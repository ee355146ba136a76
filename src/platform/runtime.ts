import { emit, on } from './events'
import { saveFile } from './files'

const NEW_INTENT = 'runtime:new-intent'

/** Hears the address of each link of the app's scheme that is followed. */
export const onNewIntent = (listener: (address: string) => void) => on(NEW_INTENT, listener)

/** What the phone does when such a link is followed. */
export const launchByScheme = (address: string) => emit(NEW_INTENT, address)

/** Opens an address outside the app. */
export function openOutside(address: string) {
  window.open(address, '_blank', 'noopener')
}

/** A browser cannot install a package: it saves the file for the phone to open. */
export const installPackage = saveFile

export const restart = () => location.reload()
