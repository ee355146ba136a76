/*
 * Delivers the app to the browser, either from a built folder or by passing requests to a
 * development server. Both classes offer `serve`, so the caller can use one or the other without a
 * difference. The built site looks up a file, falls back to the app's page, and compresses text,
 * keeping the results in memory for the whole process. The development site also joins upgraded
 * sockets to its target.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { request as forward } from 'node:http'
import { connect } from 'node:net'
import { readFile, stat } from 'node:fs/promises'
import { extname, join, resolve, sep } from 'node:path'
import type { Duplex } from 'node:stream'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.woff2': 'font/woff2',
}

/**
 * The ending is compared in lower case, so `A.JPG` is a JPEG; an unknown ending gives plain bytes.
 */
export const typeOf = (path: string) => types[extname(path).toLowerCase()] ?? 'application/octet-stream'

const isText = (type: string) => /^text|javascript|json|svg/.test(type)

export const encoders = {
  // Quality 9 stays below Brotli's maximum of 11, which takes far longer for little gain.
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: promisify(gzip),
}

/** The file below a folder that a path names; nothing for paths that lead out of it. */
export async function fileIn(root: string, path: string) {
  const file = resolve(join(root, path))
  // The separator matters: with the root `/srv/app`, the path `../app-old/x` resolves to
  // `/srv/app-old/x`, which a bare prefix would admit. The root itself fails too, so `/` gets the
  // app's page through the fallback in `serve`.
  if (!file.startsWith(resolve(root) + sep)) return undefined
  const found = await stat(file).catch(() => undefined)
  return found?.isFile() ? file : undefined
}

/** Shared by all backends of a process, since each test starts one. */
const compressed = new Map<string, Promise<Buffer>>()

/** Serves the built app. Every page has its own path, so a path without a file gets the app. */
export class Site {
  constructor(private readonly root: string) {}

  async serve(request: IncomingMessage, response: ServerResponse, path: string) {
    const isAsset = path.startsWith('/assets/')
    // A missing asset gets no fallback, as a script answered with HTML would hide that it is gone.
    const file =
      (await fileIn(this.root, path)) ?? (isAsset ? undefined : await fileIn(this.root, 'index.html'))
    if (!file) {
      response.writeHead(404, { 'content-type': 'text/plain; charset=utf-8' })
      return void response.end(isAsset ? 'not found' : 'The app is not built yet: npm run build')
    }
    const type = typeOf(file)
    response.setHeader('content-type', type)
    // Assets are kept for a year without asking again, so a changed asset needs a new name. The
    // page is checked each time and so leads to the current names.
    response.setHeader('cache-control', isAsset ? 'public, max-age=31536000, immutable' : 'no-cache')
    response.end(isText(type) ? await this.compress(request, response, file) : await readFile(file))
  }

  private async compress(request: IncomingMessage, response: ServerResponse, file: string) {
    const accepted = String(request.headers['accept-encoding'])
    // The order of this list decides, not the browser's: `gzip, br` gives Brotli. A missing header
    // becomes the text "undefined", which matches neither, so the file goes out as it is.
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name))
    response.setHeader('vary', 'accept-encoding')
    if (!encoding) return readFile(file)
    response.setHeader('content-encoding', encoding)
    // The time of change is part of the key, so a rebuilt file is compressed anew. The map holds
    // promises, which lets requests that arrive together share one compression.
    const key = `${encoding} ${file} ${(await stat(file)).mtimeMs}`
    const known = compressed.get(key) ?? readFile(file).then((content) => encoders[encoding](content))
    compressed.set(key, known)
    return known
  }
}

/** Hands everything on to the development server, whose pages reload while they are written. */
export class DevelopmentSite {
  private readonly target: URL

  constructor(address: string) {
    this.target = new URL(address)
  }

  serve(request: IncomingMessage, response: ServerResponse) {
    const { hostname, port, host } = this.target
    const { method, url: path, headers } = request
    // The host is replaced by the target's own, while the other headers pass unchanged.
    const onward = forward({ hostname, port, path, method, headers: { ...headers, host } }, (answer) => {
      response.writeHead(answer.statusCode ?? 502, answer.headers)
      answer.pipe(response)
    })
    onward.on('error', () => {
      if (!response.headersSent) response.writeHead(502, { 'content-type': 'text/plain; charset=utf-8' })
      response.end('The development server does not answer.')
    })
    request.pipe(onward)
  }

  /** The socket that tells a page to reload. */
  accept(request: IncomingMessage, stream: Duplex, head: Buffer) {
    // Node has already parsed the upgrade request, so it is written out again on a plain
    // connection. `rawHeaders` alternates names and values, hence the steps of two.
    const onward = connect(Number(this.target.port), this.target.hostname, () => {
      const lines = [`${request.method} ${request.url} HTTP/1.1`]
      for (let i = 0; i < request.rawHeaders.length; i += 2) {
        lines.push(`${request.rawHeaders[i]}: ${request.rawHeaders[i + 1]}`)
      }
      onward.write(`${lines.join('\r\n')}\r\n\r\n`)
      // Bytes that came in together with the request headers; without them the start of the
      // conversation would be lost.
      onward.write(head)
      onward.pipe(stream).pipe(onward)
    })
    onward.on('error', () => stream.destroy())
    stream.on('error', () => onward.destroy())
  }
}
