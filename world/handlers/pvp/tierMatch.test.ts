/*
 * Drives matches of three teams against three through a visitor's requests, and checks pushed
 * messages, stored values and mails. Most tests begin with `captain`, because the handler refuses
 * a match while one of the three teams is empty. Time moves by `wait`, and a visitor who is closed
 * stands for an absent player whose season still ends in the same world. Where the outcome of a
 * battle is open, the expectations are derived from the battles that were pushed.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { TierMatchOrderVar, TierMatchVal } from '../../../src/pvp/tier_match/TierMatchVal'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { TIER_ORDER } from '../../tables/pvp/tierMatch'
import { CONTESTS } from '../../tables/social/mails'
import { isRefused, type Visitor, visit } from '../../testing'
import { takePaid } from '../charges'

const MODULE = ModuleId.TierMatchModel
const ORDER = ModuleId.TierMatchOrderModel
const { Keys } = TierMatchVal
const { Keys: OrderKeys } = TierMatchOrderVar

/**
 * Keeps the order of arrival, so index 0 is the first message with this id and `.at(-1)` the
 * latest.
 */
const pushes = (received: ReturnType<Visitor['take']>, id: number) =>
  // biome-ignore lint/suspicious/noExplicitAny: bodies of any message
  received.filter((one) => one.id === id).map(({ body }) => body as any)

interface Levelled {
  readonly level: number
}

/** A player with three teams. */
function captain(): Visitor {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  player.ask(Ask.gmCommand, { command: 'partner_show' })
  const codes = Object.keys(player.state.partners).map(Number)
  // Deals the partners out without overlap: formation 104 gets codes 0 to 2, 105 gets 3 to 5 and
  // 106 gets 6 to 8. Places within a team count from 1.
  for (const [at, formation_id] of [104, 105, 106].entries()) {
    const formation_data = codes.slice(at * 3, at * 3 + 3).map((value, place) => ({ key: place + 1, value }))
    player.ask(Ask.saveWonderFormation, { formation_id, role: 6, formation_data })
  }
  return player
}

/**
 * The handler refuses a fight without `begin_seed`; the cast spares the rest of the verification
 * data.
 */
const fight = (player: Visitor) => player.ask(Ask.fightTierRival, { msg: 1, verify_data: { begin_seed: 7 } as never })
function play(player: Visitor): void {
  player.ask(Ask.findTierRival, { msg: 0 })
  fight(player)
}

test('an opponent, three battles, and a grade', () => {
  const player = captain()
  // The teams are filled here, so this refusal comes from the missing opponent.
  expect(isRefused(fight(player))).toBe(true)
  const found = player.ask(Ask.findTierRival, { msg: 0 })
  const [{ id }] = pushes(found, Tell.tierRival)
  expect([Number(id) > 0, pushes(found, Tell.tierRivalTeam).map(({ team_order }) => team_order)]).toEqual([
    true,
    [1, 2, 3],
  ])
  // the partners of all three teams have the level of the opponent's main line-up, and not that of the player's partners
  const [usual] = Object.values(player.world.players.get(Number(id))?.state.partners ?? {})
  const levels = pushes(found, Tell.tierRivalTeam).flatMap(({ team }) => team.stance.map((one: Levelled) => one.level))
  // A set with one element proves that the level is the same across all three teams.
  expect(new Set(levels)).toEqual(new Set([usual?.level]))
  // the opponent is the same after a new login
  expect(pushes(player.reconnect(), Tell.tierRival)).toMatchObject([{ id }])

  const answer = fight(player)
  const battles = pushes(answer, Tell.battleResult)
  // Result 1 is a won battle. Two of the three battles decide the match, so the record must show 1
  // exactly when `won` is at least 2.
  const won = battles.filter(({ result }) => result === 1).length
  const [record] = pushes(answer, Tell.tierLog)
  expect([battles.length, record.result === 1]).toEqual([3, won >= 2])
  // the first match gives a place, so there is no change of place
  expect(record.to_order).toBeGreaterThan(0)
  expect(record.from_order).toBe(record.to_order)
  // `uid` is a JSON list of battle log ids, and each must lead to a log that the world has kept.
  expect(JSON.parse(record.uid).every((uuid: string) => player.world.battleLogs.get(uuid))).toBe(true)
  // A match uses up its opponent: id '0' tells the client that there is none.
  expect(pushes(answer, Tell.tierRival)).toMatchObject([{ id: '0' }])
  expect([player.player.get(MODULE, Keys.MatchTimes), player.player.get(ORDER, OrderKeys.MatchNum)]).toEqual([1, 1])
  // Grades start at 1. A win leads to 2, while a defeat leaves 1, since the first grade of a class
  // can't be lost.
  expect(player.player.get(MODULE, Keys.GradeId)).toBe(won >= 2 ? 2 : 1)
})

