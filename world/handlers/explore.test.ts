/*
 * Plays the road of waves and its idle income through requests, as a client would, and checks the
 * player's place, the items and the pushed answers. The fights of several tests are simulated with
 * `report`, whose result goes into Ask.endWave; others send a made-up result to see whether the
 * server confirms it. Waves are begun before they are ended, because the handler judges the report
 * against what it noted at the beginning. Time passes through `wait`, which charms, income and
 * absence depend on.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { FormConst } from '../../src/app/items/teams/FormConst'
import { BattleCtr } from '../../src/battle/BattleCtr'
import type { TeamRecord } from '../../src/battle/BattleInput'
import { ExploreVal } from '../../src/home/ExploreVal'
import { fightAgain } from '../battles'
import { ModuleId } from '../modules'
import { asClient } from '../standIn'
import { stageOf } from '../tables/explore/stages'
import { type Visitor, visit } from '../testing'

/**
 * The simulation and the sent reports share this seed, so `begin_seed` names the same run that
 * produced `last_seed`.
 */
const SEED = 97
/**
 * Keys of two ExploreModel fields. The second holds the last won wave of the stage: [1, 1] is
 * stage 1 with one wave won, and [2, 0] is stage 2 before its first win.
 */
const [GUANKA, WAVE] = [1, 2]
const ids = (answer: { id: number }[]) => answer.map(({ id }) => id)
const place = ({ player }: Visitor) => [
  player.get(ModuleId.ExploreModel, GUANKA),
  player.get(ModuleId.ExploreModel, WAVE),
]

/** The client's report of a fight with the simulation's result. */
function report(
  { player }: Visitor,
  stage: number,
  wave: number,
  left?: { [slot: string]: number },
  asItWas?: TeamRecord,
) {
  // Waves count from 1 but the list from 0. A wave that the stage doesn't have gives fight 0.
  const fightId = stageOf(stage).waves[wave - 1]?.fight ?? 0
  const outcome = fightAgain(player, { fightId, seed: SEED, asItWas, ...(left && { left }) })
  // Slots from 100 up are left out, because endWave copies the reported HP into `idle.left`, which
  // the partners take into their next wave.
  const own = Object.entries(outcome?.stats.preUnitVo ?? {}).filter(([slot]) => Number(slot) < 100)
  // Without an outcome the report says result 2, the same as the lost fight below.
  return {
    verify_data: { result: outcome?.result ?? 2, begin_seed: SEED, last_seed: outcome?.endSeed ?? 0 },
    click_cnt: 0,
    pos_hp: own.map(([slot, { hp }]) => ({ key: Number(slot), value: String(hp) })),
  }
}

function win(visitor: Visitor, stage: number, wave: number, left?: { [slot: string]: number }) {
  visitor.ask(Ask.beginWave, { msg: wave })
  // The report is simulated after the wave has begun; pass `left` if the partners start with the
  // HP of an earlier wave.
  return visitor.ask(Ask.endWave, report(visitor, stage, wave, left) as never)
}

test('a won wave is simulated, paid, and followed by the next one', () => {
  const visitor = visit()
  const money = visitor.player.count(20001003)
  expect(ids(win(visitor, 1, 1))).toContain(Tell.done)
  expect(place(visitor)).toEqual([1, 1])
  expect(visitor.player.count(20001003)).toBeGreaterThan(money)
  // Stage 1 has two waves. The second is simulated with the HP that the first one left, as the
  // server has it in `idle.left`.
  const answer = win(visitor, 1, 2, visitor.state.idle.left)
  expect(place(visitor)).toEqual([2, 0])
  // the tables of a later stage come before the new place, and the confirmation comes last
  const told = ids(answer).filter((id) =>
    ([Tell.stageFights, Tell.stageWave, Tell.moduleData, Tell.award, Tell.done] as number[]).includes(id),
  )
  // A Set keeps the order of first appearance, so repeated pushes don't matter but their sequence
  // does.
  expect([...new Set(told)]).toEqual([Tell.stageFights, Tell.stageWave, Tell.moduleData, Tell.award, Tell.done])
  expect(Object.keys(visitor.state.partners)).toContain('12000300')
})

