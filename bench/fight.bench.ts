// Measures a fight of ten figures at three times the speed, with effects and numbers: JavaScript time and draw calls of a
// frame.
import type { GamePage } from '../e2e/GamePage'
import { enterWorld } from './inWorld'
import type { Figure } from './run'
import type { Unseen } from './unseen'

export { leaveWorld as close } from './inWorld'

export const where = 'game'

const SEEN = 4000

let opened: Promise<GamePage> | undefined

/** Runs in the page: starts the fight and waits until all figures are there. */
async function begin(): Promise<void> {
  const [facade, debug] = ['/src/app/zq.ts', '/src/battle/battleLog.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { battleDebug } = (await import(debug as string)) as typeof import('../src/battle/battleLog')
  zq.module.clear(true)
  battleDebug.battletimeScale = 3
  zq.battleMgr.testBattle(49900001, 49900002, 7)
  const bout = () => zq.fightCache.getFightCache('999')?.currentBout ?? 0
  await (globalThis as unknown as Unseen).passUnseen(() => bout() >= 3)
}

/** Runs in the page: measures the frames, and ends the fight. */
async function watch(time: number): Promise<[frame: number, calls: number]> {
  const [engine, controller] = ['/src/engine/index.ts', '/src/battle/FightCtr.ts']
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const { FightCtr } = (await import(controller as string)) as typeof import('../src/battle/FightCtr')
  const wait = (ms: number) => new Promise((done) => setTimeout(done, ms))
  const times: number[] = []
  const calls: number[] = []
  const { tick } = game
  game.tick = (dt: number) => {
    const start = performance.now()
    tick.call(game, dt)
    times.push(performance.now() - start)
    calls.push((game.renderer?.batch as { drawCalls?: number } | undefined)?.drawCalls ?? 0)
  }
  await wait(time)
  game.tick = tick
  FightCtr.ins.onSplitFight('999', 0)
  await wait(500)
  const sorted = times.sort((a, b) => a - b)
  return [sorted[sorted.length >> 1] ?? 0, Math.max(...calls)]
}

export async function run(): Promise<Figure[]> {
  opened ??= enterWorld(() => {})
  const game = await opened
  await game.page.evaluate(begin)
  const [frame, calls] = await game.page.evaluate(watch, SEEN)
  return [
    { name: 'fight.frame', value: frame, unit: 'ms' },
    { name: 'fight.calls', value: calls, unit: 'calls' },
  ]
}
