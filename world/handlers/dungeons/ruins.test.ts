/*
 * Plays whole runs through requests and looks at both the answers and the stored run. Each test
 * begins with a grown team whose saved line-up has started a run on the first layer. Layouts are
 * random, so tests look up a lattice by its event or use a command to jump to the end of a layer.
 * Waiting three days is how they bring a period to its end.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { DAY } from '../../../src/app/spans'
import { Tip } from '../../../src/app/tips'
import { LATTICES, waysFrom } from '../../../src/dungeons/ruins/map'
import { RuinsEnum } from '../../../src/dungeons/ruins/RuinsEnum'
import { bestBuffs } from '../../../src/dungeons/ruins/rules'
import type { Player } from '../../Player'
import { asAnybody } from '../../standIn'
import { LAYERS } from '../../tables/dungeons/ruins'
import { roster } from '../../tables/partners/roster'
import { MAILS } from '../../tables/social/mails'
import { dice, isRefused, tipOf, type Visitor, visit } from '../../testing'
import type { RuinsRun } from './ruins'

const { Assist, Common, Recover, Revive, Trader } = RuinsEnum.EventType
const { Ruins } = FormConst
const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }
const TEAM = [12000100, 12000300, 12034100, 12000700, 12000500]

/** partners with the usual strength of this stage */
function grown(player: Player, level: number): void {
  player.give(TEAM.map((code) => [code, 1]))
  for (const { code } of Object.values(player.state.partners)) {
    Object.assign(player.state.partners[code] ?? {}, { level, break_level: 1 })
  }
}

let player: Visitor
/**
 * Reads the state anew on each call, because a run is removed at the end of its period and
 * commands can replace its fields.
 */
const run = () => player.state.ruins as RuinsRun
const copy = () => player.state.copies[Ruins]

// The stage must be set before the line-up is saved: saving starts the run, and the run keeps the
// stage that it began with.
beforeEach(() => {
  player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  grown(player.player, 30)
  const formation_data = TEAM.map((value, at) => ({ key: at + 1, value }))
  player.ask(Ask.saveFormationCopy, { formation_id: Ruins, role: 6, formation_data, operation: [], ...NOBODY })
})

/** Puts the player one level before a lattice with this event, and gives the lattice. */
function before(type: number): number {
  const lattice = Number(Object.keys(run().events).find((one) => run().events[Number(one)] === type))
  // Lattice 503 gives 402, the middle of the level before it. For level 2 the result would be 102,
  // but the first level is entered at 101, so that is used instead.
  const at = (Math.floor(lattice / 100) - 1) * 100 + 2
  run().lattice = at < 200 ? 101 : at
  return lattice
}

test('a fight moves the player on, wounds last, and a buff must be chosen before the next fight', () => {
  const [next = 0] = waysFrom(run().lattice)
  // Lattice 801 is far from the start, so no way leads there in one step.
  expect(isRefused(player.ask(Ask.fightInRuins, { id: 801 }))).toBe(true)
  const answer = player.ask(Ask.fightInRuins, { id: next })
  const ids = answer.map(({ id }) => id)
  // the client fights with the HP that it knew
  expect(ids.indexOf(Tell.ruinsFight)).toBeLessThan(ids.indexOf(Tell.formationCopy))
  expect([run().lattice, run().passed, run().offered.length]).toEqual([next, [101], 3])
  expect(Object.keys(copy()?.hps ?? {}).length).toBeGreaterThanOrEqual(TEAM.length)
  const [after = 0] = waysFrom(next)
  // The way is right, but the three offered buffs are still waiting for a choice.
  expect(isRefused(player.ask(Ask.fightInRuins, { id: after }))).toBe(true)
  const [buff] = run().offered
  // Choices are numbered from 1. The second, identical request is refused because the offer is
  // gone.
  player.ask(Ask.chooseRuinsBuff, { id: 1 })
  expect([run().buffs, run().offered, isRefused(player.ask(Ask.chooseRuinsBuff, { id: 1 }))]).toEqual([
    [buff],
    [],
    true,
  ])
})

