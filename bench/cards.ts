/*
 * Gives the page a global draw function that times the same cards twice: mounted by Vue, then
 * inserted as ready markup. The markup is taken from the mounted cards, so it must be read before
 * the app is unmounted.
 */
import 'virtual:uno.css'
import '../src/app.css'
import { createPinia } from 'pinia'
import { createApp, h } from 'vue'
import type { ShownOrder } from '../src/common/api/records/order'
import OrderCard from '../src/features/orders/OrderCard.vue'

/** Draws cards, and puts the same nodes on the page by hand; milliseconds until each stands laid out. */
function draw(orders: ShownOrder[]) {
  const host = { tabIndex: 0, userInfo: { is_clerk: 2 }, show_table_number: 1, dish_ready_to_fastdone: 0 }
  const drawn = document.body.appendChild(document.createElement('div'))
  const app = createApp(() => orders.map((order) => h(OrderCard, { key: order.id, order, host }))).use(
    createPinia(),
  )
  let started = performance.now()
  app.mount(drawn)
  // Reading the height forces the browser to lay out at once, so layout falls within the measured
  // time.
  void drawn.offsetHeight
  const cards = performance.now() - started

  const markup = drawn.innerHTML
  app.unmount()
  started = performance.now()
  drawn.innerHTML = markup
  void drawn.offsetHeight
  const byHand = performance.now() - started
  drawn.remove()
  return { cards, byHand }
}

Object.assign(window, { draw })
