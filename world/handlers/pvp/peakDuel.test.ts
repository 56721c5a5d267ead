/*
 * Plays through a daily contest as a visiting player and checks the messages, letters and stored
 * records that result. A test signs the player up, moves time on with `wait` or the developer's
 * commands, and then picks the interesting bodies out of the answer with `pushes`. The order of
 * these calls matters: fights need a registration and the right hours, and a bet needs a drawn
 * bracket. The later tests write scores straight into the world's shared record to place the
 * player near the limit for qualification.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { ENTRANTS } from '../../../src/pvp/peak_duel/PeakDuelVal'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { placeOf } from '../../ranks'
import { CONTESTS } from '../../tables/social/mails'
import { isRefused, type Visitor, visit } from '../../testing'
import { seeded, stepAfter } from '../../tournament'

/**
 * Keeps the order of arrival, so `[0]` is the first message of a kind and `.at(-1)` the latest
 * state.
 */
const pushes = (received: ReturnType<Visitor['take']>, id: number) =>
  // biome-ignore lint/suspicious/noExplicitAny: bodies of any message
  received.filter((one) => one.id === id).map(({ body }) => body as any)

/**
 * A constant random number makes runs repeatable, which the comparison of letters from separate
 * guests depends on.
 */
function guest(random = 0.5): Visitor {
  const player = visit({ gm: true, random: () => random })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  return player
}
const at = (player: Visitor, stage: string) => player.ask(Ask.gmCommand, { command: `peakduel ${stage}` })
/**
 * Ten hours in seconds, the unit that `wait` takes.
 */
const TO_NOON = 10 * 3600

test('the best two can only meet in the final', () => {
  // Neighbours in the list meet first, and their seeds add up to 9. Seeds 1 and 2 stand in
  // different halves, so they can't meet earlier.
  expect(seeded([1, 2, 3, 4, 5, 6, 7, 8])).toEqual([1, 8, 4, 5, 2, 7, 3, 6])
  const steps = [
    { stage: 1, seconds: 10 },
    { stage: 2, seconds: 5 },
  ]
  // A step ends just before its last second is full: 9 is still step 0, 10 is step 1. After the
  // total of 15 seconds the last step stays, as 99 shows.
  expect([0, 9, 10, 99].map((seconds) => stepAfter(steps, seconds))).toEqual([0, 0, 1, 1])
})

test('a player who signs up fights for a place', () => {
  const player = guest()
  expect(isRefused(player.ask(Ask.fightPeakDuel, { msg: 0 }))).toBe(true)
  const [told] = pushes(player.ask(Ask.signUpForPeakDuel, { msg: 0 }), Tell.ownPeakDuelRank)
  expect([told.stage, told.order > 0, isRefused(player.ask(Ask.signUpForPeakDuel, { msg: 0 }))]).toEqual([
    1,
    true,
    true,
  ])
  player.wait(TO_NOON)
  const answer = player.ask(Ask.fightPeakDuel, { msg: 0 })
  const [{ extend, seed }] = pushes(answer, Tell.peakDuelFight)
  // The points in `extend[0]` are positive exactly when the fight was won; a defeat must not raise
  // the score of 860.
  expect([seed > 0, extend[0] > 0]).toEqual([true, pushes(answer, Tell.battleResult)[0].result === 1])
  expect(pushes(answer, Tell.peakDuelMatch)).toMatchObject([{ stage: 2, match_times: 1, score: 860 + extend[0] }])
  expect(pushes(player.ask(Ask.peakDuelLogs, { msg: 0 }), Tell.peakDuelLog)).toMatchObject([
    { champion_type: 64, to_info: {} },
  ])
  // With the fight above, these four use up the five free matches, so the sixth is refused.
  for (let more = 0; more < 4; more++) {
    player.ask(Ask.fightPeakDuel, { msg: 0 })
  }
  expect(isRefused(player.ask(Ask.fightPeakDuel, { msg: 0 }))).toBe(true)
  player.state.items[20001002] = 40
  expect([1, 2].map(() => isRefused(player.ask(Ask.buyPeakDuelFights, { num: 1 })))).toEqual([false, true])
  // a match that is no longer possible can't be bought
  player.wait(7 * 3600)
  // Restores the amount that paid for the first purchase, so that an empty purse isn't what makes
  // this one fail.
  player.state.items[20001002] = 40
  expect(isRefused(player.ask(Ask.buyPeakDuelFights, { num: 1 }))).toBe(true)
})

