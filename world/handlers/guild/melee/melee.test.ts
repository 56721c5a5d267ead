/*
 * Plays the free fights between guilds through requests, as a client would, and checks the
 * messages, counters and mails that follow. `fighter` makes a guild member, `match` saves a
 * line-up, finds an opponent and picks a boost, and `strike` fights the first rival on offer. A
 * match lives in `state.melee` and in the values of the `MATCH` module, while daily counters are
 * kept under `MELEE`. Time is moved with `wait`, so the end of a day comes about as it would in
 * play.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../../proto'
import { HOUR } from '../../../../src/app/spans'
import { claimKey, GuildFreepk2Val, GuildFreepkVal } from '../../../../src/guild/freepk/GuildFreepkVal'
import { extraCost, freeMatches } from '../../../../src/guild/freepk/rules'
import { RankEnum } from '../../../../src/ranks/RankEnum'
import { cfg } from '../../../config'
import { ModuleId } from '../../../modules'
import { type Visitor, visit } from '../../../testing'
import { guildsOf } from '../castGuilds'
import { keptMelee, MELEE } from './records'

const MATCH = ModuleId.GuildFreepk2Model
const [JADE, COMPASS, DRUM] = [20001002, 20110071, 20110072]
const { Keys, Quest } = GuildFreepkVal
const { searGuildId, extMsg, lianSuc, costPower } = GuildFreepk2Val.Keys
const ids = (messages: readonly { id: number }[]) => messages.map(({ id }) => id)
/**
 * Gives undefined if the message wasn't sent. The cast to `never` lets callers use the body as
 * whatever type they need.
 */
const bodyOf = (messages: readonly { id: number; body: object }[], id: number) =>
  messages.find((one) => one.id === id)?.body as never

/** A member of a guild with the power to beat all others, or none. */
function fighter(isStrong = true): Visitor {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: `stage ${isStrong ? 60 : 12}` })
  // Takes a guild with `check` 0, since the tests count on being a member right after asking.
  const [guild] = guildsOf(player.world, player.state.nid).filter(({ check }) => check === 0)
  player.ask(Ask.joinGuild, { guild_id: guild?.id })
  player.ask(Ask.gmThings, { items: [JADE, COMPASS, DRUM].map((key) => ({ key, value: 500 })) })
  if (isStrong) {
    for (const partner of Object.values(player.state.partners)) {
      Object.assign(partner, { level: 400, star: 9, break_level: 20 })
    }
  }
  player.wait(1)
  return player
}

function match(player: Visitor, boost = '0.5'): ReturnType<Visitor['take']> {
  // `fight` refuses without a saved line-up for these fights, so it has to be there before the
  // first `strike`.
  player.ask(Ask.saveFormationCopy, {
    ...player.state.formations[1],
    formation_id: 91,
    matrixs_data: [],
    operation: [],
  })
  const told = player.ask(Ask.findMeleeMatch, { msg: 1 })
  // Also required before fighting: 0.5 is stored as '50', and a fight is refused while the value
  // is '0'. The messages of this request aren't part of what `match` returns.
  player.ask(Ask.chooseMeleeBoost, { boost })
  return told
}

/**
 * Without a match the role is 0, which isn't on offer, so the request is refused.
 */
const strike = (player: Visitor) =>
  player.ask(Ask.endMeleeFight, {
    role_id: player.state.melee?.rivals[0]?.role ?? 0,
    verify_data: { result: 1, begin_seed: 7, last_seed: 0, fight_time: 0 },
  })

