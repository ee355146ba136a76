import { fileAt, keepFile } from './files'

const TIMEOUT = 60_000

interface Answer<Data = unknown> {
  statusCode: number
  data: Data
}

export interface Progress {
  /** Whole percent. */
  progress: number
}

interface RequestOptions {
  url: string
  data?: object
  method?: 'GET' | 'POST'
  header?: Record<string, string>
}

/** Missing values are left out; empty texts are sent. */
function withQuery(url: string, data: object) {
  const query = Object.entries(data)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(textOf(value))}`)
    .join('&')
  if (!query) return url
  return url + (url.includes('?') ? '&' : '?') + query
}

const textOf = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value))

/** Rejects only when no answer came. A body that is not JSON is handed over as text. */
export async function request({ url, data = {}, method = 'GET', header }: RequestOptions): Promise<Answer> {
  const isPost = method === 'POST'
  const response = await fetch(isPost ? url : withQuery(url, data), {
    method,
    headers: isPost ? { 'Content-Type': 'application/json', ...header } : header,
    body: isPost ? JSON.stringify(data) : undefined,
    signal: AbortSignal.timeout(TIMEOUT),
    // With caching on, the browser queues a request behind a hanging one for the same address.
    cache: 'no-store',
  })
  const text = await response.text()
  try {
    return { statusCode: response.status, data: JSON.parse(text) as unknown }
  } catch {
    return { statusCode: response.status, data: text }
  }
}

interface UploadOptions {
  url: string
  filePath: string
  name: string
  header?: Record<string, string>
  progress?: (event: Progress) => void
}

export async function upload({ url, filePath, name, header, progress }: UploadOptions) {
  const file = await fileAt(filePath)
  const form = new FormData()
  form.append(name, file, file.name)
  return transfer<string>({ url, header, form, progress })
}

/** The downloaded file comes as a temporary path. */
export async function download(url: string, progress?: (event: Progress) => void) {
  const { statusCode, data } = await transfer<Blob>({ url, progress })
  const name = url.split(/[?#]/)[0]?.split('/').pop() || 'download'
  return { statusCode, tempFilePath: keepFile(new File([data], name)) }
}

interface Transfer {
  url: string
  header?: Record<string, string>
  /** The form to upload, answered with text. Without it, a file is downloaded. */
  form?: FormData
  progress?: (event: Progress) => void
}

/** Uploads and downloads use XHR, which reports progress. */
function transfer<Data>({ url, header = {}, form, progress }: Transfer): Promise<Answer<Data>> {
  return new Promise((resolve, reject) => {
    const xhr = new XMLHttpRequest()
    const started = performance.now()
    xhr.open(form ? 'POST' : 'GET', url)
    xhr.timeout = TIMEOUT
    xhr.responseType = form ? 'text' : 'blob'
    for (const [key, value] of Object.entries(header)) xhr.setRequestHeader(key, value)
    const source = form ? xhr.upload : xhr
    source.onprogress = (event) => {
      // Extend the timeout on progress: only a stalled transfer fails, however large the file.
      xhr.timeout = performance.now() - started + TIMEOUT
      if (event.lengthComputable) progress?.({ progress: Math.round((event.loaded / event.total) * 100) })
    }
    xhr.onload = () => resolve({ statusCode: xhr.status, data: xhr.response as Data })
    xhr.onerror = xhr.ontimeout = () => reject(new Error(`no answer from ${url.split('?')[0]}`))
    xhr.send(form)
  })
}
