/*
 * Creates the Vue app around PageStack and starts it before mounting.
 */
import 'virtual:uno.css'
import './app.css'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import PageStack from '@/platform/ui/PageStack.vue'
import { start } from './app'

const app = createApp(PageStack).use(createPinia())
start(app)
app.mount('#app')
