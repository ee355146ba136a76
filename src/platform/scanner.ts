import { defineAsyncComponent } from 'vue'
import { openPopup } from './popup'

const ScannerView = defineAsyncComponent(() => import('./ui/ScannerView.vue'))

/** The text of a code before the camera, in a picture or typed by hand; nothing when the user closes it. */
export const scanCode = () => openPopup<string>(ScannerView)
