import { lazyPopup } from './popup'

/** The text of a code before the camera, in a picture or typed by hand; nothing when the user closes it. */
export const scanCode = lazyPopup(() => import('./ui/ScannerView.vue'))
