/*
 * Mounts the scanner with a fake camera and checks what its `done` event carries, depending on
 * which page is on top.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { topPage } from '../navigation'
import { createPage, pageKey } from '../page'
import ScannerView from './ScannerView.vue'

// The reader finds 7001 in both cases, so only the page on top decides the outcome.
vi.mock('../codeReader', () => ({ createReader: () => Promise.resolve(() => Promise.resolve('7001')) }))
vi.mock('../navigation')

const page = createPage({ route: '', query: {} })

it.each([
  ['reports the code in front of the camera', page, ['7001']],
  ['closes without it when another page has opened above', createPage({ route: '', query: {} }), []],
])('%s', async (_, onTop, result) => {
  // The scanner belongs to `page`, provided below. The second case puts a different page object on
  // top, so `done` must come without arguments.
  vi.mocked(topPage).mockReturnValue(onTop)
  const stream = Object.assign(new MediaStream(), { getVideoTracks: () => [{}] })
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia: () => Promise.resolve(stream) } })
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  const view = mount(ScannerView, { global: { provide: { [pageKey as symbol]: page } } })
  await vi.waitFor(() => expect(view.emitted('done')).toEqual([result]))
})
