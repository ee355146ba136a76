/** The location page stands outside the app and shares no code with it, so it reads its two settings itself. */
import { locate, type MapLibrary } from './location'

const { VITE_MAP_LIBRARY_ADDRESS: address, VITE_MAP_KEY_WEB: key = '' } = import.meta.env

const loadLibrary = () =>
  new Promise<MapLibrary | undefined>((resolve) => {
    if (!address) return resolve(undefined)
    const script = document.createElement('script')
    script.src = `${address}?${new URLSearchParams({ v: '1.4.15', key })}`
    script.onload = script.onerror = () => resolve((window as { AMap?: MapLibrary }).AMap)
    document.head.append(script)
  })

void loadLibrary()
  .then(locate)
  .then((record) => localStorage.setItem('h5-location', JSON.stringify(record)))
