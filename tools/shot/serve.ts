// A page with one script, and the game's assets as the tools make them.
import { createServer, type Server } from 'node:http'
import { answer } from '../../art/answer'

const PAGE =
  '<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,"><link rel="stylesheet" href="/assets/fonts/fonts.css"><style>html{font-family:WenKai,sans-serif}</style><body style="margin:0;background:#16323e"><canvas style="display:block"></canvas><script src="/page.js"></script>'

export async function served(script: string): Promise<Server> {
  const own: Record<string, [type: string, body: string]> = {
    '/': ['text/html', PAGE],
    '/page.js': ['text/javascript', script],
  }
  const server = createServer(async ({ url = '/' }, response) => {
    const { pathname, searchParams } = new URL(url, 'http://localhost')
    const [type, body] = own[pathname] ?? []
    const asset =
      type === undefined ? await answer(decodeURIComponent(pathname.slice('/assets/'.length)), searchParams) : undefined
    response.writeHead((type ?? asset) ? 200 : 404, {
      'content-type': type ?? asset?.type ?? 'text/plain',
      ...asset?.headers,
    })
    response.end(body ?? asset?.body ?? '')
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return server
}