test('a match names the other guild, offers its members, and waits for the choice of a boost', () => {
  const player = fighter()
  expect(player.player.get(MELEE, Keys.lockGuildId)).toBe(player.state.guild)
  player.ask(Ask.saveFormationCopy, {
    ...player.state.formations[1],
    formation_id: 91,
    matrixs_data: [],
    operation: [],
  })
  const told = player.ask(Ask.findMeleeMatch, { msg: 1 })
  expect(ids(told)).toEqual(expect.arrayContaining([Tell.meleeMatch, Tell.meleeRivals, Tell.done]))
  expect(bodyOf(told, Tell.meleeRivals)).toMatchObject({ role_id: { length: 3 }, score: { length: 3 } })
  // Refused because no boost has been chosen yet; the second search is refused because a match is
  // already running.
  expect(ids(strike(player))).toContain(Tell.tip)
  expect(ids(player.ask(Ask.findMeleeMatch, { msg: 1 }))).toContain(Tell.tip)
  const jade = player.player.count(JADE)
  player.ask(Ask.chooseMeleeBoost, { boost: '0.3' })
  expect([player.player.text(MATCH, extMsg), player.player.count(JADE)]).toEqual(['30', jade - 40])
  // a client that reconnects during a match gets the same opponents
  expect(bodyOf(player.reconnect(), Tell.meleeRivals)).toEqual(bodyOf(told, Tell.meleeRivals))
})

test('a match goes on until all members are beaten; the messages come in their order', () => {
  const player = fighter()
  match(player)
  // A victory also changes the daily counters in another module. Dropping those updates leaves the
  // one for the match, whose place in the order is checked: after the score and before the new
  // rivals.
  const first = strike(player).filter(({ id, body }) => id !== Tell.moduleData || body.type === MATCH)
  expect(
    ids(first).filter((id) =>
      ([Tell.battleResult, Tell.meleeScore, Tell.moduleData, Tell.meleeRivals] as number[]).includes(id),
    ),
  ).toEqual([Tell.battleResult, Tell.meleeScore, Tell.moduleData, Tell.meleeRivals])
  expect(player.player.get(MATCH, lianSuc)).toBe(1)
  let last = strike(player)
  // The limit of 30 keeps the test from running forever if a match doesn't end.
  for (let fights = 0; player.state.melee && fights < 30; fights++) {
    // Each fight adds 4 to this value up to a cap, so it has to stop rising in a long match.
    expect(player.player.get(MATCH, costPower)).toBeLessThanOrEqual(90)
    last = strike(player)
  }
  expect(bodyOf(last, Tell.meleeEnd)).toMatchObject({ win: true, award: [{ key: 20110007 }] })
  // `endMatch` puts the defaults back, so no opponent or boost is carried into the next match.
  expect([player.player.get(MATCH, searGuildId), player.player.text(MATCH, extMsg)]).toEqual([0, '0'])
  // Both rise only when a whole guild is beaten; the second selects the points boost for later
  // victories.
  expect([player.player.get(MELEE, Quest.guilds), player.player.get(MELEE, Keys.preSucCost)]).toEqual([1, 1])
  // all players get the notice
  const { role_id } = player.state
  const notices = player.ask(Ask.meleeNotices, { msg: 1 }).filter(({ id }) => id === Tell.meleeNotice)
  expect(notices[0]?.body).toMatchObject({ role_id, win: true, forbid: true, challenge_type: 1 })
  const rows = player.ask(Ask.ranking, { type: RankEnum.Type.GuildFreePerson })
  expect(bodyOf(rows, Tell.ownRank)).toMatchObject({ role_id, index: 1 })
})

test('a lost fight ends the match', () => {
  const player = fighter(false)
  match(player, '0.1')
  let end: unknown
  // `strike` reports a result of 1 each time, yet the match ends without a win: what counts is the
  // fight as the server works it out, not the client's claim.
  for (let fights = 0; player.state.melee && fights < 30; fights++) {
    end = bodyOf(strike(player), Tell.meleeEnd)
  }
  expect(end).toMatchObject({ win: false })
})

