// The land of the war is dragged about, with somebody at every place: JavaScript time of a frame.
import { GamePage } from '../e2e/GamePage'
import { castOf } from '../world/cast/cast'
import { allPositions, homeOf, warAt } from '../world/handlers/mapwar/war'
import { neighbours } from '../world/neighbours'
import type { Figure } from './run'

export const where = 'node'

const ARRIVED = 5000
const FRAMES = 90

let opened: Promise<GamePage> | undefined

/** Runs in the page. */
async function enterMap(): Promise<void> {
  const [facade, registry] = ['/src/app/zq.ts', '/src/app/registry.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { UIID } = (await import(registry as string)) as typeof import('../src/app/registry')
  zq.module.clear(true)
  zq.module.open(UIID.DivinityPage)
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
    const war = warAt(world, nid)
    const roles = neighbours(world, homeOf(world, nid)).flatMap((one) => castOf(world, one))
    const now = world.now()
    war.isPeopled = true
    for (const [at, position] of allPositions().entries()) {
      const role = roles[at % roles.length]?.state.role_id ?? 0
      war.seats[position] = { role, since: now - 60, got: now - 60, hp: 100, hurt: now }
    }
  })
  await game.page.evaluate(enterMap)
  await game.see('DivinityPage', 30)
  await game.page.waitForTimeout(ARRIVED)
  return game
}

/** called when all rounds are over */
export async function close(): Promise<void> {
  await (await opened)?.close()
}

/** Runs in the page: a finger goes to and fro, and so does the land. */
async function drag(frames: number): Promise<number> {
  const engine = '/src/engine/index.ts'
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const [y, left, right] = [640, 120, 600]
  const times: number[] = []
  const { tick } = game
  let x = right
  let way = -16
  game.touch.begin(9, x, y)
  await new Promise<void>((done) => {
    game.tick = (dt: number) => {
      const start = performance.now()
      x += way
      way = x < left || x > right ? -way : way
      game.touch.move(9, x, y + (x - right) / 3)
      tick.call(game, dt)
      times.push(performance.now() - start)
      if (times.length >= frames) {
        done()
      }
    }
  })
  game.tick = tick
  game.touch.end(9, x, y)
  const sorted = times.sort((a, b) => a - b)
  return sorted[sorted.length >> 1] ?? 0
}

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const game = await opened
  return [{ name: 'mapwar.drag', value: await game.page.evaluate(drag, FRAMES), unit: 'ms' }]
}
