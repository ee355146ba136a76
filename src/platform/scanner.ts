import { lazyPopup } from './popup'

/** Opens the scanner and returns the code's text (from the camera, a picture or typed); undefined if closed. */
export const scanCode = lazyPopup(() => import('./ui/ScannerView.vue'))