test('bought matches stay for the next contests until they are fought', () => {
  const player = guest()
  const numbers = () => {
    const [told] = pushes(player.ask(Ask.ownPeakDuelRank, { msg: 0 }), Tell.ownPeakDuelRank)
    return [told.buy_times, told.match_times]
  }
  player.ask(Ask.signUpForPeakDuel, { msg: 0 })
  player.wait(TO_NOON)
  player.state.items[JADE] = 1000
  player.ask(Ask.buyPeakDuelFights, { num: 3 })
  for (let match = 0; match < 6; match++) {
    player.ask(Ask.fightPeakDuel, { msg: 0 })
  }
  // Six fights use the five free matches and one of the three bought ones. The count of bought
  // matches drops to 2 only when the next contest begins.
  expect(numbers()).toEqual([3, 6])
  // a player who is online is told of the new contest
  expect(pushes(player.wait(DAY), Tell.peakDuelTries).at(-1)).toMatchObject({ buy_times: 2, match_times: 0 })
  player.close()
  player.wait(3 * DAY)
  player.reconnect()
  expect(numbers()).toEqual([2, 0])
})

test('a player can sign up in the afternoon, but not in the evening', () => {
  const player = guest()
  player.wait(TO_NOON + 4 * 3600)
  expect(isRefused(player.ask(Ask.fightPeakDuel, { msg: 0 }))).toBe(true)
  expect(pushes(player.ask(Ask.signUpForPeakDuel, { msg: 0 }), Tell.ownPeakDuelRank)[0]).toMatchObject({
    stage: 2,
    score: 860,
  })
  expect(pushes(player.ask(Ask.fightPeakDuel, { msg: 0 }), Tell.peakDuelFight)).toHaveLength(1)
  const late = guest()
  late.wait(TO_NOON + 7 * 3600)
  expect(isRefused(late.ask(Ask.signUpForPeakDuel, { msg: 0 }))).toBe(true)
})

test('a bet, six rounds, and a champion', () => {
  const player = guest()
  const race = at(player, '3')
  const { role_id } = player.state
  const { list } = pushes(race, Tell.peakDuelRace).at(-1)
  expect([list.length, new Set(list.map((one: { role_id: number }) => one.role_id)).size]).toEqual([64, 64])
  expect(pushes(player.ask(Ask.peakDuelCandidates, { msg: 0 }), Tell.peakDuelCandidates)[0].list).toHaveLength(3)
  // The second bet is refused, and the guess read near the end is still 1.
  expect([1, 4].map((index) => isRefused(player.ask(Ask.guessPeakDuel, { index })))).toEqual([false, true])

  const first = pushes(at(player, '4'), Tell.peakDuelTries).at(-1)
  expect([first.stage, first.type, first.status, first.rival > 0, first.uuid]).toEqual([4, 1, 2, true, ''])
  expect(
    pushes(player.ask(Ask.peakDuelPlayer, { role_id: first.rival }), Tell.peakDuelRival)[0].rival.stance.length,
  ).toBeGreaterThan(0)
  // Six minutes lead past the wait before the first fight, so the stage now names a battle log
  // that the world has kept.
  player.wait(6 * 60)
  const watched = pushes(player.reconnect(), Tell.peakDuelStage).at(-1)
  expect([watched.status, player.world.battleLogs.get(watched.uuid) !== undefined]).toEqual([1, true])

  // The jump to stage 5 makes up for each round on the way. The 64 racers halve six times, from 32
  // winners down to 1.
  const rounds = pushes(at(player, '5'), Tell.peakDuelWinners).slice(-6)
  expect(rounds.map(({ type, role_list }) => [type, role_list.length])).toEqual([
    [2, 32],
    [3, 16],
    [4, 8],
    [5, 4],
    [6, 2],
    [7, 1],
  ])
  expect(pushes(player.ask(Ask.peakDuelLogs, { msg: 0 }), Tell.peakDuelLog)[0]).toMatchObject({ champion_type: 32 })
  expect(player.world.players.get(role_id)?.state.peakDuel?.guess).toBe(1)
  // the next contest begins at midnight
  const next = pushes(player.wait(86_400), Tell.peakDuelTries).at(-1)
  expect([next.order, next.index, next.match_times]).toEqual([0, 0, 0])
})

