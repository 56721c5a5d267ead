// Red packets fall over the idle battle: JavaScript time and draw calls of a frame. It may take no longer than one of a
// fight (fight.bench.ts).
import type { GamePage } from '../e2e/GamePage'
import type { RedPaperModel } from '../src/events/themed/redPackets/RedPaperModel'
import { obey } from '../world/handlers/gm'
import { arrived, enterWorld, watch } from './inWorld'
import type { Figure } from './run'
import type { Unseen } from './unseen'

export const where = 'game'

const EVENT = 100901
/** an hour at which they fall, whenever this is measured */
const RAINY = '12:00'
/** until the first ones leave the screen again, in ms */
const FULL = 8000

export { leaveWorld as close } from './inWorld'

let opened: Promise<GamePage> | undefined

/** Runs in the page: false as long as it doesn't know what time it is, or something else lies in the way. */
async function rain(actId: number): Promise<boolean> {
  const [facade, registry, store] = ['/src/app/zq.ts', '/src/app/registry.ts', '/src/framework/storage.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { models, UIID } = (await import(registry as string)) as typeof import('../src/app/registry')
  const { storage } = (await import(store as string)) as typeof import('../src/framework/storage')
  // whoever knows packets gets many at once
  storage.set(`RedPaperGuide#${actId}`, '1')
  zq.module.clear(true)
  return models.YunModel.getModel<RedPaperModel>(actId).isOpen() && zq.module.open(UIID.RedPaperWin, { actId })
}

/** Runs in the page: lets them fall so long. */
async function fall(time: number): Promise<void> {
  const engine = '/src/engine/index.ts'
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const begun = game.clock.now()
  await (globalThis as unknown as Unseen).passUnseen(() => game.clock.now() - begun >= time)
}

async function open(): Promise<GamePage> {
  const game = await enterWorld((player) => obey(player, ['clock', RAINY]))
  await game.until(() => game.page.evaluate(rain, EVENT), 30, 'the red packets')
  await game.see('RedPaperWin', 60)
  await game.page.evaluate(fall, FULL)
  await arrived(game, 'the red packets')
  await game.shot('rain')
  return game
}

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const [frame, calls] = await watch(await opened)
  return [
    { name: 'rain.frame', value: frame, unit: 'ms' },
    { name: 'rain.calls', value: calls, unit: 'calls' },
  ]
}