test('a choice of buffs never has one buff in two strengths', () => {
  vi.spyOn(player.world, 'random').mockImplementation(dice(8))
  const choices = Array.from({ length: 12 }, () => {
    // Returns to the start and drops the open offer, which would otherwise block the next fight.
    Object.assign(run(), { lattice: 101, offered: [] })
    // wounds last, so a dozen real fights would be too many
    Object.assign(copy() ?? {}, { hps: {} })
    player.ask(Ask.fightInRuins, { id: waysFrom(101)[0] })
    return run().offered
  })
  // `bestBuffs` would merge two strengths of one buff, so a count below 3 would reveal such a
  // pair.
  expect(asAnybody(() => choices.map((offered) => bestBuffs(offered).length))).toEqual(choices.map(() => 3))
})

test('springs heal living partners, altars fallen ones, and a pill both', () => {
  // The first partner has fallen and the second has 2000 HP. Partners that aren't listed have full
  // HP, which `two` reads as 10000.
  const hps = { [TEAM[0] as number]: 0, [TEAM[1] as number]: 2000 }
  const two = () => TEAM.slice(0, 2).map((code) => copy()?.hps?.[code] ?? 10_000)
  const wound = () => Object.assign(copy() ?? {}, { hps })
  wound()
  player.ask(Ask.reviveInRuins, { id: before(Recover) })
  // The spring adds half of the full HP: 2000 + 5000 = 7000, and the fallen partner stays at 0.
  expect(two()).toEqual([0, 7000])
  wound()
  player.ask(Ask.reviveInRuins, { id: before(Revive) })
  // The altar raises the fallen partner to 5000 and leaves the living one at 2000.
  expect(two()).toEqual([5000, 2000])
  // Refused for want of the pill, which is given on the next line.
  expect(isRefused(player.ask(Ask.buyRuinsRevival, { msg: 1 }))).toBe(true)
  player.player.give([[20110065, 1]])
  player.ask(Ask.buyRuinsRevival, { msg: 1 })
  expect(two()).toEqual([10_000, 10_000])
  // partners without wounds can't be healed
  player.player.give([[20110065, 1]])
  // The refusal comes before the payment, so the pill is still there.
  expect([isRefused(player.ask(Ask.buyRuinsRevival, { msg: 1 })), player.player.count(20110065)]).toEqual([true, 1])
  // nor are they needed behind the last layer
  player.ask(Ask.gmCommand, { command: `ruins ${LATTICES.at(-1)} ${LAYERS}` })
  // The wounds are needed here: without them the request would be refused because everybody is
  // well, not because the way is over.
  wound()
  expect([tipOf(player.ask(Ask.buyRuinsRevival, { msg: 1 })), player.player.count(20110065)]).toEqual([
    Tip.wayIsOver,
    1,
  ])
})

test("fallen partners can't join, and the line-up can't be replaced during a run", () => {
  const [first = 0, ...others] = TEAM
  const places = (codes: readonly number[]) => codes.map((value, at) => ({ key: at + 1, value }))
  const order = { formation_id: Ruins, role: 6, operation: [], ...NOBODY }
  // A partner with 0 HP counts as fallen; the others have no entry and are at full strength.
  Object.assign(copy() ?? {}, { hps: { [first]: 0 } })
  expect(isRefused(player.ask(Ask.saveFormationCopy, { ...order, formation_data: places(TEAM) }))).toBe(true)
  // Changing the members during a run is allowed as long as the fallen partner is left out.
  expect(isRefused(player.ask(Ask.changeCopyMembers, { ...order, formation_data: places(others) }))).toBe(false)
  expect(isRefused(player.ask(Ask.changeCopyMembers, { ...order, formation_data: places(TEAM) }))).toBe(true)
})

