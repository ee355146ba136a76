/*
 * Gathers the demo backend's domains from disk and merges them into the tables that the rest of
 * the backend reads. The modules are imported under a top-level await, so whoever imports these
 * tables gets them complete. Operations and controls are merged by name, while pages are strung
 * together, each marked with the domain it came from.
 */
import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import type { Controls, Domain, DomainModule, SamplePage } from './domain'

const folder = join(import.meta.dirname, 'domains')

/** Every `domains/<name>.ts` and `domains/<name>/index.ts`, so that a new domain needs no entry anywhere. */
const modules = await Promise.all(
  readdirSync(folder)
    .filter((name) => !name.endsWith('.test.ts'))
    .map((name) => ({ name, file: join(folder, name, name.endsWith('.ts') ? '' : 'index.ts') }))
    .filter(({ file }) => existsSync(file))
    .map(async ({ name, file }) => ({
      domain: name.replace('.ts', ''),
      ...((await import(/* @vite-ignore */ file)) as DomainModule),
    })),
)

/**
 * A domain may leave a record out, which counts as empty. A name found in two domains throws while
 * the modules load, so neither can silently replace the other.
 */
function joined<Value>(records: (Record<string, Value> | undefined)[]) {
  const all: Record<string, Value> = {}
  for (const [name, value] of records.flatMap((record) => Object.entries(record ?? {}))) {
    if (name in all) throw new Error(`${name} is written twice`)
    all[name] = value
  }
  return all
}

export const operations: Domain = joined(modules.map((module) => module.operations))
export const domainControls: Controls = joined(modules.map((module) => module.controls))
export const samplePages: (SamplePage & { domain: string })[] = modules.flatMap(({ domain, pages = [] }) =>
  pages.map((page) => ({ domain, ...page })),
)