test.each([
  ['a fight with a wrong seed', { verify_data: { result: 1, begin_seed: 5, last_seed: 6 }, click_cnt: 0 }],
  ['more taps than a finger can do', { verify_data: { result: 1, begin_seed: SEED, last_seed: 1 }, click_cnt: 900 }],
  ['a lost fight', { verify_data: { result: 2, begin_seed: SEED, last_seed: 1 }, click_cnt: 0 }],
])('after %s the player is on the same stage, without an award', (_, sent) => {
  const visitor = visit()
  // Stage 25 is set directly, without playing the road up to it.
  visitor.player.attempt(() => visitor.player.set(ModuleId.ExploreModel, { [GUANKA]: 25 }))
  const before = visitor.player.copyState().items
  visitor.ask(Ask.beginWave, { msg: 1 })
  const answer = visitor.ask(Ask.endWave, { ...sent, pos_hp: [] } as never)
  // The request is answered with `done` even if the wave isn't won, so the place and the items
  // have to prove the refusal.
  expect(ids(answer)).toContain(Tell.done)
  expect([place(visitor), visitor.state.items]).toEqual([[25, 0], before])
})

test.each([0, 3])('a wave that the client has fought with the skill of torch %i is won', (torch) => {
  const visitor = visit()
  const { player } = visitor
  player.attempt(() => player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.torch_id]: torch }))
  const fightId = stageOf(1).waves[0]?.fight ?? 0
  // The client's own code makes the team here, and `report` fights with that record. The server
  // must come to the same win from its own data.
  const asItWas = asClient(player, () => new BattleCtr().MakeUserTeam(FormConst.PASS, true, true, fightId))
  visitor.ask(Ask.beginWave, { msg: 1 })
  visitor.ask(Ask.endWave, report(visitor, 1, 1, undefined, asItWas) as never)
  expect(place(visitor)).toEqual([1, 1])
})

test('charms count for the wave in which they were active, and for none after it', () => {
  const CHARM = 20116003
  const visitor = visit()
  visitor.player.attempt(() => visitor.player.set(ModuleId.ExploreModel, { [GUANKA]: 12 }))
  // `late` runs after the waiting and before the end of the wave, so charms given there arrive
  // while the wave is still open.
  const strike = (wave: number, seconds: number, late = () => {}) => {
    visitor.ask(Ask.beginWave, { msg: wave })
    visitor.wait(seconds)
    late()
    // Nothing is simulated: the report claims a win, and the charms and the seconds decide whether
    // the server confirms it.
    const verify_data = { result: 1, begin_seed: SEED, last_seed: 1 }
    visitor.ask(Ask.endWave, { verify_data, click_cnt: 0, pos_hp: [] } as never)
    return place(visitor)
  }
  // This is the control: at stage 12, ten seconds without charms don't win.
  expect(strike(1, 10)).toEqual([12, 0])
  const giveCharms = () => visitor.player.attempt(() => visitor.player.give([[CHARM, 20]]))
  giveCharms()
  // charms do nothing outside of waves
  visitor.wait(3600)
  expect(strike(1, 1000)).toEqual([12, 1])
  // The charms were used up in the 1000 seconds of the wave before, so this short wave fails.
  expect(strike(2, 10)).toEqual([12, 1])
  // charms from the end of a long wave also count in the next one
  expect(strike(2, 1000, giveCharms)).toEqual([12, 2])
  // Stage 12 has three waves, so this win leads to stage 13 with wave 0.
  expect(strike(3, 10)).toEqual([13, 0])
})

test('a won wave is paid once', () => {
  const visitor = visit()
  visitor.ask(Ask.beginWave, { msg: 1 })
  const sent = report(visitor, 1, 1)
  visitor.ask(Ask.endWave, sent as never)
  const after = visitor.player.copyState().items
  // The first answer has cleared `idle.open` and moved the place to wave 2, so the same report
  // must not count again.
  visitor.ask(Ask.endWave, sent as never)
  expect([place(visitor), visitor.state.items]).toEqual([[1, 1], after])
})

