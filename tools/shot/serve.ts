// Serves a page with one script, and the game's assets.
import { readFileSync } from 'node:fs'
import { createServer, type Server } from 'node:http'
import { answer } from '../../art/answer'
import { RELEASE } from '../../world/assets'
import { fileIn } from '../../world/files'

const PAGE =
  '<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,"><link rel="stylesheet" href="/assets/fonts/fonts.css"><style>html{font-family:WenKai,sans-serif}</style><body style="margin:0;background:#16323e"><canvas style="display:block"></canvas><script src="/page.js"></script>'

/**
 * Gives a file of the last build, as players get it. The build has the fonts beside its code, so they come from their source.
 */
const released = (name: string) => fileIn(name.startsWith('fonts/') ? 'assets' : `${RELEASE}/assets`, name)

/** The page with the names of the last build's lists, which the build's own page has. */
function releasedPage(): string {
  const [lists = ''] = /data-release="[^"]*"/.exec(readFileSync(`${RELEASE}/index.html`, 'utf8')) ?? []
  return PAGE.replace('<canvas', `<canvas ${lists}`)
}

/** gives the log of a fight by its name */
type Logs = (name: string) => unknown

/** `isReleased`: serves the assets of the last build instead of drawing them */
export async function served(script: string, isReleased = false, logOf: Logs = () => null): Promise<Server> {
  const own: Record<string, [type: string, body: string]> = {
    '/': ['text/html', isReleased ? releasedPage() : PAGE],
    '/page.js': ['text/javascript', script],
  }
  const server = createServer(async ({ url = '/' }, response) => {
    const { pathname } = new URL(url, 'http://localhost')
    const [, log] = /^\/log\/(.+)$/.exec(pathname) ?? []
    const [type, body] = log ? ['application/json', JSON.stringify(logOf(log) ?? null)] : (own[pathname] ?? [])
    const name = decodeURIComponent(pathname.slice('/assets/'.length))
    const asset = type === undefined ? await (isReleased ? released(name) : answer(name)) : undefined
    response.writeHead((type ?? asset) ? 200 : 404, {
      'content-type': type ?? asset?.type ?? 'text/plain',
      ...asset?.headers,
    })
    response.end(body ?? asset?.body ?? '')
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return server
}