test('the simulation uses the HP that the match has left', () => {
  const player = fighter()
  match(player)
  const code = player.state.copies[91]?.formation_data[0]?.value ?? 0
  // Lowers the HP of the first partner in the line-up before the fight. If the simulation began
  // with full HP, the value kept afterwards could be far higher.
  player.player.set(MATCH, { [code]: 1000 })
  strike(player)
  expect(player.player.get(MATCH, code)).toBeLessThan(5000)
})

test('a player can pay to fight the guild of an attacker', () => {
  const player = fighter()
  const revenges = player.ask(Ask.meleeRevenges, { msg: 1 }).filter(({ id }) => id === Tell.meleeRevenge)
  const notices = player.ask(Ask.meleeNotices, { msg: 1 }).filter(({ id }) => id === Tell.meleeNotice)
  // Picks a notice without `forbid`, as its player can be challenged; role 1 below stands for one
  // who can't.
  const other = notices.find(({ body }) => !(body as { forbid: boolean }).forbid)?.body as unknown as {
    role_id: number
  }
  expect(notices.length + revenges.length).toBeGreaterThan(0)
  expect(ids(player.ask(Ask.challengeMeleeGuild, { role_id: 1 }))).toContain(Tell.tip)
  const told = player.ask(Ask.challengeMeleeGuild, { role_id: other.role_id })
  expect([ids(told).includes(Tell.meleeMatch), player.player.count(DRUM)]).toEqual([true, 499])
})

test('free matches run out and come back with time; further ones cost more and more', () => {
  const player = fighter()
  const { challenge, challenge_expend } = cfg.get('Melee').get('Config')
  for (let at = 0; at < challenge[0] + 4; at++) {
    expect(ids(match(player))).toContain(Tell.meleeMatch)
    // Drops the match without `endMatch`, so nothing is given back and the next search isn't
    // refused as busy.
    player.state.melee = null
  }
  // After the free matches four more are paid for, at 1, 1, 1 and 2 compasses, which leaves 495.
  expect(player.player.count(COMPASS)).toBe(500 - 1 - 1 - 1 - 2)
  // One full waiting time brings back one free match, so the count of compasses stays the same.
  player.wait(challenge[1])
  match(player)
  expect(player.player.count(COMPASS)).toBe(495)
  expect([0, 2, 3, 6, 99999].map((paid) => extraCost(challenge_expend, paid))).toEqual([1, 1, 2, 3, 1])
})

// With 5 matches and 600 seconds for each, 3 used and 1000 seconds gone give one back: 2 remain
// used, and 400 seconds of the next wait have passed, so 200 are left. After 9000 seconds more
// would have come back than were used, and the count stops at 5.
test.each([
  [3, 1000, { left: 3, used: 2, wait: 200 }],
  [0, 1000, { left: 5, used: 0, wait: 0 }],
  [5, 100, { left: 0, used: 5, wait: 500 }],
  [2, 9000, { left: 5, used: 0, wait: 0 }],
])('free matches after %i were used, %i seconds ago', (used, ago, expected) => {
  expect(freeMatches([5, 600], used, 0, ago)).toEqual(expected)
})

test('the end of the day ends matches and pays places; quests pay once', () => {
  const player = fighter()
  match(player)
  strike(player)
  const [quest] = cfg
    .get('Melee')
    .get('Quest')
    .values.filter(({ task }) => task === Quest.matches)
  const key = quest ? claimKey(quest) : 0
  expect(ids(player.ask(Ask.claimMeleeQuest, { key }))).toContain(Tell.award)
  // The first claim is remembered under the same key, so the second gets only a tip.
  expect(ids(player.ask(Ask.claimMeleeQuest, { key }))).toContain(Tell.tip)
  expect(ids(player.wait(21 * HOUR))).toContain(Tell.meleeEnd)
  expect(ids(player.ask(Ask.findMeleeMatch, { msg: 1 }))).toContain(Tell.tip)
  player.wait(4 * HOUR)
  const mails = player.state.mailbox?.mails.flatMap(({ title_placeholder = [] }) => title_placeholder)
  expect(mails).toEqual(expect.arrayContaining(['宗门自由切磋', '宗门切磋榜']))
  // The mark of the claimed quest is cleared along with the counters, so it can be earned again on
  // the new day.
  expect([player.player.get(MELEE, key), player.player.get(MELEE, Quest.beaten)]).toEqual([0, 0])
})

