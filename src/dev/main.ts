/** Shows the kit in all its states, at /src/dev/index.html while the development server runs. */
import 'virtual:uno.css'
import '../app.css'
import { createPinia } from 'pinia'
import { type Component, createApp } from 'vue'
import { asPagePath, navigateTo, type PageRoute, setupPages } from '@/platform/navigation'
import PageStack from '@/platform/ui/PageStack.vue'

/**
 * The glob gives a loader for each page, so a page's code is fetched when it is opened.
 */
const files = import.meta.glob<{ default: Component }>('./pages/*.vue')
/**
 * `./pages/PulledPage.vue` becomes the route `PulledPage`; `load` puts the same parts back to find
 * the file, so both must change together.
 */
const names = Object.keys(files).map((file) => file.slice('./pages/'.length, -'.vue'.length))
const routes: PageRoute[] = names.map((path) => ({ path, pullDownRefresh: path === 'PulledPage' }))

setupPages({
  routes,
  load: async (route) => (await files[`./pages/${route}.vue`]!()).default,
  onRootBack: () => {},
})
createApp(PageStack).use(createPinia()).mount('#app')
navigateTo(asPagePath('Contents'))
const { hash } = location
// `#PulledPage` opens that page after `Contents`.
if (hash) navigateTo(asPagePath(hash.slice(1)))
