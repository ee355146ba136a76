/*
 * Checks how many items each picker is asked for, and how a picture is told by its type or else
 * its name. The platform's pickers are automatic mocks, so no picker opens.
 */
import { expect, test, vi } from 'vitest'
import * as media from '@/platform/media'
import { chooseFile, isImageFile } from './picking'

vi.mock('@/platform/media')

test.each([
  { accept: 'image', multiple: true, maxCount: 20, picker: 'chooseImage', count: 9 },
  { accept: 'image', maxCount: 20, picker: 'chooseImage', count: 1 },
  { accept: 'file', multiple: true, maxCount: 20, picker: 'chooseFile', count: 20 },
] as const)('$accept, several: $multiple', async ({ picker, count, ...options }) => {
  const pick = vi.mocked(media[picker]).mockReset().mockResolvedValue([])
  await expect(chooseFile(options)).resolves.toEqual([])
  expect(pick.mock.calls[0]![0]).toMatchObject({ count })
})

// A given type beats the name, and the ending may stand anywhere in it, as in `a.PNG.tmp`.
test.each([
  [{ type: 'image/png', path: 'a.txt' }, true],
  [{ type: 'text/plain', path: 'a.png' }, false],
  [{ path: 'a.PNG.tmp' }, true],
  [{ url: '/b.webp?size=2' }, true],
  [{}, false],
])('%o is a picture: %s', (item, isPicture) => {
  expect(isImageFile(item)).toBe(isPicture)
})
