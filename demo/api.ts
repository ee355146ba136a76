import type { IncomingMessage, ServerResponse } from 'node:http'
import { Answer, type Call, isOpen, type Operation, Refusal, type World } from './domain'
import { withNull } from './nulls'
import { memberByToken } from './people'
import { operations } from './registry'

const LIMIT = 50 * 1024 * 1024

interface Received {
  method: string
  path: string
  params: Record<string, unknown>
  headers: IncomingMessage['headers']
}

/** What is to happen to the next calls of an operation. */
export interface Fault {
  /** '/api/login', or 'GET /api/login' where the verbs differ; '*' for any. */
  operation: string
  /** With '*': the paths that are answered as usual. */
  except?: string[]
  times?: number
  /** Milliseconds before anything happens. */
  delay?: number
  /** Breaks the connection without an answer. */
  cut?: boolean
  /** Does its work, but the answer is lost on the way. */
  lost?: boolean
  /** HTTP status of a broken backend. */
  status?: number
  /** An answer that is no JSON. */
  text?: string
  /** The usual answer, with null for each empty text and list. */
  nulls?: boolean
  /** A refusal, or with code 200 another answer than the shop would give. */
  code?: number
  msg?: string
  data?: unknown
}

/** Ends in the middle of an answer: a browser repeats a request by itself if nothing at all has come back. */
function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'content-length': 2 })
  response.write('{', () => response.destroy())
}

export class Api {
  /** The latest ones last. */
  received: Received[] = []
  private faults: (Fault & { times: number })[] = []
  /** Operations that were asked for and do not exist here, or that crashed. A browser test fails on any. */
  readonly defects = new Set<string>()

  constructor(private readonly world: World) {}

  reset() {
    this.received = []
    this.faults = []
  }

  expect(fault: Fault) {
    this.faults.push({ ...fault, times: fault.times ?? 1 })
  }

  async answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    const name = `${request.method} ${url.pathname}`
    const { params, file } = await readParams(request, url)
    this.received.push({ method: request.method!, path: url.pathname, params, headers: request.headers })
    if (this.received.length > 2000) this.received.splice(0, 1000)

    const fault = this.takeFault(name)
    if (fault?.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay))
    if (fault?.cut) return breakOff(response)
    if (fault?.text !== undefined || fault?.status) {
      return void response.writeHead(fault.status ?? 200).end(fault.text ?? '')
    }
    const { msg, data = null } = fault ?? {}
    const code = fault?.code ?? (msg ? 400 : undefined)
    const link = (path: string) => path && new URL(path, `http://${request.headers.host}`).href
    const token = request.headers['api-key']
    const body = code
      ? { code, msg: msg ?? '操作成功', data }
      : await this.run(name, { params, file, token, link })
    if (fault?.lost) return breakOff(response)
    response.writeHead(200, {
      'content-type': 'application/json; charset=utf-8',
      'cache-control': 'no-store',
    })
    response.end(JSON.stringify(body, fault?.nulls ? withNull : undefined))
  }

  private takeFault(name: string) {
    const path = name.split(' ')[1]!
    const fault = this.faults.find(({ operation, except }) =>
      operation === '*' ? !except?.includes(path) : operation === name || operation === path,
    )
    if (fault && --fault.times <= 0) this.faults.splice(this.faults.indexOf(fault), 1)
    return fault
  }

  private async run(
    name: string,
    { token, ...call }: Pick<Call, 'params' | 'file' | 'link'> & { token: unknown },
  ) {
    const operation: Operation | undefined = operations[name]
    const member = memberByToken(this.world, token)
    if (!member && !(operation && isOpen(operation)))
      return { code: 401, msg: '登录已失效，请重新登录', data: null }
    if (!operation) return this.defect(name, 404, `本地后端没有此操作：${name}`)
    try {
      const context = { ...call, world: this.world, uid: member?.uid ?? 0, shopId: member?.shopid ?? 0 }
      const result = await operation(context)
      const done = { code: 200, msg: '操作成功' }
      return result instanceof Answer
        ? { ...done, data: null, ...result.body }
        : { ...done, data: result ?? null }
    } catch (error) {
      if (error instanceof Refusal) return { code: error.code, msg: error.message, data: null }
      console.error(`${name} failed`, error)
      return this.defect(name, 500, '服务器开小差了，请稍后重试')
    }
  }

  private defect(name: string, code: number, msg: string) {
    this.defects.add(name)
    return { code, msg, data: null }
  }
}

export async function readBody(request: IncomingMessage) {
  const parts: Buffer[] = []
  let size = 0
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length
    if (size > LIMIT) throw new Error('request too large')
    parts.push(part)
  }
  return Buffer.concat(parts)
}

/** Query, JSON body and form fields in one record, and the file of an upload. */
async function readParams(request: IncomingMessage, url: URL) {
  const params: Record<string, unknown> = Object.fromEntries(url.searchParams)
  if (request.method !== 'POST') return { params }
  const body = await readBody(request)
  const type = request.headers['content-type'] ?? ''
  if (!type.startsWith('multipart/')) return { params: { ...params, ...readJson(body.toString()) } }
  let file: File | undefined
  const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData()
  for (const [key, value] of form) {
    if (typeof value === 'string') params[key] = value
    else file = value
  }
  return { params, file }
}

export function readJson(text: string) {
  try {
    const value: unknown = JSON.parse(text || '{}')
    return typeof value === 'object' ? (value as Record<string, unknown>) : {}
  } catch {
    return {}
  }
}
