// Shows views in a browser without a server, as a player who has some of everything sees them.

import type { Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { build } from 'esbuild'
import type { Browser, CDPSession, Page, Request } from 'playwright-core'
import { Tell } from '../../proto'
import { castOf } from '../../world/cast/cast'
import { collector } from '../../world/testing'
import { globs } from '../globs.mjs'
import { names } from '../names.mjs'
import { type Insets, phone } from './phone'
import { served } from './serve'

/** the functions of the page, see live.ts */
interface Live {
  start(told: unknown): Promise<void>
  open(view: string, sample: number, data?: unknown): Promise<void>
  openAll(thoroughly: boolean, first: number, of: number): Promise<string[]>
  walk(pages: number): Promise<number>
  roam(times: number): Promise<void>
  countSamples(view: string): number
  sampleOf(view: string, event: number): Promise<number>
  frames(count: number): Promise<void>
  flaws(): string[]
}
type Global = { live: Live }

interface Circumstances {
  isReleased?: boolean
  /** gives the player, and the messages of his login */
  visit?: () => ReturnType<typeof collector>
  insets?: Insets
}

const AWARD = Tell.award
const PATIENCE = 400
/** milliseconds; the server may make other players ready meanwhile */
const FIRST_LOAD = 120_000
const QUIET = 4
const MOST_FLAWS = 12

let compiled: Promise<string> | undefined

/** the script of the page, compiled once for all browsers */
function liveScript(): Promise<string> {
  compiled ??= build({
    entryPoints: ['tools/shot/live.ts'],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    plugins: [globs, names],
  }).then(({ outputFiles }) => outputFiles[0]?.text ?? '')
  return compiled
}

export class ViewShots {
  /** requests of the page that aren't answered yet */
  private readonly waiting = new Set<Request>()
  /** addresses of missing files, and names of pictures that were replaced by another one */
  readonly missing: string[] = []

  private constructor(
    private readonly tab: Page,
    private readonly server: Server,
  ) {
    // pictures from the browser's cache may end without an event, or with two
    tab.on('request', (one) => one.url().startsWith('http') && this.waiting.add(one))
    tab.on('requestfinished', (one) => this.waiting.delete(one))
    tab.on('requestfailed', (one) => this.waiting.delete(one))
    tab.on('response', (answer) => answer.status() === 404 && this.missing.push(answer.url()))
    tab.on('console', (message) => this.missing.push(...(message.text().match(/no picture "[^"]+"/) ?? [])))
  }

  static async open(
    browser: Browser,
    width = 720,
    height = 1280,
    { isReleased = false, visit = () => collector({ hasAllEvents: true }), insets }: Circumstances = {},
  ): Promise<ViewShots> {
    let logOf = (_: string): unknown => null
    const server = await served(await liveScript(), isReleased, (name) => logOf(name))
    const tab = await phone(browser, width, height, insets)
    // only errors count during the login, because it logs much; later warnings count, too
    let isTold = false
    tab.on('console', (message) => {
      const matters = message.type() === 'error' || (isTold && message.type() === 'warning')
      if (matters && !message.text().includes('GL Driver Message')) {
        console.log(message.text().slice(0, 600))
      }
    })
    tab.on('pageerror', (error) => console.log(error.stack))
    const { port } = server.address() as AddressInfo
    await tab.goto(`http://127.0.0.1:${port}/`, { timeout: FIRST_LOAD })
    // messages of awards are left out, because their windows would lie over the views
    const { visitor, told: all } = visit()
    // fills the server with other players, for rankings
    castOf(visitor.world, visitor.state.nid)
    const hushed = (messages: typeof all) => messages.filter(({ id }) => id !== AWARD)
    const told = hushed(all)
    logOf = (name) => visitor.world.battleLogs.get(name)
    await tab.exposeFunction('askWorld', (id: number, body: unknown) => hushed(visitor.ask(id as never, body as never)))
    await tab.evaluate((messages) => (globalThis as unknown as Global).live.start(messages), told as never)
    isTold = true
    return new ViewShots(tab, server)
  }

  /** at least one, because opening the view then reports if this player can't reach it */
  async countSamples(view: string): Promise<number> {
    return Math.max(
      1,
      await this.tab.evaluate((name) => (globalThis as unknown as Global).live.countSamples(name), view),
    )
  }

  sampleOf(view: string, event: number): Promise<number> {
    return this.tab.evaluate(([name, id]) => (globalThis as unknown as Global).live.sampleOf(name, id), [
      view,
      event,
    ] as const)
  }

  /**
   * Opens and closes every view. `thoroughly`: with all its samples; `of`: only each second, third, … of them, beginning with
   * `first`. Gives the faults.
   */
  openAll({ thoroughly = false, first = 0, of = 1 } = {}): Promise<string[]> {
    return this.tab.evaluate(([all, from, step]) => (globalThis as unknown as Global).live.openAll(all, from, step), [
      thoroughly,
      first,
      of,
    ] as const)
  }

  /** Gives the bytes of all textures after the player has gone from the home page to this many others and back. */
  walk(pages: number): Promise<number> {
    return this.tab.evaluate((count) => (globalThis as unknown as Global).live.walk(count), pages)
  }

  /** Opens all main pages and many windows, this many times. */
  roam(times: number): Promise<void> {
    return this.tab.evaluate((count) => (globalThis as unknown as Global).live.roam(count), times)
  }

  devtools(): Promise<CDPSession> {
    return this.tab.context().newCDPSession(this.tab)
  }

  /** `data` replaces the view's samples */
  async shoot(view: string, file: string, sample = 0, data: unknown = null): Promise<void> {
    await this.tab.evaluate(
      ([name, place, own]) => (globalThis as unknown as Global).live.open(name, place, own ?? undefined),
      [view, sample, data] as const,
    )
    // pictures are drawn on demand, and some name further pictures
    for (let quiet = 0, i = 0; quiet < QUIET && i < PATIENCE; i++) {
      quiet = this.waiting.size > 0 ? 0 : quiet + 1
      await this.tab.evaluate(() => (globalThis as unknown as Global).live.frames(8))
    }
    await this.tab.screenshot({ path: file })
    const flaws = await this.tab.evaluate(() => (globalThis as unknown as Global).live.flaws())
    console.log([file, ...flaws.slice(0, MOST_FLAWS)].join('\n  '))
  }

  async close(): Promise<void> {
    await this.tab.close()
    this.server.close()
  }
}
