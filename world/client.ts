import type { Server } from 'node:http'
import { createServer } from 'vite'
import type { Client } from './http'

/** The client from its sources: what is changed shows at once. Players who are saved are no change. */
export async function developed(server: Server): Promise<Client> {
  const warmup = { clientFiles: ['./src/main.ts'] }
  const watch = { ignored: ['**/.data/**'] }
  const vite = await createServer({ server: { middlewareMode: true, hmr: { server }, warmup, watch }, appType: 'spa' })
  return vite.middlewares
}

/** The client from its sources as they are now: tests want no changes in the middle. */
export async function steady(server: Server): Promise<Client> {
  // with a store of its own it leaves that of "npm start" alone
  const vite = await createServer({
    server: { middlewareMode: true, hmr: { server }, watch: null },
    appType: 'spa',
    cacheDir: 'built/vite',
  })
  return vite.middlewares
}
