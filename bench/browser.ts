// Runs a bench in a browser page.
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { type Browser, chromium } from 'playwright-core'
import { compileForPage, ROOT } from './compile'
import type { Figure } from './run'

const PAGE =
  '<!doctype html><meta charset="utf-8"><body style="margin:0"><canvas id="game"></canvas><script src="/bench.js"></script>'

export async function openBrowser(): Promise<Browser> {
  // loaded from its own folder, from which it finds the project
  const { ensureChromium } = await import(pathToFileURL(path.join(ROOT, 'tools/setup.mjs')).href)
  return chromium.launch({ executablePath: ensureChromium(), args: ['--no-sandbox', '--enable-precise-memory-info'] })
}

export class BenchBrowser {
  private browser: Browser | undefined
  private readonly servers: Server[] = []

  /** gives a function that runs the bench once, each time on a new page */
  async open(file: string): Promise<() => Promise<Figure[]>> {
    const script = await compileForPage(file)
    const server = createServer((request, response) => {
      const isScript = request.url === '/bench.js'
      response.setHeader('content-type', isScript ? 'text/javascript' : 'text/html')
      response.end(isScript ? script : PAGE)
    })
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
    this.servers.push(server)
    this.browser ??= await openBrowser()
    const { browser } = this
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
    return async () => {
      // a small page, because the graphics chip isn't measured, and this machine may have none
      const page = await browser.newPage({ viewport: { width: 180, height: 320 } })
      page.on('pageerror', (error) => console.error(error))
      await page.goto(address)
      const figures = await page.evaluate('bench.run()')
      await page.close()
      return figures as Figure[]
    }
  }

  async close(): Promise<void> {
    await this.browser?.close()
    for (const server of this.servers) {
      server.close()
    }
  }
}
