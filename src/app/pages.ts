import type { Component } from 'vue'

/** One lazy chunk per page. Files in `parts` are components, not pages. */
const files = import.meta.glob<{ default: Component }>([
  '../pages/**/*.vue',
  '../package/**/*.vue',
  '../package2/**/*.vue',
  '!../**/parts/**',
])

export async function loadPageFile(route: string): Promise<Component> {
  return (await files[`../${route}.vue`]!()).default
}
