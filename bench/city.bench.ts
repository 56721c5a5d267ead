// The heaven city with twenty others and six statues.
import type { GamePage } from '../e2e/GamePage'
import { castOf } from '../world/cast/cast'
import { homeOf } from '../world/handlers/pvp/contests'
import { enterWorld, show, watch } from './inWorld'
import type { Figure } from './run'

export const where = 'node'

const OTHERS = 20

let opened: Promise<GamePage> | undefined

async function open(): Promise<GamePage> {
  const game = await enterWorld(({ world, state: { nid } }) => {
    const here = castOf(world, nid).slice(0, OTHERS)
    world.common('city', homeOf(world, nid)).here = here.map(({ state }) => state.role_id)
  })
  await show(game, 'HeavenSceneWin')
  await game.shot('city')
  return game
}

/** called when all rounds are over */
export async function close(): Promise<void> {
  await (await opened)?.close()
}

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const [frame, calls] = await watch(await opened)
  return [
    { name: 'city.frame', value: frame, unit: 'ms' },
    { name: 'city.calls', value: calls, unit: 'calls' },
  ]
}
