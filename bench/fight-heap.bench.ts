// Measures the growth of the heap over 500 waves of the idle battle, an hour of play in a minute or two.
import { GamePage } from '../e2e/GamePage'
import { codeSize, heapSize } from './heap'
import { SHARPNESS } from './inWorld'
import type { Figure } from './run'
import { teachUnseen, type Unseen } from './unseen'

export const where = 'node'
export const isSteady = true

const WAVES = 500
/** waves until every foe and every place on the road was shown once, because they stay loaded */
const WARM_UP = 100
const MEGABYTE = 2 ** 20
/**
 * the number of measurements, of which the smallest counts, because a fight and recent effects hold more or less memory at
 * each moment
 */
const LOOKS = 6
/** the partners' levels, high enough to win for a long time */
const TEAM = { codes: [12000100, 12000300, 12000700, 12013100, 12000500], level: 180, break_level: 8, star: 10 }

/** Runs in the page: plays this many waves. */
async function playWaves(count: number): Promise<void> {
  const [facade, framework] = ['/src/app/zq.ts', '/src/framework/index.ts']
  const { zq } = (await import(facade as string)) as typeof import('../src/app/zq')
  const { log } = (await import(framework as string)) as typeof import('../src/framework')
  // as in a release, because the browser's tools would keep every line in memory
  log.enabled = false
  let begun = 0
  const onWave = () => {
    begun++
  }
  zq.gms.on('ExploreStartFight', onWave)
  await (globalThis as unknown as Unseen).passUnseen(() => begun >= count)
  zq.gms.off('ExploreStartFight', onWave)
}

async function strengthen(game: GamePage): Promise<void> {
  const [player] = game.world.players.values()
  player?.attempt(() => {
    const { codes, ...growth } = TEAM
    player.give(codes.map((code) => [code, 1] as const))
    for (const code of codes) {
      Object.assign(player.state.partners[code] ?? {}, growth)
    }
    Object.assign(player.state.formations[1] ?? {}, {
      formation_data: codes.map((value, at) => ({ key: at + 1, value })),
    })
  })
  await game.start()
  await game.tap('LoginPage/btnStart', 30)
  await game.see('MainTabBar', 30)
  await teachUnseen(game.page)
}

async function grown(): Promise<Figure[]> {
  const game = await GamePage.open({ sharpness: SHARPNESS })
  try {
    await game.enter()
    await strengthen(game)
    const devtools = await game.page.context().newCDPSession(game.page)
    const look = async () => {
      const sizes: number[] = []
      for (let look = 0; look < LOOKS; look++) {
        await game.page.evaluate(playWaves, 2)
        sizes.push(await heapSize(devtools))
      }
      const code = await codeSize(devtools)
      return { code, left: Math.min(...sizes) - code }
    }
    await game.page.evaluate(playWaves, WARM_UP)
    const before = await look()
    await game.page.evaluate(playWaves, WAVES)
    const after = await look()
    return [
      { name: 'fight.heap', value: (after.left - before.left) / MEGABYTE, unit: 'MB' },
      { name: 'fight.heap.code', value: (after.code - before.code) / MEGABYTE, unit: 'MB' },
    ]
  } finally {
    await game.close()
  }
}

let measured: Promise<Figure[]> | undefined

/**
 * Measured once, because there are enough waves. It is tried again if it fails, as the login can time out while a build runs.
 */
export function run(): Promise<Figure[]> {
  measured ??= grown().catch((error) => {
    console.error(error)
    return grown()
  })
  return measured
}
