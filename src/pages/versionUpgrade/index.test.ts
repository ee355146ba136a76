/*
 * Mounts the upgrade page, presses its update button and checks what follows a failed download, a
 * hot update and a full version for iOS. Each test sets its download answer or platform first,
 * because `upgrade` runs straight through to the result.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { commonApi } from '@/common/api/common'
import { notice } from '@/platform/notice'
import * as request from '@/platform/request'
import * as runtime from '@/platform/runtime'
import { systemInfo } from '@/platform/system'
import Page from './index.vue'

// Vitest moves these calls above the imports, so the page too gets the mocked modules.
vi.mock('@/platform/request')
vi.mock('@/platform/runtime')
// Clears recorded calls, so that the `not.toHaveBeenCalled` checks see their own test only.
beforeEach(() => vi.clearAllMocks())

async function upgrade(is_hot_up: number) {
  vi.spyOn(commonApi, 'checkUpdate').mockResolvedValue({
    code: 200,
    msg: '',
    data: { version_code: 11022, up_addr: 'https://example.com/app', is_hot_up },
  })
  const page = mount(Page)
  // The update answer must have reached the page before its second button is pressed.
  await flushPromises()
  await page.findAll('button')[1]!.trigger('click')
  await flushPromises()
  return page
}

// A 404 resolves instead of rejecting, so the page has to look at `statusCode` as well.
test.each([
  ['a lost connection', () => Promise.reject(new Error('offline'))],
  ['a missing package', () => Promise.resolve({ statusCode: 404, tempFilePath: 'blob:page' })],
])('%s is told, installs nothing and can be tried again', async (_case, download) => {
  vi.mocked(request.download).mockImplementation(download)
  const page = await upgrade(1)
  expect(notice.value?.title).toBe('下载失败，请检查网络后重试')
  expect(runtime.installPackage).not.toHaveBeenCalled()
  expect(page.text()).toContain('立即更新')
})

test('a hot update is installed and the app starts again', async () => {
  // Only `setTimeout` is faked, so the pause before the restart can be stepped through: no restart
  // at first, one after 1000 ms.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  vi.mocked(request.download).mockResolvedValue({ statusCode: 200, tempFilePath: 'blob:package' })
  await upgrade(1)
  expect(runtime.installPackage).toHaveBeenCalledWith('blob:package')
  expect(runtime.restart).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1000)
  expect(runtime.restart).toHaveBeenCalled()
  vi.useRealTimers()
})

test('a full version for iOS comes from the store', async () => {
  Object.assign(systemInfo, { platform: 'ios' })
  await upgrade(0)
  expect(runtime.openOutside).toHaveBeenCalledWith('https://example.com/app')
  expect(request.download).not.toHaveBeenCalled()
})