test('a player with one login a day gets the prizes of each contest', () => {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  // The prefix also lets the letters for a correct guess through, so their title must begin like
  // that of the contest.
  const prizes = () =>
    (player.state.mailbox?.mails ?? []).flatMap(({ title_placeholder: [name = ''] = [], attachments = [] }) =>
      name.startsWith(CONTESTS.peakDuel)
        ? [[name, new Set(attachments.map(({ key }) => key)).size === attachments.length]]
        : [],
    )
  player.ask(Ask.gmCommand, { command: 'clock 12:30' })
  player.wait(60)
  player.ask(Ask.signUpForPeakDuel, { msg: 0 })
  player.close()
  player.wait(DAY)
  // for the qualification and for the bracket, with each thing once
  expect(prizes()).toEqual([1, 2].map(() => [CONTESTS.peakDuel, true]))
  player.reconnect()
  player.ask(Ask.gmCommand, { command: 'clock 19:30' })
  player.wait(60)
  player.ask(Ask.guessPeakDuel, { index: 4 })
  player.close()
  // These 30 hours cross two midnights, but only the bet brings a letter, because the old
  // registration doesn't count for later contests.
  player.wait(DAY + 6 * 3600)
  expect(prizes().slice(2)).toEqual([[CONTESTS.peakGuess, true]])
})

test("a player keeps the place from the morning, also if the world doesn't run in the afternoon", () => {
  const lettersAfter = (hours: number) => {
    // with this random number a fixed part of the cast wins each hour
    const player = guest(0.36)
    const { world, state } = player
    player.ask(Ask.gmCommand, { command: 'clock 15:02' })
    player.wait(0)
    player.ask(Ask.signUpForPeakDuel, { msg: 0 })
    const { scores } = world.common('peakDuel', 9)
    // the cast wins some more fights before the evening
    scores[state.role_id] = (Object.values(scores).sort((a, b) => b - a)[ENTRANTS - 4] ?? 0) + 60
    player.close()
    player.wait(hours * 3600)
    const mails = state.mailbox?.mails.filter(({ title_placeholder: [name] = [] }) => name === CONTESTS.peakDuel)
    return mails?.map(({ attachments, send_time }) => [attachments, send_time])
  }
  const usual = lettersAfter(8)
  // Makes sure that there are letters to compare. The times of sending must match too, even when
  // the evening is made up for days later.
  expect(usual).toHaveLength(2)
  expect([24, 72].map(lettersAfter)).toEqual([usual, usual])
})

test('the last qualified role is the same as in the ranking', () => {
  const player = guest()
  player.wait(60)
  player.ask(Ask.signUpForPeakDuel, { msg: 0 })
  const contest = player.world.common('peakDuel', 9)
  const { role_id } = player.state
  const scores = Object.entries(contest.scores).filter(([role]) => Number(role) !== role_id)
  // Ties the player with the last of the others who could qualify. Only a tie decided in the
  // player's favour gives a place within `ENTRANTS`, and ranking, message and bracket must all
  // decide it alike.
  contest.scores[role_id] = scores.map(([, score]) => score).sort((a, b) => b - a)[ENTRANTS - 1] ?? 0
  const place = placeOf(player.player, RankEnum.Type.PeakDuel)
  expect(place).toBeLessThanOrEqual(ENTRANTS)
  expect(pushes(player.ask(Ask.ownPeakDuelRank, { msg: 0 }), Tell.ownPeakDuelRank)[0].order).toBe(place)
  at(player, '3')
  expect(contest.racers).toContain(role_id)
})