test('the opponent of an old season is removed, for players who are online or away', () => {
  const player = captain()
  // Six days here and one at the end of the loop make a week, so both rounds start at the same
  // point of a season.
  const lastsFor = 6 * DAY
  for (const isThere of [true, false]) {
    expect(pushes(player.ask(Ask.findTierRival, { msg: 0 }), Tell.tierRival)[0].id).not.toBe('0')
    if (!isThere) {
      player.close()
    }
    const told = player.wait(lastsFor)
    // A player who is online gets the removal pushed during the wait. An absent one gets it at
    // login, where the present opponent is sent even if there is none.
    expect(pushes(isThere ? told : player.reconnect(), Tell.tierRival).at(-1)).toMatchObject({ id: '0' })
    player.wait(DAY)
  }
})

test('matches run out, and can be bought', () => {
  const player = captain()
  // Five matches played and none bought leave this player without a match, so the search is
  // refused.
  player.player.set(MODULE, { [Keys.MatchTimes]: 5 })
  expect(isRefused(player.ask(Ask.findTierRival, { msg: 0 }))).toBe(true)
  player.state.items[20001002] = 30
  // The stock pays for one match. The second request fails for want of payment, not because of a
  // limit: the next test buys three.
  expect([1, 2].map(() => isRefused(player.ask(Ask.buyTierMatch, { msg: 0 })))).toEqual([false, true])
  expect(isRefused(player.ask(Ask.findTierRival, { msg: 0 }))).toBe(false)
  // on Sunday evening the season is over, so no match is sold
  player.wait(5 * DAY + 19.5 * 3600)
  // Filled up again, so that the refusal can't come from an empty stock.
  player.state.items[20001002] = 30
  expect(isRefused(player.ask(Ask.buyTierMatch, { msg: 0 }))).toBe(true)
})

test('bought matches stay until they are played, over midnight, an absence and the end of the season', () => {
  const player = captain()
  // Gives the pair of bought and played matches.
  const numbers = () => [Keys.BuyTimes, Keys.MatchTimes].map((key) => player.player.get(MODULE, key))
  player.player.set(MODULE, { [Keys.MatchTimes]: 5 })
  player.state.items[JADE] = 160
  for (let match = 0; match < 3; match++) {
    player.ask(Ask.buyTierMatch, { msg: 0 })
  }
  play(player)
  // Five matches were set as played and `play` adds the sixth, which is the first one to use a
  // purchase.
  expect(numbers()).toEqual([3, 6])
  player.wait(DAY)
  // Six played less five free is one bought match used, so 2 of 3 remain and the count of played
  // ones starts at 0.
  expect(numbers()).toEqual([2, 0])
  player.close()
  // the season ends on Sunday evening
  player.wait(7 * DAY)
  player.reconnect()
  expect(numbers()).toEqual([2, 0])
  // Seven is the five free matches plus both bought ones, so nothing is left to keep after the
  // next midnight.
  player.player.set(MODULE, { [Keys.MatchTimes]: 7 })
  player.wait(DAY)
  expect(numbers()).toEqual([0, 0])
})

test('teams change places, and the number of hidden ones depends on the grade', () => {
  const player = captain()
  player.ask(Ask.swapTierTeams, { team_a: 1, team_b: 2 })
  // Each value is the number of the team that stands in that place, so the exchange turns 1, 2, 3
  // into 2, 1, 3.
  expect([Keys.Form1, Keys.Form2, Keys.Form3].map((key) => player.player.get(MODULE, key))).toEqual([2, 1, 3])
  expect(isRefused(player.ask(Ask.swapTierTeams, { team_a: 0, team_b: 9 }))).toBe(true)
  expect(isRefused(player.ask(Ask.hideTierTeam, { team_id: '1' }))).toBe(true)
  player.ask(Ask.gmCommand, { command: 'tiermatch 11' })
  // One team may be hidden at grade 11. '11' would hide two, '2' isn't a digit of the pattern, and
  // '0' shows all teams again.
  expect(['1', '11', '2', '0'].map((team_id) => isRefused(player.ask(Ask.hideTierTeam, { team_id })))).toEqual([
    false,
    true,
    true,
    false,
  ])
})

