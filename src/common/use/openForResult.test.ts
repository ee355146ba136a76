import { expect, it } from 'vitest'
import { emit } from '@/platform/events'
import { navigateBack, navigateTo, reLaunch, setupPages } from '@/platform/navigation'
import { openForResult } from './openForResult'

it('hands the choice to the page that asked last, not to one whose question was left open', async () => {
  const routes = ['list', 'detail', 'chooser'].map((path) => ({ path }))
  setupPages({ routes, load: () => Promise.resolve({}), onRootBack: () => {} })
  const heard: string[] = []
  const ask = (who: string) => openForResult('chooser', 'chosen', { then: () => heard.push(who) })

  reLaunch('list')
  ask('list')
  navigateBack()
  await new Promise((resolve) => setTimeout(resolve))
  navigateTo('detail')
  ask('detail')
  navigateBack()
  emit('chosen')
  expect(heard).toEqual(['detail'])
})
