/*
 * Stores uploaded files in memory and serves whatever is asked for below /uploads. An upload wins
 * over a sample file from the folder, and a drawing comes last; without any of them the answer is
 * 404.
 */
import type { ServerResponse } from 'node:http'
import { readFile } from 'node:fs/promises'
import { extname } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { World } from './domain'
import { draw } from './drawings'
import { fileIn, typeOf } from './site'

/**
 * Taken from the place of this module, so the folder is found whatever directory the process was
 * started in.
 */
const SAMPLES = fileURLToPath(new URL('./files', import.meta.url))

const uploads = (world: World) => world.slice('uploads', () => new Map<string, Buffer>())

/** Keeps an uploaded file and gives its path. */
export async function keepUpload(world: World, file: File) {
  const kept = uploads(world)
  // The first upload, "Photo.JPG", becomes /uploads/new/1.jpg. Numbering by size relies on entries
  // never being removed, or a path would be given twice.
  const path = `/uploads/new/${kept.size + 1}${extname(file.name).toLowerCase()}`
  kept.set(path, Buffer.from(await file.arrayBuffer()))
  return path
}

/** Uploaded files, and the sample pictures and sounds. */
export async function serveFile(world: World, path: string, response: ServerResponse) {
  const name = path.slice('/uploads'.length)
  const sample = await fileIn(SAMPLES, name)
  const drawing = draw(name)
  const content = uploads(world).get(path) ?? (sample ? await readFile(sample) : drawing)
  if (content === undefined) return void response.writeHead(404).end()
  response.writeHead(200, {
    'content-type': drawing ? 'image/svg+xml' : typeOf(path),
    'cache-control': 'public, max-age=3600',
    'x-content-type-options': 'nosniff',
    // A drawing opened on its own must not run anything.
    'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'",
  })
  response.end(content)
}
