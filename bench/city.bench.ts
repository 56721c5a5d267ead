// Measures the heaven city with twenty other players and six statues.

import type { GamePage } from '../e2e/GamePage'
import { castOf } from '../world/cast/cast'
import { hostOf } from '../world/neighbours'
import { enterWorld, show, watch } from './inWorld'
import type { Figure } from './run'

export const where = 'game'

const OTHERS = 20

export { leaveWorld as close } from './inWorld'

/**
 * Holds the promise, not the game, so that later runs share one opened city, even if they begin
 * before it is ready.
 */
let opened: Promise<GamePage> | undefined

async function open(): Promise<GamePage> {
  const game = await enterWorld(({ world, state: { nid } }) => {
    // Takes at most twenty of the cast and enters their role ids as those present in the host's
    // city, before the window is shown.
    const here = castOf(world, nid).slice(0, OTHERS)
    world.common('city', hostOf(world, nid)).here = here.map(({ state }) => state.role_id)
  })
  await show(game, 'HeavenSceneWin')
  await game.shot('city')
  return game
}

export async function run(): Promise<Figure[]> {
  // Opening happens outside `watch`, so the figures cover only the city that is already on the
  // screen.
  opened ??= open()
  const [frame, calls] = await watch(await opened)
  return [
    { name: 'city.frame', value: frame, unit: 'ms' },
    { name: 'city.calls', value: calls, unit: 'calls' },
  ]
}
