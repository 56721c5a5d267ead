// Plays the game in a browser as a player does, with a world of its own.
import { mkdirSync } from 'node:fs'
import { availableParallelism, loadavg } from 'node:os'
import { setTimeout as pause } from 'node:timers/promises'
import { type Browser, chromium, type JSHandle, type Page } from 'playwright-core'
import sharp from 'sharp'
import type { game as Game, Node } from '../src/engine'
import { ensureChromium } from '../tools/setup.mjs'
import { steady } from '../world/client'
import { parts } from '../world/handlers'
import { openWorld, type Running } from '../world/http'
import { memory } from '../world/Store'
import { servers } from '../world/servers'
import { World } from '../world/World'
import { Finger } from './Finger'
import { oldPhone } from './oldPhone'
import { Site } from './Site'

interface Spot {
  x: number
  y: number
  /** the time in seconds at which the node was there */
  time: number
}

/** Runs in the page: gives the engine's `game`. */
async function findGame(): Promise<typeof Game> {
  // a release has the engine in its first script, under a short name
  const released = document.querySelector<HTMLScriptElement>('script[src*="/code/"]')?.src
  const engine = (await import(released ?? '/src/engine/index.ts')) as object
  const isGame = (one: unknown) => typeof one === 'object' && one !== null && 'touch' in one && 'renderer' in one
  return Object.values(engine).find(isGame) as typeof Game
}

/** Runs in the page: gives the place of the topmost visible node of this name; "a/b" is a b anywhere below an a. */
function spotOf(game: typeof Game, name: string): Spot | null {
  const wanted = name.split('/').reverse()
  const fits = (node: Node): boolean => {
    let place = 0
    for (let at: Node | null = node; at && place < wanted.length; at = at.parent) {
      if (at.name === wanted[place]) {
        place++
      } else if (place === 0) {
        return false
      }
    }
    return place === wanted.length
  }
  let found: Node | null = null
  const search = (node: Node): void => {
    if (node.active) {
      found = fits(node) ? node : found
      node.children.forEach(search)
    }
  }
  search(game.root)
  const canvas = document.querySelector('canvas')?.getBoundingClientRect()
  if (!found || !canvas) {
    return null
  }
  const { x, y, width, height } = (found as Node).worldBox()
  return {
    x: canvas.left + ((x + width / 2) / game.view.width) * canvas.width,
    y: canvas.bottom - ((y + height / 2) / game.view.height) * canvas.height,
    time: performance.now() / 1000,
  }
}

/** Runs in the page: gives the names of the open windows, the lowest first. */
function windowsOpen(): string[] {
  const { zq } = globalThis as unknown as { zq: typeof import('../src/app/zq').zq }
  const { children } = zq.layerMgr.getLayer('LayerPopUp')
  return children.filter(({ active, name }) => active && /(Win|Page|View)$/.test(name)).map(({ name }) => name)
}

/** Runs in the page before its own code: makes the host ask for these mini-games before the first login. */
function wantMiniGames(minigames: readonly number[]): void {
  if (sessionStorage.getItem('hasPlayed')) {
    return
  }
  sessionStorage.setItem('hasPlayed', '1')
  let host: object | undefined
  const set = (given: object) => {
    host = Object.assign(given, { pkgInfo: { minigames } })
  }
  Object.defineProperty(globalThis, 'veVedo', { get: () => host, set })
}

/** Runs in the page before its own code: sets the account, also if the host page names another one. */
function beCalled(unique_id: string): void {
  let host: object | undefined
  const login = (answer: (given: object) => void) => answer({ code: 0, data: { unique_id, package_id: 1 } })
  const set = (given: object) => {
    host = Object.defineProperty(given, 'login', { value: login })
  }
  Object.defineProperty(globalThis, 'veVedo', { get: () => host, set })
}

/** Runs in the page before its own code: limits the frames a second, because each takes long without a graphics chip. */
function drawSeldom(pictures: number): void {
  const draw = (picture: FrameRequestCallback) => setTimeout(() => picture(performance.now()), 1000 / pictures)
  Object.assign(globalThis, { requestAnimationFrame: draw, cancelAnimationFrame: clearTimeout })
}

/** Runs in the page: draws a frame in which no time passes, while the game stands still. */
function drawAgain(game: typeof Game): void {
  game.redraw()
  Object.getPrototypeOf(game).tick.call(game, 0)
}

/** into how many patches, each of one colour, a picture is divided to be compared with another one */
const PATCHES = [36, 64] as const
/** how far a patch's red, green or blue may change, of 255 */
const SAME = 12
/** milliseconds for a busy machine, and for a client that must be compiled first */
const FIRST_LOAD = 120_000
const LOOK_AGAIN = 50
/** milliseconds after which an answer is lost, because a page that is reloaded meanwhile may never give one */
const LOST = 60_000
const MOST_TAPS = 5
/** seconds in which a new window takes no taps; the window of a new partner waits longest */
const SETTLED = 0.8
/** pixels by which a control may move and still be hit */
const NEAR = 3
/** names of the controls that close a view; a view without one is closed by a tap beside it */
const WAYS_OUT = ['btnClose', 'btnReturn', 'btnBack', 'btnBlank', 'btnCancel', 'btnSure']
const BESIDE = { x: 360, y: 20 }
/** the size of a page of which no pictures are made */
const SMALL = { width: 360, height: 640 }

