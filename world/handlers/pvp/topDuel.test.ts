/*
 * Plays a staged contest with bets, likes, tasks and prizes through a visitor's requests. The
 * `topduel` command jumps to a stage and round, and `wait` then carries the contest on from there,
 * so the order of jumps, bets and waits decides what is allowed. Winners aren't fixed in advance:
 * the tests read the pushed results and derive the awards from them. Later tests check that
 * unclaimed winnings and evening prizes reach the mailbox of an absent player.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { CONTESTS } from '../../tables/social/mails'
import { isRefused, type Visitor, visit } from '../../testing'

/**
 * Bodies stay in order of arrival; a jump can push several states, of which the last one holds.
 */
const pushes = (received: ReturnType<Visitor['take']>, id: number) =>
  // biome-ignore lint/suspicious/noExplicitAny: bodies of any message
  received.filter((one) => one.id === id).map(({ body }) => body as any)

function guest(): Visitor {
  // Commands such as `stage` and `topduel` are sent as requests of this player, who is therefore
  // created with `gm`.
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  return player
}
/**
 * Returns what the jump pushed, so that a test can read the new state directly from it.
 */
const at = (player: Visitor, stage: string) => player.ask(Ask.gmCommand, { command: `topduel ${stage}` })

test('rounds of all participants, groups, and a champion', () => {
  const player = guest()
  const begun = at(player, '3 1')
  const [{ list, servers }] = pushes(begun, Tell.topDuelRace).slice(-1)
  // The number of different ids equals the length of the list, so nobody takes part twice.
  expect([list.length, new Set(list.map((one: { role_id: number }) => one.role_id)).size]).toEqual([65, 65])
  expect(servers).toHaveLength(2)
  const state = pushes(begun, Tell.topDuelStage).at(-1)
  expect([state.stage, state.status, state.sub_round, state.type, state.enemy_id > 0]).toEqual([3, 1, 1, 0, true])
  expect(
    pushes(player.ask(Ask.topDuelRival, { role_id: state.enemy_id }), Tell.topDuelRival)[0].rival.stance.length,
  ).toBeGreaterThan(0)

  const [{ list: ahead }] = pushes(player.ask(Ask.topDuelRecords, { stage: 3, round: 1 }), Tell.topDuelRecords)
  // Matches are listed before they are fought, with result 0 and no battle log.
  expect([ahead.length, ahead[0].result, ahead[0].uuid]).toEqual([32, 0, ''])
  // Four minutes are enough for the round to be fought, after which each match has a result and a
  // log.
  player.wait(4 * 60)
  const [{ list: fought }] = pushes(player.ask(Ask.topDuelRecords, { stage: 0, round: 0 }), Tell.topDuelRecords)
  expect(fought.every((one: { result: number; uuid: string }) => one.result > 0 && one.uuid !== '')).toBe(true)

  // The last six lists are the rounds of the knockout, each with half the winners of the one
  // before, from 32 to the champion.
  const rounds = pushes(at(player, '6'), Tell.topDuelWinners).slice(-6)
  expect(rounds.map(({ type, role_list }) => [type, role_list.length])).toEqual([
    [1, 32],
    [2, 16],
    [3, 8],
    [4, 4],
    [5, 2],
    [6, 1],
  ])
  const [{ season }] = pushes(player.reconnect(), Tell.topDuelStep)
  const history = player.ask(Ask.topDuelHistory, { season })
  // The history must open with the winner of the last round.
  expect(pushes(history, Tell.topDuelWinnersOfLast)[0].list[0].team.lead.role_id).toBe(rounds.at(-1)?.role_list[0])
  expect(pushes(history, Tell.topDuelHistoryRank)).toHaveLength(65)
  expect(player.state.topDuelBest).toBeGreaterThan(0)
  // A season that hasn't taken place has no history.
  expect(isRefused(player.ask(Ask.topDuelHistory, { season: season + 1 }))).toBe(true)
})

test('the winners of the last contest can be liked, each once', () => {
  const player = guest()
  at(player, '1')
  expect(pushes(player.ask(Ask.likeTopDuelist, { order: 1 }), Tell.topDuelHistoryRank)[0]).toMatchObject({
    order: 1,
    like: 1,
  })
  // The first was liked just above and there is no like for 4, while 2 is still free.
  expect([1, 4, 2].map((order) => isRefused(player.ask(Ask.likeTopDuelist, { order })))).toEqual([true, true, false])
  at(player, '6')
  // Likes start afresh once this contest has its own winners, so the first place can be liked
  // again.
  expect(isRefused(player.ask(Ask.likeTopDuelist, { order: 1 }))).toBe(false)
})

