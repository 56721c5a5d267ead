/*
 * Plays a few requests as a player and compares his deed counters before and after them, so that
 * the rules for counting are checked through the real handlers. Levels that are reset and bought
 * again must not count twice, while claims must still honour what was reached before a loss. The
 * first tests share a visitor that is made anew for each test; the one about dungeons opens a
 * visitor of its own.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask } from '../proto'
import { AdType } from '../src/app/items/AdVal'
import { DAY } from '../src/app/spans'
import { fightAgain } from './battles'
import { cfg } from './config'
import { guildOf } from './handlers/guild/records'
import { standingOf } from './measures'
import { ModuleId } from './modules'
import { GOALS } from './tables/home/goals'
import { questRows } from './tables/home/quests'
import { MERIT_OF_FIGHTS } from './tables/privileges'
import { FEATS } from './tables/welfare/duties'
import { collector, isRefused, type Visitor, visit } from './testing'

const PARTNER = 12000500
const BRACERS = 1
const LOST = 2

let visitor: Visitor

// The tests reset partners and leave the guild, so one that reused the visitor of another would
// start from spoilt values.
beforeEach(() => {
  visitor = collector().visitor
})

/** Returns how much a measure grows during an action. */
function counted(measure: string, action: () => void, { state } = visitor): number {
  // Looks up `state.deeds` on each call, because `countDeed` replaces that object: a reference
  // kept from before the action would miss the growth.
  const deeds = () => state.deeds?.[measure] ?? 0
  const before = deeds()
  action()
  return deeds() - before
}

const levels = () => visitor.state.partners[PARTNER]?.level ?? 0
/**
 * Finds the first piece above level 1, which is the forged one only if all gear of the partner has
 * been reset before.
 */
const gearLevel = () => visitor.state.partners[PARTNER]?.sub_equipments?.find(({ level = 0 }) => level > 1)?.level ?? 1

test('levels count as they are gained, not as they were asked for, and only once if they are taken back', () => {
  visitor.ask(Ask.resetAllGear, { uid: PARTNER })
  const forge = () => visitor.ask(Ask.strengthenGear, { uid: PARTNER, index: BRACERS, count: 1_000_000 })
  const gained = counted('gearLevels', forge)
  // Without `gained > 0`, a refused request would pass too, as 0 equals 1 - 1.
  expect([gained > 0, gained]).toEqual([true, gearLevel() - 1])
  visitor.ask(Ask.resetAllGear, { uid: PARTNER })
  // The entries are evaluated from left to right: level 1 after the reset, no new deeds while
  // forging, then the old level again.
  expect([gearLevel(), counted('gearLevels', forge), gearLevel()]).toEqual([1, 0, gained + 1])

  const before = levels()
  const raise = () => visitor.ask(Ask.levelPartner, { code: PARTNER, count: 2 })
  expect([counted('partnerLevels', raise), levels()]).toEqual([2, before + 2])
  visitor.ask(Ask.resetPartner, { code: PARTNER })
  // Level 3 isn't above `before + 2`, which has been counted already, so the second raise adds
  // nothing.
  expect([levels(), counted('partnerLevels', raise), levels()]).toEqual([1, 0, 3])
})

test('what was reached can be claimed after it was taken back: achievements for levels, the quest for a guild', () => {
  const { player } = visitor
  const feats = FEATS.filter(({ measure }) => measure === 'partnerLevel' || measure === 'gearLevel').map(({ id }) => id)
  const { id: quest = 0 } = questRows.find(({ target }) => target === GOALS.guild.target) ?? {}
  player.state.dutiesDone = {}
  player.state.quest = { id: quest, told: 0 }
  expect(guildOf(player)).toBeDefined()
  // `partnerLevel` is the maximum over all partners, so a single one left at a high level would
  // keep the standing up.
  for (const uid of Object.keys(player.facts.partners).map(Number)) {
    visitor.ask(Ask.resetAllGear, { uid })
    visitor.ask(Ask.resetPartner, { code: uid })
  }
  visitor.ask(Ask.leaveGuild, { msg: 1 })
  // Proves that the present state no longer suffices, so the claims below depend on what was saved
  // in `reached`.
  expect([guildOf(player), standingOf(player, 'partnerLevel')]).toEqual([undefined, 1])
  const claims = [
    ...feats.map((id) => visitor.ask(Ask.claimAchievement, { id, cid: 1 })),
    visitor.ask(Ask.claimQuest, {}),
  ]
  // Three results mean exactly two matching rows in `FEATS` and the quest; a further achievement
  // for these measures changes the length.
  expect(claims.map(isRefused)).toEqual([false, false, false])
})

test("waves without a fight don't count, nor does a minute without income", () => {
  const verify_data = { result: 1, begin_seed: 1, last_seed: 1 }
  expect(counted('waves', () => visitor.ask(Ask.endWave, { verify_data }))).toBe(0)
  visitor.wait(60)
  const claim = () => visitor.ask(Ask.claimIdleIncome, { msg: 0 })
  // Two claims may add only 1 together: the first follows a wait of 60, the second a wait of
  // merely 30.
  expect(counted('income', () => [claim(), visitor.wait(30), claim()])).toBe(1)
})

test("a dungeon counts when it is won; a lost fight, which costs no try, doesn't count", () => {
  const beginner = visit({ gm: true })
  const { player } = beginner
  beginner.ask(Ask.gmCommand, { command: 'stage 30' })
  const { id = 0, fight_id = 0 } =
    cfg
      .get('DemonKing')
      .get('Barrier')
      .values.filter((row) => row.id < 20_000)
      .at(-1) ?? {}
  player.set(ModuleId.DemonModel, { 21: id - 1 })
  // The report below needs the seed with which this fight ends, so the fight is computed first
  // from the same starting seed.
  const { endSeed = 0, result } = fightAgain(player, { fightId: fight_id, seed: 1 }) ?? {}
  expect(result).toBe(LOST)
  const merits = player.count(MERIT_OF_FIGHTS)
  const verify_data = { result: LOST, begin_seed: 1, last_seed: endSeed }
  // `beginner` must be passed: by default the deeds of the other visitor are read, and 0 would
  // prove nothing.
  expect(counted('dungeons', () => beginner.ask(Ask.endDemonFight, { type: 1, verify_data }), beginner)).toBe(0)
  expect(player.count(MERIT_OF_FIGHTS)).toBe(merits)
  player.set(ModuleId.DemonModel, { 21: 10_003 })
  expect(counted('dungeons', () => beginner.ask(Ask.sweepDemons, { type: 1, one_key: 0 }), beginner)).toBe(1)
  expect(player.count(MERIT_OF_FIGHTS)).toBe(merits + 5)
  // several sweeps with one request count like single ones
  beginner.wait(DAY)
  expect(counted('dungeons', () => beginner.ask(Ask.sweepDemons, { type: 1, one_key: 2 }), beginner)).toBe(2)
  // `merits` dates from before both requests: 1 + 2 sweeps at 5 each make 15.
  expect(player.count(MERIT_OF_FIGHTS)).toBe(merits + 15)
})

test('deeds for a watched ad count like deeds for a price', () => {
  // Returns a function, so that `counted` can read the old value before the request is sent.
  const watch = (type: number) => () => visitor.ask(Ask.noteWatchedAd, { type })
  const ways = { amass: AdType.JuLing, hunts: AdType.CangBao, searches: AdType.XunXian }
  expect(Object.entries(ways).map(([measure, type]) => counted(measure, watch(type)))).toEqual([1, 1, 1])
})