test.each([
  [0, [COMPASS, JADE]],
  [1, []],
])('after %i fights the end of the day gives back the price of a match: %j', (fights, things) => {
  const player = fighter()
  // Uses up the free matches with their wait just begun, so this match has to be paid for: 1
  // compass, and 100 jade for the boost.
  player.player.set(MELEE, { [Keys.comPkCost]: 5, [Keys.preRelCostTime]: player.world.now() })
  const before = [COMPASS, JADE].map((code) => player.player.count(code))
  match(player)
  expect([COMPASS, JADE].map((code, at) => (before[at] ?? 0) - player.player.count(code))).toEqual([1, 100])
  Array.from({ length: fights }, () => strike(player))
  expect(bodyOf(player.wait(21 * HOUR), Tell.meleeEnd)).toMatchObject({ win_times: fights })
  // The price comes back by mail, not straight into the player's things. One fight is enough to
  // lose it, as `useStake` empties the stake even after a defeat.
  const mails = player.state.mailbox?.mails.filter(({ title_placeholder: [title] = [] }) => title?.includes('所付'))
  expect(mails?.flatMap(({ attachments = [] }) => attachments.map(({ key }) => key))).toEqual(things)
})

test('a match ends with its day, also without a message at that time', () => {
  const player = fighter()
  match(player)
  expect(ids(player.wait(24 * HOUR))).toContain(Tell.meleeEnd)
})

test('a match of a player who leaves for the night counts for that day, and its result comes later', () => {
  const player = fighter()
  match(player)
  strike(player)
  player.close()
  player.wait(36 * HOUR)
  // the other guild has lost nothing today
  const { revenges } = keptMelee(player.world, player.state.nid)
  // Looks through the lists of all guilds, since the player must not appear in any of them.
  expect(Object.values(revenges).flat()).not.toContainEqual(
    expect.objectContaining({ role_id: player.player.state.role_id }),
  )
  const told = player.reconnect()
  // The player was away when the match ended, so the result was stored and is pushed on the next
  // connection. `tellEnd` then clears it, and a second reconnect brings nothing.
  expect(bodyOf(told, Tell.meleeEnd)).toMatchObject({ win_times: 1 })
  expect(ids(player.reconnect())).not.toContain(Tell.meleeEnd)
})

test("the cast hasn't fought before the beginning of the day", () => {
  const player = fighter()
  const told = () => player.ask(Ask.meleeNotices, { msg: 1 }).filter(({ id }) => id === Tell.meleeNotice).length
  expect(told()).toBeGreaterThan(0)
  // ten minutes after midnight
  player.wait(21 * HOUR + 600)
  expect([told(), Object.keys(keptMelee(player.world, player.state.nid).scores)]).toEqual([0, []])
})

test('packs are free once a day, or cost things', () => {
  const player = fighter()
  const [free, paid, , money] = cfg
    .get('Melee')
    .get('LimitedMall')
    .values.map(({ id }) => id)
  const buy = (charge_id = 0, num = 1) => ids(player.ask(Ask.buyMeleePack, { charge_id, num })).includes(Tell.award)
  // The free pack works once. Two of the paid one are allowed, nine more are refused, and so is
  // the pack for money.
  expect([buy(free), buy(free), buy(paid, 2), buy(paid, 9), buy(money)]).toEqual([true, false, true, false, false])
  // The refused order of nine must leave the count at 2, not fill it up to the limit.
  expect(player.player.get(ModuleId.GuildFreepk3Model, paid ?? 0)).toBe(2)
})
