import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import unocss from 'unocss/vite'
import { defineConfig } from 'vitest/config'
import { rpxUnits, vantStyles } from './scripts/vite-plugins.ts'

const dir = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  plugins: [vue(), unocss(), vantStyles()],
  resolve: { alias: { '@': dir('./src'), '~demo': dir('./demo') } },
  css: { postcss: { plugins: [rpxUnits()] } },
  build: {
    target: ['chrome103', 'safari16'],
    chunkSizeWarningLimit: 400,
    manifest: true,
    modulePreload: { polyfill: false },
    rolldownOptions: { input: { index: 'index.html', location: 'hybrid/html/location.html' } },
  },
  server: { strictPort: true, host: '127.0.0.1' },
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
