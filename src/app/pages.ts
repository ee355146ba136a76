import type { Component } from 'vue'

/** Files of the pages, each a chunk of its own; what stands in `parts` belongs to the page beside it. */
const files = import.meta.glob<{ default: Component }>([
  '../pages/**/*.vue',
  '../package/**/*.vue',
  '../package2/**/*.vue',
  '!../**/parts/**',
])

export async function loadPageFile(route: string): Promise<Component> {
  const load = files[`../${route}.vue`] ?? (() => import('./NotBuilt.vue'))
  return (await load()).default
}
