import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import unocss from 'unocss/vite'
import { defineConfig } from 'vitest/config'
import { fetchAhead, rpxUnits, vantStyles } from './scripts/vite-plugins.ts'

const dir = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/**
 * The way to the first order in a few files, where automatic splitting makes over fifty. Each takes its modules and
 * all that they import, except what an earlier one has taken.
 */
const chunks = Object.entries({
  start: /src\/main\.ts$/,
  frame: /src\/(components\/wm-(nav-bar|container|checkbox)\/|common\/(values|use\/perform)\.ts)/,
  kit: /src\/(components\/wm-(page|list|popup|confirm-popup|tab-bar|form\/wm-input)[/.]|common\/use\/action\.ts|store\/pageList\.ts)/,
  // What the board shares with many other pages, which would otherwise depend on all of it.
  shared: new RegExp(
    [
      'node_modules/dayjs/dayjs\\.min',
      'src/common/(api/(store|activity)|dates|use/(latestAnswer|upload))\\.ts',
      'src/components/(wm-avatar|wm-uploader|wm-form-popup|wuc-tab)/',
      'src/features/(account/member\\.ts|goods/GoodsPicture|orders/(format\\.ts|PhoneNumber|card/CardTag))',
      'src/platform/(clipboard|phone)\\.ts',
      'src/store/sharedRecord\\.ts',
    ].join('|'),
  ),
  board: /src\/pages\/order\/index\/index\.vue$/,
})

export default defineConfig({
  plugins: [vue({ features: { optionsAPI: false } }), unocss(), vantStyles(), fetchAhead()],
  resolve: { alias: { '@': dir('./src'), '~demo': dir('./demo') } },
  css: { postcss: { plugins: [rpxUnits()] } },
  build: {
    target: ['chrome103', 'safari16'],
    chunkSizeWarningLimit: 400,
    manifest: true,
    modulePreload: { polyfill: false },
    rolldownOptions: {
      input: { index: 'index.html', location: 'hybrid/html/location.html' },
      output: { codeSplitting: { groups: chunks.map(([name, test]) => ({ name, test })) } },
    },
  },
  server: { host: '127.0.0.1' },
  test: {
    environment: 'happy-dom',
    include: ['src/**/*.test.ts', 'demo/**/*.test.ts'],
    setupFiles: ['tests/setup.ts'],
    css: false,
    // Its modules import their own styles.
    server: { deps: { inline: ['vant'] } },
    restoreMocks: true,
    // Busy machines take their time.
    testTimeout: 20_000,
  },
})
