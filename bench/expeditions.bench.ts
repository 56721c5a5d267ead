// Measures steps through the ruins, and a covered board that is uncovered after its lord's defeat.
import { Ask, Tell } from '../proto'
import { models, UIID } from '../src/app/registry'
import { StorageKey } from '../src/app/StorageKey'
import { zq } from '../src/app/zq'
import { BattleType } from '../src/battle/FightConst'
import { samples as ruins } from '../src/dungeons/ruins/samples'
import { samples as boards } from '../src/dungeons/wonderland/samples'
import { WonderLandCell } from '../src/dungeons/wonderland/WonderLandCell'
import { WonderLandModel } from '../src/dungeons/wonderland/WonderLandModel'
import { assets, game } from '../src/engine'
import { advance, settled } from '../src/engine/testing'
import { storage } from '../src/framework'
import { open, pass, play } from '../src/playing'
import type { Figure } from './run'

export const where = 'node'

const FRAME = 1 / 60
const STEPS = 20
const [UNCOVERED, SECONDS] = [5, 4]

const say = (command: string) => zq.net.sendMsg(Ask.gmCommand, { command })

/** The page's work after the server's message about a step. */
async function timeOfMap(): Promise<number> {
  ruins.RuinsLevelPage?.()
  await open('RuinsLevelPage')
  const { net } = zq
  // The cast reaches a method that the type of `net` doesn't show. It is taken off its object,
  // hence the `call` with `net` below.
  const told = (net as unknown as { receive(id: number, body: unknown): void }).receive
  let spent = 0
  for (let step = 0; step < STEPS; step++) {
    // The numbers go from 202 to 702 in hundreds, then start again at 202.
    say(`ruins ${200 + (step % 6) * 100 + 2}`)
    await pass(0.6)
    const { meta } = models.RuinsModel as unknown as { meta: { lattice_id: number } }
    // The message is a changed copy of the model's data, made before the clock starts. Only its
    // receipt and one frame are timed.
    const next = { ...meta, lattice_id: meta.lattice_id + 100 }
    const start = performance.now()
    told.call(net, Tell.ruins, next)
    advance(FRAME)
    spent += performance.now() - start
  }
  zq.module.remove(UIID.RuinsLevelPage, true)
  return spent / STEPS
}

/** The longest frame while all cells are turned over. */
async function timeOfReveal(): Promise<number> {
  storage.set(StorageKey.FirstInWonderLand, 1)
  boards.WonderLandPage?.()
  await open('WonderLandPage')
  const model = WonderLandModel.ins
  let longest = 0
  // The first round only warms up: `longest` stays 0 until the second.
  for (const isWarm of [false, true]) {
    say('wonderland 3 seen')
    await pass(1)
    zq.gms.dispatchEvent('RemoveUpdateWonderLandMap')
    const map = model.getData('map') ?? []
    const hidden = model.getPassCfg() ?? {}
    model.setWonderLandData(
      'map',
      map.map(({ key }) => ({ key, value: { 1: 1, 2: UNCOVERED, 9: 10 }[hidden[key] ?? 0] ?? 3 })),
    )
    zq.gms.dispatchEvent('BattleResultWinClose', { fightType: BattleType.WONDERLAND, result: true } as never)
    for (let time = 0; time < SECONDS; time += FRAME) {
      const start = performance.now()
      advance(FRAME)
      longest = isWarm ? Math.max(longest, performance.now() - start) : 0
      // Waits for pending work between frames, outside the measured time.
      await settled()
    }
  }
  const cells = game.root.getComponentsInChildren(WonderLandCell)
  // Without cells `some` would be false and the check would pass, so an empty board is refused as
  // well. The check must come before the page is removed, which the cells belong to.
  if (cells.length === 0 || cells.some(({ value }) => value === 0)) {
    throw new Error('the board is still covered')
  }
  zq.module.remove(UIID.WonderLandPage, true)
  return longest
}

export async function run(): Promise<Figure[]> {
  await play()
  await assets.loadBundle('spine')
  // The entries are awaited in order, so the ruins page is removed before the board opens.
  return [
    { name: 'ruins.map', value: await timeOfMap(), unit: 'ms' },
    { name: 'wonderland.reveal', value: await timeOfReveal(), unit: 'ms' },
  ]
}
