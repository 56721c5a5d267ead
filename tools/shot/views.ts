// Views at work in a browser, without a server: a player who has some of everything opens them.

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

/** what the page offers, see live.ts */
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
  /** who comes back to his world, and what he is told there */
  visit?: () => ReturnType<typeof collector>
  insets?: Insets
}

const AWARD = Tell.award
const PATIENCE = 400
/** milliseconds; whoever serves the page makes other players ready meanwhile */
const FIRST_LOAD = 120_000
const QUIET = 4
const MOST_FLAWS = 12

let compiled: Promise<string> | undefined

/** the same for all browsers */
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
  /** what the page has asked for and not got yet */
  private readonly waiting = new Set<Request>()
  /** addresses of files that aren't there, and names of pictures for which another one stands in */
  readonly missing: string[] = []

  private constructor(
    private readonly tab: Page,
    private readonly server: Server,
  ) {
    // pictures out of the memory may end without a word, or end twice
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
    // a login says much; once it is over, warnings are worth a look too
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
    // awards that wait for each other would lie over the views
    const { visitor, told: all } = visit()
    // others, for rankings
    castOf(visitor.world, visitor.state.nid)
    const hushed = (messages: typeof all) => messages.filter(({ id }) => id !== AWARD)
    const told = hushed(all)
    logOf = (name) => visitor.world.battleLogs.get(name)
    await tab.exposeFunction('askWorld', (id: number, body: unknown) => hushed(visitor.ask(id as never, body as never)))
    await tab.evaluate((messages) => (globalThis as unknown as Global).live.start(messages), told as never)
    isTold = true
    return new ViewShots(tab, server)
  }

  /** at least one: whoever opens a view to which nothing leads this player hears so */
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
   * Opens and closes every view. `thoroughly`: with all its samples; `of`: only each second, third, … of them, beginning
   * with `first`. Gives what went wrong.
   */
  openAll({ thoroughly = false, first = 0, of = 1 } = {}): Promise<string[]> {
    return this.tab.evaluate(([all, from, step]) => (globalThis as unknown as Global).live.openAll(all, from, step), [
      thoroughly,
      first,
      of,
    ] as const)
  }

  /** What textures take after a player has gone from the home page to so many others and back, in bytes. */
  walk(pages: number): Promise<number> {
    return this.tab.evaluate((count) => (globalThis as unknown as Global).live.walk(count), pages)
  }

  /** Goes to all main pages and to many windows, so many times. */
  roam(times: number): Promise<void> {
    return this.tab.evaluate((count) => (globalThis as unknown as Global).live.roam(count), times)
  }

  devtools(): Promise<CDPSession> {
    return this.tab.context().newCDPSession(this.tab)
  }

  /** `data` in place of the view's samples */
  async shoot(view: string, file: string, sample = 0, data: unknown = null): Promise<void> {
    await this.tab.evaluate(
      ([name, place, own]) => (globalThis as unknown as Global).live.open(name, place, own ?? undefined),
      [view, sample, data] as const,
    )
    // pictures are drawn when they are asked for first, and lead to others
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
