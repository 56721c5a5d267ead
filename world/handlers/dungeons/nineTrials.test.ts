/*
 * Plays requests as a visitor with GM commands and checks the answers, the tips of refusals and
 * the values kept in the module. A prepared player fights through a helper that computes the
 * battle first and then reports the outcome as a client would. The cases follow one player through
 * a day and into the next, so the requests in each test depend on the ones before them.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { NineTrialsVal } from '../../../src/dungeons/trials/NineTrialsVal'
import { fightAgain } from '../../battles'
import { cfg } from '../../config'
import { tipOf, type Visitor, visit } from '../../testing'
import { TRIALS } from './nineTrials'

const { Keys } = NineTrialsVal

function climber(...commands: string[]): Visitor {
  const player = visit({ gm: true })
  for (const command of ['stage 30', 'partner_show', ...commands]) {
    player.ask(Ask.gmCommand, { command })
  }
  for (const [at, code] of [12000500, 12013100, 12000600, 12035200, 12000300].entries()) {
    player.ask(Ask.addPartner, { formation_id: 3, index: at + 1, code })
  }
  return player
}

/**
 * Runs the battle with seed 7 to learn the result and the end seed, then sends both as the
 * client's report. Chapter 1, stronghold 2 gives fight 12300102. `more` is spread last, so a test
 * can replace a field of the report.
 */
function fight(player: Visitor, chapter_id: number, id: number, more = {}) {
  const outcome = fightAgain(player.player, { fightId: 12_300_000 + 100 * chapter_id + id, seed: 7, lineUp: 3 })
  const verify_data = { result: Number(outcome?.result), begin_seed: 7, last_seed: Number(outcome?.endSeed), ...more }
  return player.ask(Ask.endTrialFight, { chapter_id, id, verify_data })
}

test('a stronghold is won with stars, and uses one fight of the day', () => {
  const player = climber()
  // A new player has cleared nothing in chapter 1, so only stronghold 1 is within reach.
  expect([tipOf(fight(player, 1, 2)), tipOf(fight(player, 2, 1))]).toEqual([901139, 901139])
  expect(tipOf(fight(player, 1, 1, { last_seed: 1 }))).toBe(900002)
  const told = fight(player, 1, 1)
  const stars = told.find(({ id }) => id === Tell.trialStarsOfChapter)?.body
  expect(stars.key).toBe(1)
  expect(stars.value & 1).toBe(1)
  expect([player.player.get(TRIALS, Keys.comBattle), told.filter(({ id }) => id === Tell.award).length]).toEqual([1, 1])
  // missing stars can be won without a limit, and give no other awards
  const again = fight(player, 1, 1)
  expect([player.player.get(TRIALS, Keys.comBattle), again.some(({ id }) => id === Tell.award)]).toEqual([1, false])
  // Sets the counter to the limit directly; stronghold 2 has no stars yet, so the limit applies to
  // it.
  player.player.set(TRIALS, { [Keys.comBattle]: cfg.get('Nine').get('Common').fightlimit_num ?? 0 })
  expect(tipOf(fight(player, 1, 2))).toBe(901141)
  player.wait(86_400)
  expect(tipOf(fight(player, 1, 2))).toBeUndefined()
})

test('awards for stars are paid once, sweeps are daily, and track 7 counts the stars', () => {
  const player = climber()
  expect([
    tipOf(player.ask(Ask.sweepTrials, { msg: 1 })),
    tipOf(player.ask(Ask.claimTrialStars, { id: 1, key: 0 })),
  ]).toEqual([901139, 900130])
  player.ask(Ask.gmCommand, { command: 'trials 9' })
  const isPaid = (id: typeof Ask.sweepTrials | typeof Ask.claimTrialStars) =>
    player
      .ask(id, (id === Ask.sweepTrials ? { msg: 1 } : { id: 1, key: 0 }) as never)
      .some((one) => one.id === Tell.award)
  expect([
    isPaid(Ask.claimTrialStars),
    isPaid(Ask.claimTrialStars),
    isPaid(Ask.sweepTrials),
    isPaid(Ask.sweepTrials),
  ]).toEqual([true, false, true, false])
  player.wait(86_400)
  // The new day resets the sweep counter but leaves the marks of claimed star awards.
  expect([isPaid(Ask.sweepTrials), isPaid(Ask.claimTrialStars)]).toEqual([true, false])
  const track = player.ask(Ask.claimTrialsTrack, { stage: 1 })
  expect(track.some(({ id }) => id === Tell.award)).toBe(true)
})
