// @vitest-environment node
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { expect, onTestFinished, test, vi } from 'vitest'

test('development mode serves the app although the next port is taken', { timeout: 90_000 }, async () => {
  // Port 0 lets the system pick a free port, which this server then holds.
  const other = createServer((socket) => socket.destroy()).listen(0, '127.0.0.1')
  await once(other, 'listening')
  // The demo gets the port below, so the taken one is where Vite tries first.
  const port = (other.address() as AddressInfo).port - 1
  const demo = spawn(process.execPath, ['--import', 'tsx', 'demo/main.ts', 'dev'], {
    env: { ...process.env, PORT: String(port) },
    stdio: 'ignore',
  })
  onTestFinished(() => {
    demo.kill()
    other.close()
  })

  // The fetch fails until the demo listens, so it is repeated; Vite's client script in the page
  // proves that the proxy reached Vite.
  const answer = await vi.waitFor(() => fetch(`http://127.0.0.1:${port}/`), {
    timeout: 80_000,
    interval: 200,
  })
  expect(await answer.text()).toContain('/@vite/client')
})
