import type { Plugin as PostcssPlugin } from 'postcss'
import type { Plugin, ResolveModulePreloadDependenciesFn } from 'vite'
import { fromRpx } from '../src/common/units.ts'

export function rpxUnits(): PostcssPlugin {
  return {
    postcssPlugin: 'rpx-units',
    Declaration(decl) {
      if (decl.value.includes('rpx')) decl.value = fromRpx(decl.value)
    },
  }
}

const kebab = (name: string) => name.replace(/\B[A-Z]/g, (letter) => '-' + letter).toLowerCase()

/** Turns `import { Popup } from 'vant'` into the one module and the one style that it needs. */
export function vantStyles(): Plugin {
  return {
    name: 'vant-styles',
    enforce: 'post',
    transform(code, id) {
      if (id.includes('node_modules') || !code.includes('vant')) return
      const changed = code.replace(/import\s*\{([^}]+)\}\s*from\s*["']vant["'];?/g, (_all, names: string) =>
        names
          .split(',')
          .map((name) => name.trim())
          .filter(Boolean)
          .map((name) => {
            const [imported = '', local = imported] = name.split(/\s+as\s+/)
            const path = `vant/es/${kebab(imported)}`
            return `import { ${imported} as ${local} } from '${path}/index.mjs';import '${path}/style/index.mjs';`
          })
          .join(''),
      )
      return changed === code ? undefined : { code: changed, map: null }
    },
  }
}

/** Vite names no files for a chunk that imports none. */
const withItself: ResolveModulePreloadDependenciesFn = (file, files, { hostType }) =>
  hostType === 'js' && !files.length ? [file] : files

/**
 * Vite asks for a chunk's scripts side by side with `modulepreload` links. But browsers remember that a module could not
 * be fetched, so after a moment without a network its page would never open again. A plain `fetch` is as parallel and can
 * be repeated: the chunk is imported only once all its files are in the browser's cache.
 */
export function fetchAhead(): Plugin {
  const createLink = 'const link = document.createElement("link");'
  const failure = 'Promise.reject(new TypeError("Failed to fetch " + dep.href))'
  const fetchScript = `if (!isCss) return fetch(dep.href).then((file) => (file.ok ? file.arrayBuffer() : ${failure}));`
  return {
    name: 'fetch-ahead',
    apply: 'build',
    config: () => ({ build: { modulePreload: { resolveDependencies: withItself } } }),
    transform(code, id) {
      if (id !== '\0vite/preload-helper.js') return
      if (!code.includes(createLink)) this.error("Vite's preload helper has changed: adapt fetchAhead.")
      return { code: code.replace(createLink, fetchScript + createLink), map: null }
    },
  }
}
