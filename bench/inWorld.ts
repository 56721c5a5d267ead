// Measures views in the running game, in a prepared world: JavaScript time and draw calls of a frame.
import type { Request } from 'playwright-core'
import { GamePage } from '../e2e/GamePage'
import type { Views } from '../src/app/registry'
import { jump } from '../world/handlers/explore'
import type { Player } from '../world/Player'
import { teachUnseen } from './unseen'

/** the stage behind which every view is open */
const FAR = 30
/** milliseconds without a request after which all files have arrived */
const ARRIVED = 1000
const FRAMES = 90
/** pixels for each of the screen's: few, because the graphics chip isn't measured, and this machine may have none */
export const SHARPNESS = 0.25

/** Runs in the page: opens a view; gives false until the client knows the player's stage. */
async function open(view: string): Promise<boolean> {
  const [facade, registry] = ['/src/app/zq.ts', '/src/app/registry.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { UIID } = (await import(registry as string)) as typeof import('../src/app/registry')
  zq.module.clear(true)
  return zq.module.open(UIID[view as keyof typeof UIID])
}

let entered: Promise<GamePage> | undefined
/** unanswered requests of the page, and the time of the last request or answer */
const waiting = new Set<Request>()
let heard = 0

async function enter(): Promise<GamePage> {
  const game = await GamePage.open({ sharpness: SHARPNESS })
  const isOver = (request: Request) => {
    waiting.delete(request)
    heard = performance.now()
  }
  game.page.on('request', (request) => request.url().startsWith('http') && waiting.add(request))
  game.page.on('requestfinished', isOver)
  game.page.on('requestfailed', isOver)
  await game.enter()
  await teachUnseen(game.page)
  return game
}

/** Closes the game; called after all benches. */
export async function leaveWorld(): Promise<void> {
  const game = await entered
  entered = undefined
  await game?.close()
}

/** Opens the game with the player of all benches, in a world that `prepare` fills. */
export async function enterWorld(prepare: (player: Player) => void): Promise<GamePage> {
  // a crashed page doesn't answer
  if (!(await (await entered)?.page.evaluate(() => true).catch(() => false))) {
    await leaveWorld()
  }
  entered ??= enter()
  const game = await entered
  const player = [...game.world.players.values()].find((one) => one.isOnline)
  if (!player) {
    throw new Error('there is no player')
  }
  game.world.attempts.run(() => {
    jump(player, FAR + 1)
    prepare(player)
  })
  return game
}

export async function show(game: GamePage, view: keyof Views): Promise<void> {
  await game.until(() => game.page.evaluate(open, view), 30, `the way to ${view}`)
  await game.see(view, 60)
  await arrived(game, view)
}

/** waits until the page has all files that it has asked for */
export async function arrived(game: GamePage, what: string): Promise<void> {
  heard = performance.now()
  await game.until(() => waiting.size === 0 && performance.now() - heard > ARRIVED, 60, `all of ${what}`)
}

interface Watched {
  readonly frames: number
  /** whether a finger drags to and fro meanwhile */
  readonly isDragging: boolean
}

/** Runs in the page: gives the median frame in milliseconds, and the most draw calls of a frame. */
async function watchFrames({ frames, isDragging }: Watched): Promise<[frame: number, calls: number]> {
  const engine = '/src/engine/index.ts'
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const [finger, y, left, right] = [9, 640, 120, 600]
  const times: number[] = []
  const calls: number[] = []
  const { tick } = game
  let x = right
  let way = -16
  const drag = () => {
    x += way
    way = x < left || x > right ? -way : way
    game.touch.move(finger, x, y + (x - right) / 3)
  }
  if (isDragging) {
    game.touch.begin(finger, x, y)
  }
  await new Promise<void>((done) => {
    game.tick = (dt: number) => {
      const start = performance.now()
      if (isDragging) {
        drag()
      }
      tick.call(game, dt)
      times.push(performance.now() - start)
      calls.push((game.renderer?.batch as { drawCalls?: number } | undefined)?.drawCalls ?? 0)
      if (times.length >= frames) {
        done()
      }
    }
  })
  game.tick = tick
  if (isDragging) {
    game.touch.end(finger, x, y)
  }
  const sorted = times.sort((a, b) => a - b)
  return [sorted[sorted.length >> 1] ?? 0, Math.max(...calls)]
}

export const watch = (game: GamePage, isDragging = false) =>
  game.page.evaluate(watchFrames, { frames: FRAMES, isDragging })
