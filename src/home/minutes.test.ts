/*
 * Checks that the awards which a window announces are exactly those that reach the bag, and that
 * they grow with the stage. Each case in `awards` names a view, its list, its button and the
 * things to count. The loop sets the stage, prepares the state, opens the view, notes what it
 * tells and compares the bag before and after the tap.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { Ask } from '../../proto'
import { FRUIT, LING_QI, PILL } from '../app/items/things'
import { ModuleId, models } from '../app/registry'
import { zq } from '../app/zq'
import { FightCtr } from '../battle/FightCtr'
import type { Node } from '../engine'
import { tap } from '../engine/testing'
import { GuildVal } from '../guild/GuildVal'
import { HatchVal } from '../life/hatch/HatchVal'
import { inFront, open, type Playing, pass, play } from '../playing'
import { BaseItem, XList } from '../ui'

let player: Playing
beforeAll(async () => {
  player = await play()
  // the fight itself isn't tested here
  vi.spyOn(FightCtr.ins, 'onReceiveData').mockImplementation(() => undefined)
})

/**
 * Reads pairs of code and count from a list, or from a single item if the node has no `XList`.
 */
const shownIn = (name: string): unknown => {
  const node = inFront(name)
  const data = node?.getComponent(XList)?.data ?? [node?.getComponent(BaseItem)?.data]
  return data.map((one) => [(one as { code: number }).code, (one as { count: number }).count])
}
const held = (thing: number) => models.BagModel.getPropsCount(thing)

const awards = [
  {
    name: 'a score of the hatchery',
    view: 'HatchScoreWin',
    list: 'baseItem3',
    button: 'round3',
    things: [FRUIT],
    // Runs before each stage, so the round at stage 400 starts from the same score and state as
    // the one at stage 30.
    begin: () =>
      player.visitor.player.set(ModuleId.HatchModel, { [HatchVal.Keys.score]: 310, [HatchVal.Keys.score_state]: '' }),
  },
  {
    name: 'a fight with the boss of the guild',
    view: 'GuildBossPage',
    list: 'listAward1',
    button: 'btnFight',
    things: [LING_QI, PILL],
    begin: () => player.visitor.player.set(ModuleId.GuildModel, { [GuildVal.Keys.fight_count]: 0 }),
  },
] as const

test.each(awards)('$name gives the awards that its window shows, and more at later stages', async (award) => {
  const brought: number[][] = []
  for (const stage of [30, 400]) {
    zq.net.sendMsg(Ask.gmCommand, { command: `stage ${stage}` })
    award.begin()
    await pass(1)
    zq.module.clear(true)
    await open(award.view)
    const told = shownIn(award.list)
    // Both stages use the same player, whose bag keeps earlier awards, so only the difference
    // counts.
    const before = award.things.map(held)
    tap(inFront(award.button) as Node)
    await pass(1)
    const more = award.things.map((thing, at) => held(thing) - (before[at] ?? 0))
    expect(told).toEqual(award.things.map((thing, at) => [thing, more[at]]))
    brought.push(more)
  }
  const [early = [], late = []] = brought
  // Each kind of thing has to grow by itself; a larger sum wouldn't be enough.
  expect(late.every((count, at) => count > (early[at] ?? 0))).toBe(true)
})