test('a client that began the last wave again, after a late answer, goes on with full HP', () => {
  const visitor = visit()
  win(visitor, 1, 1)
  visitor.player.attempt(() => {
    visitor.state.idle.left = { 1: 1 }
  })
  // No `left` is passed, so this fight has full HP although the state holds 1 HP for slot 1.
  const sent = report(visitor, 1, 2)
  // The next wave is 2, so a beginning with 1 opens nothing but sets `isFresh`. The beginning with
  // 2 keeps that flag and opens the wave, which makes the 1 HP irrelevant.
  visitor.ask(Ask.beginWave, { msg: 1 })
  visitor.ask(Ask.beginWave, { msg: 2 })
  visitor.ask(Ask.endWave, sent as never)
  expect(place(visitor)).toEqual([2, 0])
})

test('a wave is won also after hours of play, and after a change of the line-up during the wave', () => {
  const visitor = visit()
  visitor.player.give([[12000500, 1]])
  win(visitor, 1, 1)
  visitor.wait(1300)
  // The fight is simulated before the partner joins, so the report belongs to the old line-up.
  const sent = report(visitor, 1, 2, visitor.state.idle.left)
  visitor.ask(Ask.beginWave, { msg: 2 })
  // The line-up changes while the wave is open; the server must still judge the wave by the team
  // that began it.
  visitor.ask(Ask.addPartner, { formation_id: 1, index: 2, code: 12000500 })
  visitor.ask(Ask.endWave, sent as never)
  expect(place(visitor)).toEqual([2, 0])
})

test('income gathers up to the size of the store, and is claimed once', () => {
  const visitor = visit()
  const stored = () => {
    // Asking for the store doesn't empty it, so it can be read repeatedly before the claim.
    const [push] = visitor.ask(Ask.idleStore, {}).filter(({ id }) => id === Tell.idleStore)
    return Number(push?.body.reward.find(({ key }: { key: number }) => key === 20001003)?.value ?? 0)
  }
  visitor.wait(3600)
  const hour = stored()
  expect(hour).toBeGreaterThan(0)
  visitor.wait(100 * 3600)
  // 101 hours have passed, but the store holds about eight times the income of the first hour.
  expect(Math.round(stored() / hour)).toBe(8)
  const money = visitor.player.count(20001003)
  const all = stored()
  expect(ids(visitor.ask(Ask.claimIdleIncome, { msg: 0 }))).toContain(Tell.award)
  expect(visitor.player.count(20001003)).toBe(money + all)
  // The store was emptied a moment ago, so the second claim is refused with a tip.
  expect(ids(visitor.ask(Ask.claimIdleIncome, { msg: 0 }))).toContain(Tell.tip)
})

test("frequent claims don't lose fractions of rare things", () => {
  const PILL = 20110001
  const visitor = visit()
  const before = visitor.player.count(PILL)
  for (let claim = 0; claim < 24; claim++) {
    visitor.wait(600)
    visitor.ask(Ask.claimIdleIncome, { msg: 0 })
  }
  // One claim of 600 seconds is worth 0.252 pills and would round down to 0. The 24 claims
  // together make 6.048, so 6 pills must have arrived.
  expect(visitor.player.count(PILL) - before).toBe(Math.floor(0.00042 * 24 * 600))
})

test('after an absence the player gets the stages that his partners have won', () => {
  const visitor = visit()
  const after = (seconds: number) => {
    visitor.close()
    visitor.wait(seconds)
    return visitor.reconnect()
  }
  const wayOf = (seconds: number) => after(seconds).find(({ id }) => id === Tell.awayBattle)?.body
  // 300 seconds are too short for any news of battles.
  expect(wayOf(300)).toBeUndefined()
  const news = after(1300)
  const told = news.find(({ id }) => id === Tell.awayBattle)?.body
  // these waves count for tasks
  const task = news.filter(({ id, body }) => id === Tell.task && body.id === 801104).at(-1)?.body
  // `at(-1)` above takes the last push of this task, which has its final value.
  expect(Number(task?.value)).toBeGreaterThan(3)
  expect(told).toMatchObject({ before: 1, after: visitor.player.get(ModuleId.ExploreModel, GUANKA) })
  expect(told?.after).toBeGreaterThan(3)
  expect(Object.keys(visitor.state.partners)).toContain('12034100')
  // The won stages have been told once; a short absence right after doesn't tell them again.
  expect(wayOf(10)).toBeUndefined()
})