test('a bet is made once, points can be staked on it, and a correct one is paid', () => {
  const player = guest()
  at(player, '4 1')
  // Asked anew at each use, because the bets change the numbers and odds.
  const match = () => pushes(player.ask(Ask.topDuelGuesses, { msg: 0 }), Tell.topDuelGuessInfo)[0]
  // Too early: bets open within the minute that follows.
  expect(isRefused(player.ask(Ask.guessTopDuel, { role_id: match().rival_id, num: 0 }))).toBe(true)
  player.wait(60)
  const { challenge_id, rival_id, challenge_num } = match()
  // Role 5 isn't one of the two opponents.
  expect(isRefused(player.ask(Ask.guessTopDuel, { role_id: 5, num: 0 }))).toBe(true)
  expect(pushes(player.ask(Ask.claimTopDuelGuess, { type: 1 }), Tell.topDuelGuessesSettled)[0].prop_num).toBe(10)
  // The second claim leaves the points at 10 instead of adding to them.
  expect(pushes(player.ask(Ask.claimTopDuelGuess, { type: 1 }), Tell.topDuelGuessesSettled)[0].prop_num).toBe(10)

  const guessed = player.ask(Ask.guessTopDuel, { role_id: challenge_id, num: 0 })
  expect(pushes(guessed, Tell.ownTopDuelGuess)[0]).toMatchObject({
    role_id: challenge_id,
    challenge_num: challenge_num + 1,
  })
  // Key 7 is the round, the same number that the claim of its award uses below. The inner key is 1
  // while the bet is open.
  expect(pushes(guessed, Tell.topDuelGuesses)[0].data).toEqual([{ key: 7, value: [{ key: 1 }] }])
  const stake = (role_id: number, num: number) => isRefused(player.ask(Ask.guessTopDuel, { role_id, num }))
  // In order: a stake on the other opponent, more than the 10 points owned, a valid stake of 4,
  // and a second stake on the same match.
  expect([stake(rival_id, 4), stake(challenge_id, 11), stake(challenge_id, 4), stake(challenge_id, 1)]).toEqual([
    true,
    true,
    false,
    true,
  ])

  // Read after the stake and before the fight, since the payment is worked out from these odds.
  const odds = match().challenge_odds
  const result = pushes(player.wait(240), Tell.topDuelGuessesSettled).at(-1)
  const [{ list }] = pushes(player.ask(Ask.topDuelGuessLog, { msg: 0 }), Tell.topDuelGuessLog)
  const isRight = list[0].result === 1
  // 10 points less the stake of 4 leave 6, whether the bet was right or not. The state of the bet
  // becomes 3 if right and 2 if wrong.
  expect([result.prop_num, result.guess_win, result.data[0].value[0]]).toEqual([
    6,
    Number(isRight),
    { key: isRight ? 3 : 2, value: Number(isRight) },
  ])
  const won = pushes(player.ask(Ask.claimTopDuelGuess, { type: 4 }), Tell.award).flatMap(({ data }) => data)
  // Rounded down before it is doubled: at odds of 1.9, 4 points make 7.6, so 7, and pay 14 jade
  // rather than 15. A wrong bet pays nothing.
  expect(won).toEqual(isRight ? [{ key: JADE, value: String(Math.floor(4 * odds) * 2) }] : [])
  // The round's award needs a correct bet and is given once: after a wrong one both claims are
  // refused.
  expect([1, 2].map(() => isRefused(player.ask(Ask.claimTopDuelRound, { index: 7 })))).toEqual([!isRight, true])
  // The bet completes the first task but not the second. The line below shows that the first can't
  // be claimed again.
  expect([1, 2].map((id) => isRefused(player.ask(Ask.claimTopDuelTask, { id })))).toEqual([false, true])
  expect(isRefused(player.ask(Ask.claimTopDuelTask, { id: 1 }))).toBe(true)
})

test('what the player has won and not claimed comes by mail with the next contest', () => {
  const player = guest()
  at(player, '3 1')
  player.wait(60)
  const [{ rival_id, rival_odds }] = pushes(player.ask(Ask.topDuelGuesses, { msg: 0 }), Tell.topDuelGuessInfo)
  player.ask(Ask.claimTopDuelGuess, { type: 1 })
  player.ask(Ask.guessTopDuel, { role_id: rival_id, num: 0 })
  player.ask(Ask.guessTopDuel, { role_id: rival_id, num: 10 })
  // Taken while the match is still open; its winners are read from the same object after the wait.
  const [match] = player.world.common('topDuel', 9).rounds
  // the player doesn't see the end
  player.close()
  player.wait(240)
  // `winners` is indexed by the number of the pair.
  const isRight = match?.winners[match.pair] === rival_id
  player.wait(DAY)
  // A day later the next contest has begun, which is the moment when unclaimed awards are sent.
  expect(pushes(player.reconnect(), Tell.topDuelStage).at(-1).stage).toBe(1)
  const mails = player.state.mailbox?.mails.filter(
    ({ title_placeholder: [title] = [] }) => title === '「问鼎」未领奖励',
  )
  // for a task that only counts bets, and for a correct bet
  const value = 5 + (isRight ? 5 + Math.floor(10 * rival_odds) * 2 : 0)
  // Everything comes as one sum in one mail: at odds of 1.55 it is 5 for the task, 5 for the bet
  // and 15 * 2 for the stake, 40 in all. The bet has to be right in this world, or the larger part
  // would go untested.
  expect([isRight, mails?.map(({ attachments }) => attachments)]).toEqual([true, [[{ key: JADE, value }]]])
})

test("each evening the best of the arena are paid, also while the world doesn't run", () => {
  const player = guest()
  const { world, state } = player
  world.attempts.run(() => {
    // A score far ahead of the others puts the player among the best of the arena.
    world.common('arena', state.nid).scores[state.role_id] = 1e6
  })
  player.wait(DAY)
  player.close()
  // Adds up the jade of this contest's mails and leaves other mails out.
  const won = () =>
    (state.mailbox?.mails ?? [])
      .filter(({ title_placeholder: [title] = [] }) => title === CONTESTS.topDuel)
      .flatMap(({ attachments = [] }) => attachments.flatMap(({ key, value = 0 }) => (key === JADE ? [value] : [])))
      .reduce((sum, one) => sum + one, 0)
  // Prizes of the first day are already in the mailbox, so just the difference is compared.
  const before = won()
  player.wait(8 * DAY)
  // Eight evenings with at least 20 jade each, so a single missed evening can show. It is a lower
  // bound, as the prize may be higher.
  expect(won() - before).toBeGreaterThanOrEqual(8 * 20)
})