/** The factor by which limits of time grow when the machine has more work than it can do. */
const slowness = (): number => Math.max(1, (2 * (loadavg()[0] ?? 0)) / availableParallelism())

export class GamePage {
  /** errors that the page has reported */
  readonly problems: string[] = []
  private readonly finger: Finger

  private constructor(
    private readonly browser: Browser,
    readonly page: Page,
    readonly world: World,
    private readonly running: Running,
    private readonly address: string,
    /** the server of a released client */
    readonly site?: Site,
  ) {
    this.finger = new Finger(page)
    page.on('pageerror', (error) => this.problems.push(error.stack ?? error.message))
    page.on('console', (message) => message.type() === 'error' && this.problems.push(message.text()))
    page.on('response', (answer) => answer.status() >= 400 && this.problems.push(`missing: ${answer.url()}`))
  }

  /**
   * `released`: plays the last build at an operator's site, on an old phone. `host`: additions to that site's host page.
   * `isGuided`: whether new players get the tutorial. `miniGames`: mini-games that the host wants before the first login.
   * `sharpness`: pixels for each of the screen's. `pictures`: frames a second; by default as many as the screen shows. Half
   * the pixels and 10 frames are enough for tests that only play.
   */
  static async open({
    isForDevelopers = true,
    released = false,
    host = '',
    isGuided = false,
    miniGames = [] as readonly number[],
    sharpness = 1,
    pictures = 0,
  } = {}): Promise<GamePage> {
    const world = new World({ parts, servers, store: memory, isForDevelopers, hasAllEvents: true })
    const running = await openWorld(world, 5200, released ? undefined : steady())
    const site = released ? await Site.open(running.port, host) : undefined
    const address = `${site?.address ?? `http://127.0.0.1:${running.port}/`}${isGuided ? '' : '?nopl=1'}`
    const browser = await chromium.launch({ executablePath: ensureChromium() })
    const page = await browser.newPage({
      viewport: { width: 720, height: 1280 },
      deviceScaleFactor: sharpness,
      hasTouch: true,
    })
    // the bundler adds calls of `__name` to functions, also to those that run in the page
    await page.addInitScript(released ? oldPhone : 'globalThis.__name = (named) => named')
    if (site) {
      await page.addInitScript(Site.gateway)
    }
    if (pictures > 0) {
      await page.addInitScript(drawSeldom, pictures)
    }
    await page.addInitScript(wantMiniGames, miniGames)
    const game = new GamePage(browser, page, world, running, address, site)
    await game.start()
    return game
  }

  /** loads the page again, as a player does who comes back */
  async start(): Promise<void> {
    await this.page.goto(this.address, { timeout: FIRST_LOAD })
  }

  /** a page of another player's browser; its limit is long because the machine may be busy */
  async another(): Promise<Page> {
    const page = await this.browser.newPage({ viewport: SMALL })
    page.setDefaultTimeout(FIRST_LOAD)
    return page
  }

  /** Opens the game for another new player. A site knows him by his browser's name, which is also the name of his account. */
  async newcomer(name: string): Promise<GamePage> {
    const page = await this.browser.newPage({ viewport: SMALL, userAgent: name, hasTouch: true })
    await page.addInitScript(oldPhone)
    await page.addInitScript(Site.gateway)
    await page.addInitScript(drawSeldom, 10)
    await page.addInitScript(beCalled, name)
    return new GamePage(this.browser, page, this.world, this.running, this.address, this.site)
  }

  /** waits until a condition of the world or the page holds */
  async until(isSo: () => boolean | Promise<boolean>, seconds: number, what = 'what was awaited'): Promise<void> {
    const begun = Date.now()
    const look = async () => isSo()
    while (!(await Promise.race([look(), pause(LOST, false, { ref: false })]))) {
      if (Date.now() - begun > seconds * 1000 * slowness()) {
        await this.shot('missing')
        throw new Error(
          `${what} did not come within ${Math.round((Date.now() - begun) / 1000)} s; see shots/missing.png`,
        )
      }
      await this.page.waitForTimeout(LOOK_AGAIN)
    }
  }

  /** runs a function in the page, where it can't use variables from around it */
  async inGame<Result, Given>(
    work: (game: typeof Game, given: Given) => Result | Promise<Result>,
    given?: Given,
  ): Promise<Result> {
    const game = await this.page.evaluateHandle(findGame)
    const found = await (game as JSHandle<typeof Game>).evaluate(work as never, given)
    await game.dispose()
    return found as Result
  }

  async isSeen(name: string): Promise<boolean> {
    return (await this.inGame(spotOf, name)) !== null
  }

