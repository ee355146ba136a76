import { emit, on } from './events'
import { saveFile } from './files'

/** How the app was started. An outside link can start it, also while it runs. */
export const launcher = { kind: 'default' as 'default' | 'scheme', arguments: '' }

const NEW_INTENT = 'runtime:new-intent'

export const onNewIntent = (listener: () => void) => on(NEW_INTENT, listener)

/** What the phone does when a link of the app's scheme is followed. */
export function launchByScheme(address: string) {
  launcher.kind = 'scheme'
  launcher.arguments = address
  emit(NEW_INTENT)
}

/** Opens an address outside the app. */
export function openOutside(address: string) {
  window.open(address, '_blank', 'noopener')
}

/** A browser cannot install a package: it saves the file for the phone to open. */
export const installPackage = saveFile

export const restart = () => location.reload()
