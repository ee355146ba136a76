/*
 * Starts the demo server and prints its address and accounts. With the argument "dev" it starts
 * Vite first, because the server needs Vite's address as its proxy.
 */
import { createDemo } from './server'

const port = Number(process.env.PORT || 8080)

/** Starts Vite on the first free port after ours, and returns its address. */
async function startVite() {
  const { createServer } = await import('vite')
  // Without strictPort Vite moves on to a higher port when this one is taken, hence the address is
  // read back after listening.
  const vite = await createServer({ server: { port: port + 1 } })
  await vite.listen()
  return vite.resolvedUrls!.local[0]
}

const proxy = process.argv[2] === 'dev' ? await startVite() : undefined
const demo = await createDemo({ port, proxy, live: true }).catch((error: Error) => {
  // A taken port gets a hint and exit code 1; other errors go on as they are.
  if (!('code' in error) || error.code !== 'EADDRINUSE') throw error
  console.error(`Port ${port} is taken. Another one: PORT=${port + 1} npm start`)
  process.exit(1)
})

console.log(`
  禾畔铺商家端  ${demo.url}

  Accounts (password demo123):
    owner            a shop with orders coming in
    owner3           three shops
    clerk            may do everything; also clerk-noshop, clerk-noorders, clerk-stopped
    rider            delivers
    reviewing        shop under review; also refused, newcomer (no shop yet)

  SMS codes are 123456. To steer the sample shop see demo/README.md.
`)
