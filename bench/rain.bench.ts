// Measures the rain of red packets over the idle battle: JavaScript time and draw calls of a frame. It may take no longer
// than a frame of a fight (fight.bench.ts).
import type { GamePage } from '../e2e/GamePage'
import type { RedPaperModel } from '../src/events/themed/redPackets/RedPaperModel'
import { obey } from '../world/handlers/gm'
import { arrived, enterWorld, watch } from './inWorld'
import type { Figure } from './run'
import type { Unseen } from './unseen'

export const where = 'game'

const EVENT = 100901
/** an hour with a rain of packets, to which the clock of the world is set */
const RAINY = '12:00'
/** milliseconds until the first packets have left the screen */
const FULL = 8000

export { leaveWorld as close } from './inWorld'

let opened: Promise<GamePage> | undefined

/** Runs in the page: opens the rain; gives false until the client knows the time and no other window is open. */
async function rain(actId: number): Promise<boolean> {
  const [facade, registry, store] = ['/src/app/zq.ts', '/src/app/registry.ts', '/src/framework/storage.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { models, UIID } = (await import(registry as string)) as typeof import('../src/app/registry')
  const { storage } = (await import(store as string)) as typeof import('../src/framework/storage')
  // skips the introduction, after which packets fall in greater numbers
  storage.set(`RedPaperGuide#${actId}`, '1')
  zq.module.clear(true)
  return models.YunModel.getModel<RedPaperModel>(actId).isOpen() && zq.module.open(UIID.RedPaperWin, { actId })
}

/** Runs in the page: lets the packets fall for this time. */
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
