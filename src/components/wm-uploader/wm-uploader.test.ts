/*
 * Checks when the uploader offers its add tile, how a host can refuse a pick, and what it reports
 * for a delete. Choosing a file is mocked to give `picked`, so the tests follow the events from
 * there. The list belongs to the host: room and pictures follow from `fileList`, and a delete is
 * merely announced.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { WmUploader } from '@/components'
import * as picking from '@/common/picking'

vi.mock('@/common/picking', { spy: true })
const picked = { path: 'blob:1', name: 'a.png', type: 'image/png', size: 1 }
// `mockReset` forgets the calls of earlier tests before the result is set again; `void` keeps
// Vitest from taking the returned mock for a clean-up function.
beforeEach(() => void vi.mocked(picking.chooseFile).mockReset().mockResolvedValue([picked]))

const addTile = '[role=button]'

test('offers room for as many pictures as may still come', async () => {
  const uploader = mount(WmUploader, {
    props: { maxCount: 3, multiple: true, fileList: [{ path: '/a.png' }] },
  })
  await uploader.get(addTile).trigger('click')
  // Of 3 places one is taken, so 2 are passed on.
  expect(picking.chooseFile).toHaveBeenCalledWith(expect.objectContaining({ multiple: true, maxCount: 2 }))
  await uploader.setProps({ maxCount: 1 })
  // One picture with `maxCount` 1 leaves no room, so the tile goes until the list is emptied.
  expect(uploader.find(addTile).exists()).toBe(false)
  await uploader.setProps({ fileList: [] })
  expect(uploader.find(addTile).exists()).toBe(true)
})

test.each([true, false])('a host that answers %s to a pick', async (isAllowed) => {
  const uploader = mount(WmUploader, {
    props: { name: '4:avatar', useBeforeRead: true, onBeforeRead: ({ callback }) => callback(isAllowed) },
  })
  await uploader.get(addTile).trigger('click')
  await flushPromises()
  // After a refusal the event is absent altogether, hence `undefined` rather than an empty list.
  expect(uploader.emitted('afterRead')).toEqual(
    isAllowed ? [[{ name: '4:avatar', file: picked }]] : undefined,
  )
})

test('names the picture whose delete mark was tapped, and leaves the list alone', async () => {
  const fileList = [
    { path: '/a.png' },
    { url: 'https://example.com/b.jpg' },
    { path: '/c.pdf', name: '合同' },
  ]
  const uploader = mount(WmUploader, { props: { name: 'album', fileList, deletable: true } })
  // The PDF gets no `img`, and pictures count whether they come as `path` or as `url`.
  expect(uploader.findAll('img').map((image) => image.attributes('alt'))).toEqual(['图片1', '图片2'])
  await uploader.findAll('button')[1]!.trigger('click')
  expect(uploader.emitted('delete')).toEqual([[{ name: 'album', index: 1 }]])
  expect(fileList).toHaveLength(3)
})

test('to delete a picture does not send the form around it', async () => {
  const submit = vi.fn((event: Event) => event.preventDefault())
  // Attached to the document, because a form outside it would not submit at all and the test would
  // pass for any button.
  const form = mount(
    {
      components: { WmUploader },
      template: '<form><WmUploader :file-list="[{ url: \'/1.png\' }]" deletable /></form>',
    },
    { attachTo: document.body, attrs: { onSubmit: submit } },
  )
  await form.get('button').trigger('click')
  expect(submit).not.toHaveBeenCalled()
})
