/*
 * Checks that a page which has asked and got no choice no longer hears the event when another page
 * asks later. Both pages open the same chooser, and the event comes just after the second chooser
 * has closed.
 */
import { expect, it } from 'vitest'
import { emitEvent } from '@/platform/events'
import { asPagePath, navigateBack, navigateTo, reLaunch, setupPages } from '@/platform/navigation'
import { openForResult } from './openForResult'

declare module '@/platform/events' {
  interface AppEvents {
    chosen: void
  }
}

it('hands the choice to the page that asked last, not to one whose question was left open', async () => {
  const routes = ['list', 'detail', 'chooser'].map((path) => ({ path }))
  setupPages({ routes, load: () => Promise.resolve({}), onRootBack: () => {} })
  const heard: string[] = []
  const ask = (who: string) => openForResult(asPagePath('chooser'), 'chosen', { then: () => heard.push(who) })

  reLaunch(asPagePath('list'))
  ask('list')
  navigateBack()
  // Listening stops in a timeout after the chooser's unload, so this lets the stop for `list` run
  // first.
  await new Promise((resolve) => setTimeout(resolve))
  navigateTo(asPagePath('detail'))
  ask('detail')
  navigateBack()
  emitEvent('chosen')
  expect(heard).toEqual(['detail'])
})