  async see(name: string, seconds = 10): Promise<Spot> {
    let spot: Spot | null = null
    const look = async () => {
      spot = await this.inGame(spotOf, name)
      return spot !== null
    }
    await this.until(look, seconds, `"${name}"`)
    return spot as unknown as Spot
  }

  async gone(name: string, seconds = 10): Promise<void> {
    await this.until(async () => !(await this.isSeen(name)), seconds, `the end of "${name}"`)
  }

  /** the number of an item that the client shows */
  count(code: number): Promise<number> {
    return this.page.evaluate(async (item) => {
      const registry = '/src/app/registry.ts'
      const { models } = (await import(registry)) as typeof import('../src/app/registry')
      return models.BagModel.getItemCount(item)
    }, code)
  }

  /** waits until the control is there and has stopped moving, and gives its place */
  private async rest(name: string, seconds: number): Promise<Spot> {
    let first = await this.see(name, seconds)
    const rests = async (): Promise<boolean> => {
      const now = await this.see(name, seconds)
      if (Math.hypot(now.x - first.x, now.y - first.y) > NEAR) {
        first = now
      }
      return now.time - first.time > SETTLED
    }
    await this.until(rests, seconds, `"${name}" at rest`)
    return first
  }

  async tap(name: string, seconds = 10): Promise<void> {
    const { x, y } = await this.rest(name, seconds)
    await this.finger.tap(x, y)
  }

  /** Taps until the tap has an effect: the window of a new partner may open in front and take the tap. */
  async tapUntil(name: string, hasCome: () => boolean | Promise<boolean>, seconds = 5): Promise<void> {
    for (let tries = 0; tries < MOST_TAPS; tries++) {
      while (await this.isSeen('GainPartnerWin')) {
        await this.leave('GainPartnerWin')
      }
      await this.tap(name)
      const end = Date.now() + seconds * 1000 * slowness()
      while (Date.now() < end) {
        if (await hasCome()) {
          return
        }
        await this.page.waitForTimeout(LOOK_AGAIN)
      }
    }
    await this.shot('missing')
    throw new Error(`nothing came of ${MOST_TAPS} taps on "${name}"; see shots/missing.png`)
  }

  /** taps an edit box and replaces its text */
  async write(name: string, text: string): Promise<void> {
    await this.tapUntil(name, () => this.page.locator('input, textarea').first().isVisible())
    await this.page.keyboard.press('Control+A')
    await this.page.keyboard.insertText(text)
  }

  /** closes a view by its own button */
  async leave(view: string): Promise<void> {
    await this.see(view)
    for (const way of WAYS_OUT) {
      if (await this.isSeen(`${view}/${way}`)) {
        await this.tap(`${view}/${way}`)
        return this.gone(view)
      }
    }
    await this.finger.tap(BESIDE.x, BESIDE.y)
    await this.gone(view)
  }

  /** closes all windows above the page */
  async leaveWindows(): Promise<void> {
    const uppermost = () => this.page.evaluate(windowsOpen).then((open) => open.pop())
    for (let view = await uppermost(); view; view = await uppermost()) {
      const left = view
      // some windows close by themselves at that moment
      await this.leave(left).catch(async (error) => {
        if (await this.isSeen(left)) {
          throw error
        }
      })
    }
  }

  /** by pixels to the right and down */
  async swipe(name: string, [right, down]: readonly [number, number], seconds = 10): Promise<void> {
    const { x, y } = await this.rest(name, seconds)
    await this.finger.swipe(x, y, right, down)
  }

  /**
   * The share of the screen, 0 to 1, that looks different once the game draws it anew. No time passes meanwhile, so that only a
   * picture that is out of date differs.
   */
  async staleness(): Promise<number> {
    const look = async () => {
      const seen = sharp(await this.page.screenshot()).resize(...PATCHES, { fit: 'fill' })
      return seen.removeAlpha().raw().toBuffer()
    }
    await this.inGame((game) => void Object.assign(game, { tick: () => undefined }))
    const [before, now] = [await look(), await this.inGame(drawAgain).then(look)]
    await this.inGame((game) => void Reflect.deleteProperty(game, 'tick'))
    const differs = (value: number, at: number) => Math.abs(value - (now[at] ?? 0)) > SAME
    return before.filter(differs).length / before.length
  }

  async shot(name: string): Promise<void> {
    mkdirSync('shots', { recursive: true })
    await this.page.screenshot({ path: `shots/${name}.png` })
  }

  /** leads a new player from the terms to the home page */
  async enter(): Promise<void> {
    await this.tap('PrivacyAlertWin/btnSure', 60)
    await this.gone('PrivacyAlertWin')
    await this.tap('LoginPage/btnStart')
    await this.tap('CreateRolePage/btnSure', 30)
    await this.see('MainTabBar', 30)
    await this.gone('LoginPage')
  }

  /** cuts the connection */
  cut(): void {
    this.running.cut()
  }

  async close(): Promise<void> {
    await this.browser.close()
    this.site?.close()
    this.running.close()
  }
}
