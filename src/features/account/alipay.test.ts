/*
 * Checks when a code from an Alipay deep link is taken, ignored or confirmed first. `follow` puts
 * a link in the system store and lets `takeAlipayCode` read it, while `$alipay` leaves the mark of
 * a recent request in storage.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { questions } from '@/platform/dialog'
import { provideServices } from '@/platform/services'
import { useSystem } from '@/store/system'
import { $alipay, takeAlipayCode } from './alipay'

beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers()
  // Vitest runs the returned function after the test, which brings the real clock back.
  return () => vi.useRealTimers()
})

const follow = (link: string) => {
  useSystem().setScheme(link)
  return takeAlipayCode('绑定？')
}
const page = 'hepanpum://package/ucenter/setting/index/index'
/**
 * `%2B` must decode to `+`, and the `==` at the end must survive the split at `=`, giving `a+b==`.
 */
const answer = `${page}?platform=alipay&auth_code=a%2Bb==`

it.each([page, `${page}?auth_code=x`, `${page}?platform=weixin&auth_code=x`, `${page}?platform=alipay`])(
  'takes no code from %s',
  async (link) => {
    await expect(follow(link)).resolves.toBeUndefined()
    // The link is cleared even when it holds no usable code, so it is not read twice.
    expect(useSystem().scheme).toBeUndefined()
  },
)

it('asks before it takes a code that this phone has not just asked for', async () => {
  // Alipay responds through a deep link, so the call itself never settles.
  provideServices(() => new Promise(() => {}))
  void $alipay()
  await expect(follow(answer)).resolves.toBe('a+b==')

  // The first answer used up the mark of the request, so the same link now raises a question.
  const again = follow(answer)
  questions[0]!.answer({ confirm: false, cancel: true })
  await expect(again).rejects.toMatchObject({ cancel: true })

  void $alipay()
  // Eleven minutes exceed the limit of ten, and the fake clock moves `Date.now` as well.
  vi.advanceTimersByTime(11 * 60_000)
  const late = follow(answer)
  questions[0]!.answer({ confirm: true, cancel: false })
  await expect(late).resolves.toBe('a+b==')
})
