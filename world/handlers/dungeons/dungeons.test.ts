/*
 * Plays the dungeon requests through a test visitor: each test puts progress straight into the
 * player's module values, sends requests, and compares the stored values, the jade or ticket count
 * and the messages that come back. Fights are first run here with `fightAgain` to find a seed that
 * wins, and the outcome is sent as the client's report. Time moves only by `wait`, which is how
 * the daily limits are seen to start again. The steps within a test build on each other, since
 * each request uses up tries that the next expectation relies on.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { WON } from '../../../src/battle/rules'
import { DemonVal } from '../../../src/dungeons/resources/DemonVal'
import { fightAgain } from '../../battles'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { SOUL_TICKET } from '../../tables/welfare/things'
import { collector, isRefused, type Visitor } from '../../testing'

const [CAMPS, RESOURCES, SOULS] = [ModuleId.TowerCampModel, ModuleId.DemonModel, ModuleId.BeastSoulCopyModel]
/**
 * Flattens the entries of all award messages into one list, so its length counts things and not
 * messages.
 */
const awards = (received: ReturnType<Visitor['take']>) =>
  received.filter(({ id }) => id === Tell.award).flatMap(({ body }) => body.data as { key: number; value: string }[])

let player: Visitor

// A new visitor for each test keeps used tries, jade and waited days from leaking into the next
// one.
beforeEach(() => {
  player = collector().visitor
})

/** The client's report of a fight that it has won. */
function won(fightId: number, lineUp?: number) {
  // Tries the seeds 1 to 29 and reports the first victory. The end seed comes from the same run,
  // since a report counts only if the result and the last seed both match.
  for (let begin_seed = 1; begin_seed < 30; begin_seed++) {
    const fight = fightAgain(player.player, { fightId, lineUp, seed: begin_seed })
    if (fight?.result === WON) {
      return { result: WON, begin_seed, last_seed: fight.endSeed }
    }
  }
  // Without this, a fight that has become too hard would show up later as a puzzling refusal.
  throw new Error(`fight ${fightId} cannot be won`)
}

describe('a resource dungeon', () => {
  const first = () => cfg.get('DemonKing').get('Barrier').get(10_001)?.fight_id as number

  test("a fight counts if the world gets the client's result", () => {
    // The report is honest except for `last_seed`, which is overwritten with 1. The claimed
    // victory alone must not be enough.
    const verify_data = won(first())
    expect(isRefused(player.ask(Ask.endDemonFight, { type: 1, verify_data: { ...verify_data, last_seed: 1 } }))).toBe(
      true,
    )
    // The refused report must leave no progress, or the next expectation would prove nothing.
    expect(player.player.get(RESOURCES, 21)).toBe(0)
    const answer = player.ask(Ask.endDemonFight, { type: 1, verify_data })
    expect([player.player.get(RESOURCES, 21), awards(answer).length]).toEqual([10_001, 2])
  })

  test('a sweep is free once a day; further ones cost jade', () => {
    // Writes the progress directly, so that sweeps are possible without winning any fights first.
    player.player.set(RESOURCES, { 21: 10_003 })
    player.player.give([[JADE, 1000]])
    const jade = () => player.player.count(JADE)
    const before = jade()
    // `one_key: 1` takes what is free: it succeeds once without touching the jade, and is refused
    // when repeated.
    expect(isRefused(player.ask(Ask.sweepDemons, { type: 0, one_key: 1 }))).toBe(false)
    expect(jade()).toBe(before)
    expect(isRefused(player.ask(Ask.sweepDemons, { type: 0, one_key: 1 }))).toBe(true)
    // With the free sweep gone, a single sweep costs 20 jade, and a second one on the same day is
    // refused.
    player.ask(Ask.sweepDemons, { type: 1, one_key: 0 })
    expect(jade()).toBe(before - 20)
    expect(isRefused(player.ask(Ask.sweepDemons, { type: 1, one_key: 0 }))).toBe(true)
    const told = player.wait(DAY).filter(({ id, body }) => id === Tell.moduleData && body.type === RESOURCES)
    // the client keeps only the values of the last message
    expect(told.at(-1)?.body.data).toContainEqual({ key: 21, value: 10_003 })
    // The day resets this value but keeps the progress of 10_003 under key 21.
    expect(player.player.get(RESOURCES, DemonVal.Sweep + 1)).toBe(0)
  })

  test("the hero's job adds a sweep; single sweeps and all at once have the same price", () => {
    player.player.set(RESOURCES, { 21: 10_003 })
    // Must be set before the first sweep, as it gives the additional free one that this test
    // counts on.
    player.state.hero.job = 3
    player.player.give([[JADE, 1000]])
    const before = player.player.count(JADE)
    // One free sweep is used singly and the rest with `one_key: 1`, so the jade is unchanged until
    // nothing free is left.
    player.ask(Ask.sweepDemons, { type: 1, one_key: 0 })
    expect(isRefused(player.ask(Ask.sweepDemons, { type: 0, one_key: 1 }))).toBe(false)
    expect([player.player.count(JADE), isRefused(player.ask(Ask.sweepDemons, { type: 0, one_key: 1 }))]).toEqual([
      before,
      true,
    ])
    // `one_key: 2` also takes sweeps that cost jade. It is charged 20, as much as the single paid
    // sweep in the test before.
    expect(isRefused(player.ask(Ask.sweepDemons, { type: 0, one_key: 2 }))).toBe(false)
    expect(player.player.count(JADE)).toBe(before - 20)
  })
})

