import { saveFile } from './files'

/** Opens an address outside the app. */
export function openOutside(address: string) {
  window.open(address, '_blank', 'noopener')
}

/** A browser cannot install a package: it saves the file for the phone to open. */
export const installPackage = saveFile

export const restart = () => location.reload()