test('grades and matches are paid once', () => {
  const player = captain()
  expect(isRefused(player.ask(Ask.claimTierTarget, { msg: 1 }))).toBe(true)
  player.ask(Ask.gmCommand, { command: 'tiermatch 11' })
  // Awards go in order and once: 2 is refused before 1 is claimed, the second claim of 1 fails,
  // and 3 is refused although it would be next.
  expect([2, 1, 1, 2, 3].map((msg) => isRefused(player.ask(Ask.claimTierTarget, { msg })))).toEqual([
    true,
    false,
    true,
    false,
    true,
  ])
  player.player.set(ORDER, { [OrderKeys.MatchNum]: 7 })
  // The first claim takes the free awards of all levels reached, so the second finds nothing.
  // After the purchase below the paid awards give the same pattern.
  expect([1, 2].map(() => isRefused(player.ask(Ask.claimTierPass, { msg: 0 })))).toEqual([false, true])
  player.ask(Ask.gmCharge, { id: TIER_ORDER } as never)
  expect([1, 2].map(() => isRefused(player.ask(Ask.claimTierPass, { msg: 0 })))).toEqual([false, true])
})

test('a new season halves the grade, and sends all values', () => {
  const player = captain()
  play(player)
  player.ask(Ask.gmCommand, { command: 'tiermatch 12' })
  // Shares the world but never looks for an opponent, so its season changes without a message
  // about the grade.
  const stranger = visit({ uid: 'stranger', world: player.world })
  const told = player.wait(7 * DAY)
  expect(pushes(told, Tell.tierGradeInherited)).toEqual([{ orig_rating: 12, rating: 6 }])
  // a player who never set up teams isn't told
  expect(pushes(stranger.take(), Tell.tierGradeInherited)).toEqual([])
  expect(player.player.get(MODULE, Keys.GradeId)).toBe(6)
  // the cast has attacked in the meantime, up to a limit
  const records = pushes(player.ask(Ask.tierLog, { msg: 0 }), Tell.tierLog)
  // One record is the player's own match and the others are attacks, of type 2. Records outlive
  // the season, so both kinds are still listed.
  expect([records.length > 1, records.length < 7, records.at(-1)?.report_type]).toEqual([true, true, 2])
})

test('a season pays all players who have fought in it, also absent ones; each season has its own pass', () => {
  const player = captain()
  const buy = () => pushes(player.ask(Ask.gmCharge, { id: TIER_ORDER } as never), Tell.done).length > 0
  play(player)
  player.ask(Ask.gmCommand, { command: 'tiermatch 12' })
  // The pass is offered once in a season, so the second charge delivers nothing.
  expect([buy(), buy()]).toEqual([true, false])
  // Sunday, an hour after the season's end
  player.wait(5 * DAY + 20 * 3600)
  // The coming season is already followed an hour after the end, though its matches haven't
  // opened: the old purchase is gone and the pass is on sale again.
  expect([player.player.get(ORDER, OrderKeys.BuyOrder), buy()]).toEqual([0, true])
  player.wait(2 * 3600)
  play(player)
  player.close()
  // Picks the season prizes by the contest name in the mail's title, and reads the jade in each.
  const jadeAfter = (days: number) => {
    player.wait(days * DAY)
    return (player.state.mailbox?.mails ?? [])
      .filter(({ title_placeholder: [name] = [] }) => name === CONTESTS.tierMatch)
      .map(({ attachments = [] }) => Number(attachments.find(({ key }) => key === JADE)?.value))
  }
  const both = jadeAfter(7)
  const prizes = cfg
    .get('TierMatch')
    .get('RankReward')
    .values.flatMap(({ reward = [] }) => reward)
  const jade = prizes.filter(([code]) => code === JADE).map(([, count]) => count)
  // Two seasons with a match give two mails, and each amount must occur in the reward table,
  // whatever place was reached.
  expect([both.length, both.every((one) => jade.includes(one))]).toEqual([2, true])
  // a third season has passed without the player
  expect(jadeAfter(7)).toEqual(both)
})

test('a pass that was ordered before the end of its season gives the awards of that season, and the next one can still be bought', () => {
  const player = captain()
  play(player)
  const levels = cfg.get('Privilege').get('TierWelfare').values
  // Enough matches for the highest level, so that all paid awards are due once the pass counts as
  // bought.
  player.player.set(ORDER, { [OrderKeys.MatchNum]: levels.at(-1)?.exp ?? 0 })
  // Taken before the season ends: this time, not that of the delivery, ties the payment to the old
  // season.
  const ordered = player.world.now()
  player.wait(5 * DAY + 20 * 3600)
  takePaid(player.player, TIER_ORDER, ordered)
  player.wait(1)
  const [jade] = levels.flatMap(({ pay_award = [] }) => pay_award)
  expect(player.state.mailbox?.mails.flatMap(({ attachments = [] }) => attachments.map(({ key }) => key))).toContain(
    jade?.[0],
  )
  // The late payment must leave the values of the new season alone, or the pass couldn't be bought
  // for it below.
  expect([OrderKeys.BuyOrder, OrderKeys.MatchNum].map((key) => player.player.get(ORDER, key))).toEqual([0, 0])
  expect(pushes(player.ask(Ask.gmCharge, { id: TIER_ORDER } as never), Tell.done)).toHaveLength(1)
})
