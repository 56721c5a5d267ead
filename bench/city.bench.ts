// The heaven city with twenty others and six statues: JavaScript time and draw calls of a frame.
import { GamePage } from '../e2e/GamePage'
import { castOf } from '../world/cast/cast'
import { homeOf } from '../world/handlers/pvp/contests'
import type { Figure } from './run'

export const where = 'node'

const OTHERS = 20
/** until all figures are there, and as long as frames are watched, in ms */
const [ARRIVED, SEEN] = [5000, 3000]

let opened: Promise<GamePage> | undefined

/** Runs in the page. */
async function enterCity(): Promise<void> {
  const [facade, registry] = ['/src/app/zq.ts', '/src/app/registry.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { UIID } = (await import(registry as string)) as typeof import('../src/app/registry')
  zq.module.clear(true)
  zq.module.open(UIID.HeavenSceneWin)
}

async function open(): Promise<GamePage> {
  const game = await GamePage.open()
  await game.enter()
  const { world } = game
  const player = [...world.players.values()].find((one) => one.isOnline)
  if (!player) {
    throw new Error('nobody plays')
  }
  const { nid } = player.state
  world.attempts.run(() => {
    player.set(1, { 1: 30 })
    const here = castOf(world, nid).slice(0, OTHERS)
    world.common('city', homeOf(world, nid)).here = here.map(({ state }) => state.role_id)
  })
  await game.page.evaluate(enterCity)
  await game.see('HeavenSceneWin', 30)
  await game.page.waitForTimeout(ARRIVED)
  await game.shot('city')
  return game
}

/** called when all rounds are over */
export async function close(): Promise<void> {
  await (await opened)?.close()
}

/** Runs in the page: watches its frames. */
async function watch(time: number): Promise<[frame: number, calls: number]> {
  const engine = '/src/engine/index.ts'
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const times: number[] = []
  const calls: number[] = []
  const { tick } = game
  game.tick = (dt: number) => {
    const start = performance.now()
    tick.call(game, dt)
    times.push(performance.now() - start)
    calls.push((game.renderer?.batch as { drawCalls?: number } | undefined)?.drawCalls ?? 0)
  }
  await new Promise((done) => setTimeout(done, time))
  game.tick = tick
  const sorted = times.sort((a, b) => a - b)
  return [sorted[sorted.length >> 1] ?? 0, Math.max(...calls)]
}

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const game = await opened
  const [frame, calls] = await game.page.evaluate(watch, SEEN)
  return [
    { name: 'city.frame', value: frame, unit: 'ms' },
    { name: 'city.calls', value: calls, unit: 'calls' },
  ]
}
