import { readFile } from 'node:fs/promises'
import type { Manifest } from 'vite'
import { encoders } from '../demo/site'
import type { Measure } from './run'

const FIRST_PAGE = 'src/pages/oauth/login/index/index.vue'
/** The map and the scanner's decoder are libraries that only their own screens load. */
const ASIDE = /^assets\/(map|jsQR)-/

/** The most script and style that one page, or one popup that is loaded on demand, adds to the first page. */
export async function measureWeight(): Promise<Measure[]> {
  const manifest = JSON.parse(await readFile('dist/.vite/manifest.json', 'utf8')) as Manifest
  function filesOf(key: string, files = new Set<string>()) {
    const { file, css = [], imports = [] } = manifest[key]!
    if (files.has(file)) return files
    for (const own of [file, ...css]) files.add(own)
    for (const imported of imports) filesOf(imported, files)
    return files
  }

  const sizes = new Map<string, number>()
  async function sizeOf(file: string) {
    if (!sizes.has(file)) sizes.set(file, (await encoders.br(await readFile(`dist/${file}`))).length)
    return sizes.get(file)!
  }

  const first = filesOf(FIRST_PAGE)
  let most = { key: '', bytes: 0 }
  for (const key of new Set(Object.values(manifest).flatMap(({ dynamicImports = [] }) => dynamicImports))) {
    let bytes = 0
    for (const file of filesOf(key)) if (!first.has(file) && !ASIDE.test(file)) bytes += await sizeOf(file)
    if (bytes > most.bytes) most = { key, bytes }
  }
  return [[`The most that a page adds to the first, compressed: ${most.key}`, most.bytes / 1024, 'KB', 60]]
}
