// @vitest-environment node
import { expect, test } from 'vitest'
import { routes } from '@/routes'
import { operations, samplePages } from './registry'

const sources = import.meta.glob<string>(['/src/**/*.{ts,vue}', '!**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('every route has its file and a row in the table of pages', () => {
  const paths = routes.map(({ path }) => path)
  const sampled = new Set(samplePages.map(({ address }) => address.split('?')[0]))
  expect(paths.filter((path) => !(`/src/${path}.vue` in sources))).toEqual([])
  expect(paths.filter((path) => !sampled.has(path))).toEqual([])
})

/** The members of an API class by the name that callers use (`orderApi.list`), each with its verb and paths. */
function membersOf(source: string) {
  const api = /export const (\w+Api) = new/.exec(source)?.[1]
  return source.split(/^ {2}(?:async )?(?=\w+(?: =|\())/m).map((member) => {
    const verb = /= post\b|'POST'|uploadFile/.test(member) ? 'POST' : 'GET'
    const paths = member.match(/(?<=['`])\/api\/[^'`?]+/g) ?? []
    return { name: `${api}.${/\w*/.exec(member)![0]}`, requests: paths.map((path) => `${verb} ${path}`) }
  })
}

test('every operation that the app calls is answered', () => {
  const allCode = Object.values(sources).join('\n')
  const called = new Set(allCode.match(/\w+Api\s*\.\w+/g)!.map((name) => name.replace(/\s/g, '')))
  const requests = Object.entries(sources)
    .filter(([file]) => file.startsWith('/src/common/api/'))
    .flatMap(([, source]) => membersOf(source))
    .filter(({ name }) => called.has(name))
    .flatMap((member) => member.requests)
  // Fails if the classes come to be written in a way that `membersOf` cannot read.
  expect(requests.length).toBeGreaterThan(350)
  expect(requests.filter((request) => !(request in operations))).toEqual([])
})