describe('a camp tower', () => {
  // a Tuesday: the second camp is open, the first one is not
  test('sweeps have their days and prices', () => {
    // Both camps get progress, so the refusal of camp 1 can only come from the day and not from a
    // missing victory.
    player.player.set(CAMPS, { 21: 10_003, 22: 20_003 })
    player.player.give([[JADE, 1000]])
    const before = player.player.count(JADE)
    expect(isRefused(player.ask(Ask.sweepCamp, { camp: 1 }))).toBe(true)
    player.ask(Ask.sweepCamp, { one_key: 2 })
    // Sweeping everything leaves the closed camp at 0 and counts four sweeps for the open one, for
    // 60 jade together.
    expect([player.player.get(CAMPS, 11), player.player.get(CAMPS, 12)]).toEqual([0, 4])
    expect(player.player.count(JADE)).toBe(before - 60)
  })
})

describe('the soul area', () => {
  const floor = () => cfg.get('SoulArea').get('SoulArea').get(20_001)?.fight_id as number

  test('the first tries are free, further ones cost tickets', () => {
    const verify_data = won(floor())
    // The report belongs to the fight of floor 20_001. It is refused for type 1 with floor 10_001,
    // then accepted for its own floor.
    expect(isRefused(player.ask(Ask.endSoulAreaFight, { type: 1, num: 10_001, verify_data }))).toBe(true)
    const answer = player.ask(Ask.endSoulAreaFight, { type: 2, num: 20_001, verify_data })
    expect([player.player.get(SOULS, 12), player.player.get(SOULS, 2)]).toEqual([20_001, 1])
    // Matches the ids from 38_000_000 to 38_099_999: 38_012_345 / 100_000 is 380.12, which is
    // rounded down to 380.
    expect(awards(answer).some(({ key }) => Math.floor(key / 100_000) === 380)).toBe(true)
    // Takes away all tickets and marks the free tries as used, so that only tickets can pay for
    // the sweeps below.
    player.state.items[SOUL_TICKET] = 0
    player.player.set(SOULS, { 2: cfg.get('SoulArea').get('Config').fight_num })
    expect(isRefused(player.ask(Ask.sweepSoulArea, { type: 2, num: 3 }))).toBe(true)
    // Exactly three tickets for three sweeps: a remainder of 0 shows the price of one ticket each.
    player.player.give([[SOUL_TICKET, 3]])
    player.ask(Ask.sweepSoulArea, { type: 2, num: 3 })
    expect(player.player.count(SOUL_TICKET)).toBe(0)
  })

  test('packs have a daily limit', () => {
    const buy = () => isRefused(player.ask(Ask.buyForThings, { recharge_id: 150_001, type: 1, amount: 1 }))
    // The elements are evaluated from left to right: the first purchase succeeds, the second is
    // refused, and the stored count is read after both.
    expect([buy(), buy(), player.player.get(ModuleId.BeastSoulCopyGiftModel, 150_001)]).toEqual([false, true, 1])
    player.wait(DAY)
    expect(buy()).toBe(false)
  })
})