test('a helper stays until the end of the run, and a trader sells one thing', () => {
  const assist = before(Assist)
  const [code = 0] = run().helpers[assist] ?? []
  player.ask(Ask.chooseRuinsHelper, { id: assist, num: 1 })
  // The helper belongs to the copy of the line-up only and doesn't become one of the player's
  // partners.
  expect([copy()?.helpers, player.state.partners[code]]).toEqual([[code], undefined])
  // The helper can fill a place in the line-up although the player doesn't own it.
  const formation_data = [{ key: 1, value: code }]
  expect(
    isRefused(
      player.ask(Ask.changeCopyMembers, { formation_id: Ruins, role: 6, formation_data, operation: [], ...NOBODY }),
    ),
  ).toBe(false)
  const trader = before(Trader)
  // With nothing to pay with, goods number 1 is refused; number 9 doesn't exist among the trader's
  // goods.
  player.state.items = {}
  expect(isRefused(player.ask(Ask.tradeInRuins, { id: trader, shop_index: 1 }))).toBe(true)
  expect(isRefused(player.ask(Ask.tradeInRuins, { id: trader, shop_index: 9 }))).toBe(true)
  // Index 0 buys nothing and just walks on, which works without any items.
  player.ask(Ask.tradeInRuins, { id: trader, shop_index: 0 })
  expect(run().lattice).toBe(trader)
})

test('the award of a layer is paid once and leads to the next layer; the run ends with its period', () => {
  expect([
    isRefused(player.ask(Ask.claimRuinsLayer, { msg: 1 })),
    isRefused(player.ask(Ask.goDeeper, { msg: 1 })),
  ]).toEqual([true, true])
  // Goes straight to the last level, where the layer's award can be claimed without fighting the
  // way there.
  player.ask(Ask.gmCommand, { command: 'ruins 901' })
  expect(
    [player.ask(Ask.claimRuinsLayer, { msg: 1 }), player.ask(Ask.claimRuinsLayer, { msg: 1 })].map(isRefused),
  ).toEqual([false, true])
  player.ask(Ask.goDeeper, { msg: 1 })
  // Layer 2 starts at lattice 101 again, with events of its own.
  expect([run().layer, run().lattice, run().events[201] !== undefined]).toEqual([2, 101, true])
  expect(Object.values(run().events)).toContain(Common)
  const told = player.wait(3 * DAY).map(({ id }) => id)
  expect([told.includes(Tell.formationGone), player.state.ruins, copy()]).toEqual([true, undefined, undefined])
})

test('an unclaimed layer award is sent by mail at the end of the period', () => {
  const letters = () => player.state.mailbox?.mails.filter(({ code }) => code === MAILS.due) ?? []
  player.ask(Ask.gmCommand, { command: 'ruins 901' })
  // The player is away when the period ends, so the award can't be claimed by request any more.
  player.close()
  player.wait(3 * DAY)
  player.reconnect()
  expect(letters().map(({ title_placeholder }) => title_placeholder)).toContainEqual(['「太古遗迹」未领奖励'])
  // Settling by mail runs the same claim, so the layer also counts as passed.
  expect(player.state.ruinsPassed).toBe(1)
})

test('a client that returns after the period hears that its line-up has ended', () => {
  const isTold = () =>
    player.reconnect().some(({ id, body }) => id === Tell.formationGone && body.formation_id === Ruins)
  // Within the period a reconnect doesn't report the line-up as gone.
  expect(isTold()).toBe(false)
  player.close()
  player.wait(3 * DAY)
  expect(isTold()).toBe(true)
})

test('no partner is offered twice; without partners to offer there is a trader', () => {
  const { helpers } = run()
  const all = Object.values(helpers).flat()
  // The layer has more than one place with helpers, so the comparison also covers repeats between
  // two places.
  expect([Object.keys(helpers).length > 1, new Set(all).size]).toEqual([true, all.length])
  // Owning the whole roster leaves nobody to offer. The current layer is already laid out, so the
  // test must go on to the next one to see the effect.
  player.player.give(roster.map(({ id }) => [id, 1]))
  player.ask(Ask.gmCommand, { command: 'ruins 901' })
  player.ask(Ask.claimRuinsLayer, { msg: 1 })
  player.ask(Ask.goDeeper, { msg: 1 })
  expect(Object.values(run().events)).not.toContain(Assist)
})
