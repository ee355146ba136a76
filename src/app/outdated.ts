import { showModal } from '@/platform/dialog'
import { silentFailures } from '@/platform/navigation'
import { showToast } from '@/platform/notice'
import { restart } from '@/platform/runtime'

const entryOf = (page: Document) => page.querySelector('script[type=module][src]')?.getAttribute('src')

/** A deployment renames the hashed files, so a running app can no longer fetch chunks it has not loaded yet. */
async function isOutdated() {
  const answer = await fetch('/', { cache: 'no-store' }).catch(() => undefined)
  const page = new DOMParser().parseFromString(answer?.ok ? await answer.text() : '', 'text/html')
  const entry = entryOf(page)
  return entry !== undefined && entry !== entryOf(document)
}

let isReportingFailedFile = false

/** Reports a chunk that failed to load, and offers a restart if a newer version is deployed. */
async function reportFailedFile() {
  if (isReportingFailedFile) return
  isReportingFailedFile = true
  if (await isOutdated()) {
    const content = '应用已更新，需要重新打开才能继续使用此功能'
    const { confirm } = await showModal({
      title: '提示',
      content,
      cancelText: '稍后',
      confirmText: '重新打开',
    })
    if (confirm) restart()
  } else showToast({ title: '加载失败，请检查网络后重试', duration: 2000 })
  isReportingFailedFile = false
}

const failures = new WeakSet<Error>()

/** Whether this is the error of a chunk that failed to load, which is reported here. */
export const isFailedFile = (error: unknown) => error instanceof Error && failures.has(error)

export function watchFiles() {
  window.addEventListener('vite:preloadError', ({ payload: error }) => {
    failures.add(error)
    // The importer gets the error after this event, and may then mark it as silent.
    setTimeout(() => silentFailures.has(error) || void reportFailedFile())
  })
}
