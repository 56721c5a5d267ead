/*
 * Walks the fairyland path as a client would: a line-up is copied into its formation, the guards
 * are asked for, and a fight is run here until a seed gives the wanted end, which is then
 * reported. The tests read the raw values of the module, where progress, hit points of partners,
 * opened shops and bought goods lie side by side under number keys. Some of these values are
 * written directly to set up a situation, such as a fallen partner. The run has to be started with
 * `Ask.fairyland` before a fight can be reported.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { JADE } from '../../../src/app/items/things'
import { type FightOrder, fightAgain } from '../../battles'
import { ModuleId } from '../../modules'
import { collector, isRefused, type Visitor } from '../../testing'

const FAIRYLAND = ModuleId.FairylandModel
/**
 * Has to be the fight that the handler reads from its config, or the reported end would not match
 * the repeated battle.
 */
const FIGHT = 12_600_001
const keysOf = ({ state }: Visitor) => state.modules[FAIRYLAND] ?? {}

function walker(): Visitor {
  const { visitor } = collector()
  // The path has a formation of its own, so the partners of formation 1 are copied into it place
  // by place.
  for (const { key, value } of visitor.state.formations[1]?.formation_data ?? []) {
    visitor.ask(Ask.addPartner, { formation_id: FormConst.FairyLand, index: key, code: value })
  }
  return visitor
}

/** Fights for the next node as a client does, until a fight has the wanted result. */
function fight(player: Visitor, wanted = 1) {
  const node = player.player.get(FAIRYLAND, 2) + 1
  // This request also starts the run of the day, without which the handler refuses to work out any
  // guards. It sends teams for the fights ahead, but none for shops.
  const teams = player.ask(Ask.fairyland, { hard: 1 }).filter(({ id }) => id === Tell.fairylandGuards)
  const rival = teams.find(({ body }) => body.level === node)?.body.team
  // The handler picks partners by their codes; here a key above a million is enough, because no
  // shop is opened before a fight. Otherwise goods would slip in, as their keys are large, too.
  const left_hps = Object.fromEntries(Object.entries(keysOf(player)).filter(([key]) => Number(key) > 1e6)) as never
  const order: Omit<FightOrder, 'seed'> = { fightId: FIGHT, lineUp: FormConst.FairyLand, rival, shares: { left_hps } }
  for (let seed = 1; seed < 12; seed++) {
    const outcome = fightAgain(player.player, { ...order, seed })
    if (outcome?.result === wanted) {
      const verify_data = { result: wanted, begin_seed: seed, last_seed: outcome.endSeed }
      return player.ask(Ask.endFairylandFight, { hand: 1, verify_data })
    }
  }
  throw new Error(`node ${node} does not end so`)
}

test('wounds last, shops can be skipped, and fallen partners return on the next day', () => {
  const player = walker()
  fight(player)
  fight(player)
  fight(player)
  // Three victories pass nodes 1 to 3. Node 4 is a shop, which counts as passed at once, so the
  // value is 4.
  expect(player.player.get(FAIRYLAND, 2)).toBe(4)
  const fallen = player.state.formations[FormConst.FairyLand]?.formation_data[0]?.value ?? 0
  // Hit points of 0 mark a fallen partner. The next fight must neither need him nor heal him.
  player.player.state.modules[FAIRYLAND] = { ...keysOf(player), [fallen]: 0 }
  fight(player)
  expect([player.player.get(FAIRYLAND, 2), keysOf(player)[fallen]]).toEqual([5, 0])
  const told = player.wait(86_400).filter(({ id, body }) => id === Tell.moduleData && body.type === FAIRYLAND)
  // The new day sends the whole module again with only the entry 1, so the client forgets progress
  // and wounds.
  expect(told.at(-1)?.body).toMatchObject({ op: 1, data: [{ key: 1, value: 1 }] })
  expect(keysOf(player)).toEqual({ 1: 1 })
})

test('partners that exchange their growth exchange their wounds, too', () => {
  const player = walker()
  const team = player.state.formations[1]?.formation_data ?? []
  const [{ key, value: fallen } = { key: 1, value: 0 }] = team
  const fresh = Object.keys(player.state.partners).map(Number)
  // Picks a partner outside the team, who therefore has no wounds stored yet.
  const heir = fresh.find((code) => !team.some(({ value }) => value === code)) ?? 0
  player.player.state.modules[FAIRYLAND] = { ...keysOf(player), [fallen]: 0 }
  player.ask(Ask.replacePartner, { formation_id: 1, index: key, code: heir })
  // A partner without an entry counts as 10_000, full health. The swap writes that out for the one
  // who had fallen.
  expect([keysOf(player)[heir], keysOf(player)[fallen]]).toEqual([0, 10_000])
  player.ask(Ask.replacePartner, { formation_id: 1, index: key, code: fallen })
  expect([keysOf(player)[heir], keysOf(player)[fallen]]).toEqual([10_000, 0])
})

test('a shop opens at its node, and its goods have limits', () => {
  const player = walker()
  // A shop opens up to one node ahead: with nothing passed, 4 is more than 0 + 1. After the
  // command sets 3, 4 is within reach.
  expect(isRefused(player.ask(Ask.openFairylandShop, { hard: 1, level: 4 }))).toBe(true)
  player.ask(Ask.gmCommand, { command: 'fairyland 3' })
  player.ask(Ask.openFairylandShop, { hard: 1, level: 4 })
  const goods = () =>
    Object.keys(keysOf(player))
      .map(Number)
      .filter((key) => key > 4e7)
  const before = goods()
  player.ask(Ask.openFairylandShop, { hard: 1, level: 4 })
  // Opening again must not draw new goods. The order is comparable because number keys of an
  // object are listed in ascending order.
  expect([before.length, goods()]).toEqual([6, before])
  player.player.give([[JADE, 100_000]])
  const [key = 0] = before
  const buy = (num: number, goods_id_key = key) => isRefused(player.ask(Ask.buyInFairyland, { goods_id_key, num }))
  // Refused are a count above the limit, a negative one, and a key that was never offered to this
  // player. Only the last purchase goes through.
  expect([buy(99), buy(-1), buy(1, 80_000_000 + (key % 10_000_000)), buy(1)]).toEqual([true, true, true, false])
  // A count of 1 shows that the refused purchases left no trace.
  expect(keysOf(player)[key]).toBe(1)
})
