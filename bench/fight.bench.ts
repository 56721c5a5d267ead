// Ten figures fight at three times the speed, with effects and numbers: JavaScript time and draw calls of a frame.
import type { GamePage } from '../e2e/GamePage'
import { enterWorld } from './inWorld'
import type { Figure } from './run'

export { leaveWorld as close } from './inWorld'

export const where = 'game'

const SEEN = 4000

let opened: Promise<GamePage> | undefined

/** Runs in the page: lets the two sides fight, and watches the frames once everybody stands there. */
async function fight(time: number): Promise<[frame: number, calls: number]> {
  const [facade, engine, debug, controller] = [
    '/src/app/zq.ts',
    '/src/engine/index.ts',
    '/src/battle/battleLog.ts',
    '/src/battle/FightCtr.ts',
  ]
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { game } = (await import(engine as string)) as typeof import('../src/engine')
  const { battleDebug } = (await import(debug as string)) as typeof import('../src/battle/battleLog')
  const { FightCtr } = (await import(controller as string)) as typeof import('../src/battle/FightCtr')
  zq.module.clear(true)
  battleDebug.battletimeScale = 3
  zq.battleMgr.testBattle(49900001, 49900002, 7)
  const wait = (ms: number) => new Promise((done) => setTimeout(done, ms))
  const data = () => zq.fightCache.getFightCache('999')
  while ((data()?.currentBout ?? 0) < 3) {
    await wait(50)
  }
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
  const [frame, calls] = await game.page.evaluate(fight, SEEN)
  return [
    { name: 'fight.frame', value: frame, unit: 'ms' },
    { name: 'fight.calls', value: calls, unit: 'calls' },
  ]
}
