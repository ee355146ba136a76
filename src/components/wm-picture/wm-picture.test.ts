/*
 * Checks the path from a tap on a picture tile, through the choice of images and their upload, to
 * the events that the host receives. Each test sets what `chooseImage` and `upload` give back,
 * while the code between them and the notices run for real. `pick` taps the tile and then waits
 * for the pending promises, since the events come after the uploads.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { WmPicture, WmPictures } from '@/components'
import { chooseImage } from '@/platform/media'
import { loading, notice } from '@/platform/notice'
import { upload } from '@/platform/request'

vi.mock('@/platform/media', { spy: true })
vi.mock('@/platform/request', { spy: true })

const answer = (data: unknown) => ({ statusCode: 200, data: JSON.stringify({ code: 200, msg: '', data }) })
// `void` matters here: the mock is itself a function, and Vitest would call a function returned
// from `beforeEach` as clean-up.
beforeEach(() => void vi.mocked(chooseImage).mockResolvedValue(['blob:a']))

async function pick(wrapper: Pick<ReturnType<typeof mount>, 'get'>) {
  await wrapper.get('[role=button]').trigger('click')
  await flushPromises()
}

test.each([
  [7, '/api/dr/upload?type=7', '/a.png', undefined],
  ['paymentCode', '/api/dr/pay_upload?type=1', '/a.png', undefined],
  ['attachment', '/upload-attachment', { attachment: { id: 5, public_path: '/a.png' } }, 5],
  ['wechatMedia', '/uploadOssAndWxMedia', { oss: '/a.png', media_id: 'm' }, 'm'],
] as const)('a picture for %s goes to %s', async (to, url, data, id) => {
  vi.mocked(upload).mockResolvedValue(answer(data))
  const slot = mount(WmPicture, { props: { to } })
  await pick(slot)
  expect(vi.mocked(upload).mock.lastCall?.[0].url).toContain(url)
  expect(slot.emitted('update:modelValue')).toEqual([['/a.png']])
  expect(slot.emitted('stored')).toEqual([[{ url: '/a.png', id }]])
})

test('several pictures keep their order under one mask, and a failure keeps those before it', async () => {
  vi.mocked(chooseImage).mockResolvedValue(['blob:a', 'blob:b', 'blob:c'])
  const masks: unknown[] = []
  vi.mocked(upload).mockImplementation(async ({ filePath }) => {
    // Read while an upload is running, so a mask dropped between two pictures would show up as
    // `false`.
    masks.push(Boolean(loading.value))
    if (filePath === 'blob:c') throw new Error('offline')
    return answer(filePath.replace('blob:', '/'))
  })
  const list = mount(WmPictures, { props: { to: 1, modelValue: ['/old'], max: 4, multiple: true } })
  await pick(list)
  // `max` 4 less the one picture in `modelValue` leaves room for 3.
  expect(chooseImage).toHaveBeenLastCalledWith(expect.objectContaining({ count: 3 }))
  expect(masks).toEqual([true, true, true])
  // The third upload throws, so the single update holds `/old` and the two pictures stored before
  // the failure.
  expect(list.emitted('update:modelValue')).toEqual([[['/old', '/a', '/b']]])
  expect(notice.value?.title).toBe('请求失败')
})

test('parallel uploads keep the pictures after a refused one, and count the failures', async () => {
  vi.mocked(chooseImage).mockResolvedValue(['blob:a', 'blob:b'])
  // Answers are handed out in call order: the first picture is refused by `code` 400 inside a
  // response with status 200, the second is stored as `/b`.
  vi.mocked(upload)
    .mockResolvedValueOnce({ statusCode: 200, data: JSON.stringify({ code: 400, msg: '图片过大' }) })
    .mockResolvedValueOnce(answer('/b'))
  const list = mount(WmPictures, { props: { to: 1, multiple: true, parallel: true } })
  await pick(list)
  expect(list.emitted('update:modelValue')).toEqual([[['/b']]])
  expect(notice.value?.title).toBe('有1张图片上传失败，原因：图片过大')
})
