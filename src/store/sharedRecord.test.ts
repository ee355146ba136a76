import { expect, it, vi } from 'vitest'
import { copyOf } from '@/common/values'
import { sharedRecord } from './sharedRecord'

it('a form keeps what the user has changed, and takes the rest as another phone has saved it', async () => {
  let stored: object = { name: '粥铺', is_open: 1, hours: ['08:00~21:00'], dish: { cost: '8', count: 20 } }
  const record = sharedRecord(() => Promise.resolve(copyOf(stored)))
  const form = copyOf(await record.load())
  const send = vi.fn(() => Promise.resolve((stored = copyOf(form))))
  const save = () => record.save(form, send)

  stored = { name: '粥铺', is_open: 0, hours: [], dish: { cost: '8', count: 3 } }
  Object.assign(form, { name: '周记粥铺', fee: '2', dish: { cost: '9', count: 20 } })
  send.mockRejectedValueOnce('refused')
  await expect(save()).rejects.toBe('refused')
  const sent = { name: '周记粥铺', is_open: 0, hours: [], dish: { cost: '9', count: 3 }, fee: '2' }
  expect(form).toEqual(sent)

  stored = { ...stored, is_open: 1 }
  expect(await save()).toEqual({ ...sent, is_open: 1 })

  // What has been saved is no longer a change of this phone.
  stored = { ...stored, name: '周记' }
  expect(await save()).toEqual({ ...sent, is_open: 1, name: '周记' })
})

it('a value that is put back after a lost answer goes out, and the rest as it is stored', async () => {
  let stored = { cost: '28.00', count: 20, name: '粥' }
  const record = sharedRecord(() => Promise.resolve(copyOf(stored)))
  const form = copyOf(await record.load())
  const save = (isLost = false) =>
    record.save(form, () => {
      stored = copyOf(form)
      return isLost ? Promise.reject(undefined) : Promise.resolve()
    })

  form.cost = '9'
  await expect(save(true)).rejects.toBeUndefined()
  form.cost = '28.00'
  stored.count = 3
  await save()
  expect(stored).toEqual({ cost: '28.00', count: 3, name: '粥' })

  // Once answered, the tries before it no longer count.
  stored.cost = '30.00'
  await save()
  expect(stored.cost).toBe('30.00')
})
