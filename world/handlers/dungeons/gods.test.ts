/*
 * Checks the two gods that are fought for damage instead of victory, one changing daily and one
 * belonging to the season. A strong player is built with GM commands, strikes with a battle run
 * here beforehand, and the tests follow the damage into rankings, awards and mails. Waiting moves
 * the world past the moments when places are paid. The order of steps matters throughout, because
 * strikes use up tries, and rankings must be read before the guild or the god they belong to is
 * gone.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { AncientGodYJVal } from '../../../src/dungeons/gods/AncientGodVal'
import { GuildPostEnum, GuildVal } from '../../../src/guild/GuildVal'
import { awardsAt } from '../../../src/ranks/placeAwards'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { fightAgain } from '../../battles'
import { updatedCast } from '../../cast/cast'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import { rankingOf } from '../../ranks'
import { CONTESTS } from '../../tables/social/mails'
import { tipOf, type Visitor, visit } from '../../testing'
import { type Guild, guildOf, join } from '../guild/records'
import { byTime } from '../items'

const { Keys } = AncientGodYJVal
const SEASON = ModuleId.AncientGodYJModel
/**
 * Gives undefined if the answer has no award message, which is how a strike without a reward is
 * recognised.
 */
const awardOf = (answer: ReturnType<Visitor['take']>) => answer.find(({ id }) => id === Tell.award)?.body.data

/**
 * The commands run in the given order before the line-up is set, and additional ones such as
 * `guild_show` come last.
 */
function striker(...commands: string[]): Visitor {
  const player = visit({ gm: true })
  for (const command of ['stage 30', 'partner_show', ...commands]) {
    player.ask(Ask.gmCommand, { command })
  }
  // The four partners go to the places 2 to 5: the first has `at` 0 and so index 2.
  for (const [at, code] of [12000500, 12013100, 12000600, 12035200].entries()) {
    player.ask(Ask.addPartner, { formation_id: 1, index: at + 2, code })
  }
  return player
}
/**
 * Any result will do, since damage counts even without a victory. That is why one fixed seed is
 * enough and no winning one is searched.
 */
function ending(player: Visitor, fightId: number) {
  const outcome = fightAgain(player.player, { fightId, seed: 7 })
  return { result: Number(outcome?.result), begin_seed: 7, last_seed: Number(outcome?.endSeed) }
}
/**
 * Takes the last message, as an answer may hold several and only the last shows the final state.
 */
const infoOf = (answer: ReturnType<Visitor['take']>) => answer.filter(({ id }) => id === Tell.ancientGod).at(-1)?.body

test('the god of the day gives chests for damage, and pays the places when it leaves', () => {
  const player = striker()
  const { id } = infoOf(player.ask(Ask.ancientGod, { msg: 1 }))
  // The battle is run anew for each strike, so the report fits the player's state at that moment.
  const strike = () => player.ask(Ask.fightAncientGod, { hard: 1, verify_data: ending(player, 10_300_000 + id) })
  const first = strike()
  const told = infoOf(first)
  expect([Number(told.my_hurt) > 0, told.vit, told.award_state.length > 0, told.rank > 0]).toEqual([
    true,
    1,
    true,
    true,
  ])
  const again = strike()
  // The second strike reaches no further chest, and its award has a single entry.
  expect([infoOf(again).award_state.length, awardOf(again).length]).toEqual([told.award_state.length, 1])
  strike()
  // The third strike was made just before; the fourth brings no award any more.
  expect(awardOf(strike())).toBeUndefined()
  // a Tuesday morning: 23:55 is still ahead
  const mails = () => player.state.mailbox?.mails.length ?? 0
  const before = mails()
  // Rounds the remaining seconds up to whole minutes, so that the wait never ends too early: 100
  // seconds become 120.
  const midnight = Math.ceil((told.left_time - player.world.now()) / 60) * 60
  player.wait(midnight)
  // The god has left: exactly one mail has come, and a further strike is answered with a tip.
  expect([mails() - before, tipOf(strike())]).toEqual([1, 901116])
  // Ten minutes after 23:55 it is 00:05, so another god is there and the player's damage and
  // fights begin at zero.
  player.wait(600)
  const next = infoOf(player.ask(Ask.ancientGod, { msg: 1 }))
  expect([next.id === id, next.my_hurt, next.vit]).toEqual([false, '0', 0])
})

test("more damage gives a higher place, and doesn't change the damage of others", () => {
  const player = striker()
  // Writes the damage directly instead of fighting, so that any place can be produced at will.
  const rankingAt = (hurt: number) => {
    player.state.god = { hurt, fights: 1, chests: [], place: 0 }
    return rankingOf(player.world, player.state.nid, RankEnum.Type.AncientGod)
  }
  const placeAt = (hurt: number) => rankingAt(hurt).find(({ role }) => role === player.player)?.place
  const others = () => rankingAt(1).filter(({ role }) => role !== player.player)
  // Skips the two best of the others and keeps the damage of the third.
  const [, , third] = others().map(({ value }) => value)
  // One point more than the third gives place 3, behind the two best. This holds only if the
  // others' values, read while the player had 1, stay the same when his damage changes.
  expect([placeAt(1), placeAt((third ?? 0) + 1), placeAt(1e12)]).toEqual([others().length + 1, 3, 1])
})

test("places are paid once, also if the world didn't run when the god left", () => {
  const player = striker()
  const { id } = infoOf(player.ask(Ask.ancientGod, { msg: 1 }))
  player.ask(Ask.fightAncientGod, { hard: 1, verify_data: ending(player, 10_300_000 + id) })
  // Counts only the mails of this contest, so that other mails of the day don't disturb the
  // result.
  const prizes = () =>
    (player.state.mailbox?.mails ?? []).filter(({ title_placeholder: [of] = [] }) => of === CONTESTS.god).length
  // One long wait passes the god's departure and the following midnight together, and still a
  // single prize may arrive.
  player.wait(1.5 * DAY)
  expect(prizes()).toBe(1)
  // The player hasn't struck again, so another day must neither repeat the old prize nor add one.
  player.wait(DAY)
  expect(prizes()).toBe(1)
})

test('the god of the season needs a guild and has few tries a day; places are paid at midnight', () => {
  const alone = striker()
  const god = 12_400_001
  // Without a guild the strike is refused, although the report itself comes from a real battle.
  expect(tipOf(alone.ask(Ask.fightSeasonGod, { verify_data: ending(alone, god) }))).toBe(901185)
  const player = striker('guild_show')
  const strike = () => player.ask(Ask.fightSeasonGod, { verify_data: ending(player, god) })
  strike()
  const hurt = player.player.get(SEASON, Keys.hurt)
  expect([hurt > 0, player.player.get(SEASON, Keys.rank) > 0, player.player.get(SEASON, Keys.guildRank) > 0]).toEqual([
    true,
    true,
    true,
  ])
  // Together with the strike above, two tries are free; the third is refused.
  expect([tipOf(strike()), tipOf(strike())]).toEqual([undefined, 900004])
  player.ask(Ask.gmThings, { items: [{ key: 20001002, value: 1000 }] })
  // Counted after the things are handed out, so the difference below is nothing but the price of
  // one try.
  const jade = player.player.count(JADE)
  const bought = tipOf(player.ask(Ask.buySeasonGodTries, { num: 1 }))
  expect(jade - player.player.count(JADE)).toBe(cfg.get('Ancientgod').get('CrossConfig').fight_pay[1])
  // The bought try allows one more strike, while nine further tries at once exceed what may be
  // bought.
  expect([bought, tipOf(strike()), tipOf(player.ask(Ask.buySeasonGodTries, { num: 9 }))]).toEqual([
    undefined,
    undefined,
    900004,
  ])
  // This try is left unused on purpose: it has to survive midnight and allow a third strike
  // tomorrow.
  player.ask(Ask.buySeasonGodTries, { num: 1 })
  const before = player.state.mailbox?.mails.length ?? 0
  player.wait(DAY)
  // At least two, because other mails may arrive on the same day.
  expect((player.state.mailbox?.mails.length ?? 0) - before).toBeGreaterThanOrEqual(2)
  expect([player.player.get(SEASON, Keys.hurt), player.player.get(SEASON, Keys.challengeTime)]).toEqual([0, 0])
  // the free tries, and the bought one of yesterday
  expect([strike(), strike(), strike(), strike()].map(tipOf)).toEqual([undefined, undefined, undefined, 900004])
})

test.each(['goes on', 'is dissolved'])(
  "damage to the god of the season counts for the guild of that time, and for the player's prize: the guild %s",
  (fate) => {
    const mate = striker('guild_show')
    const guild = guildOf(mate.player) as Guild
    const leader = visit({ uid: 'leader', world: mate.world, gm: true })
    // A second member takes over the lead, so that the first one can be dismissed while the guild
    // lives on.
    leader.player.attempt(() => join(leader.player, guild, GuildPostEnum.sur_leader))
    mate.ask(Ask.givePost, { role_id: leader.state.role_id, post: GuildPostEnum.leader })
    // The leader asks, since his view of the ranking doesn't depend on the mate's changing guild.
    const rows = () =>
      leader
        .ask(Ask.ranking, { type: RankEnum.Type.AncientGodYJGuild })
        .filter(({ id }) => id === Tell.guildRank)
        .map(({ body }) => [Number(body.guild_id), Number(body.value)])
    const harmFor = (id: number) => rows().find(([of]) => of === id)?.[1] ?? 0
    // Other members may have done damage already, so only the increase is compared with the mate's
    // strike.
    const before = harmFor(guild.id)
    mate.ask(Ask.fightSeasonGod, { verify_data: ending(mate, 12_400_001) })
    const hurt = mate.player.get(SEASON, Keys.hurt)
    expect([hurt > 0, harmFor(guild.id) - before]).toEqual([true, hurt])
    leader.ask(Ask.dismissMember, { role_id: mate.state.role_id })
    // Clears the time of leaving and gives jade, so that the mate can found a new guild right
    // after his dismissal.
    mate.player.attempt(() => mate.player.set(ModuleId.GuildModel, { [GuildVal.Keys.lastOutTime]: 0 }))
    mate.player.give([[JADE, 1000]])
    const looks = { check: 0, need_power: '0', flag: 101, flag_sign: 201 }
    mate.ask(Ask.foundGuild, { guild_name: '归元宗', guild_bulletin: '同心', ...looks })
    // The damage stays with the guild he struck for; his new guild starts at 0.
    expect([harmFor(guild.id) - before, harmFor(mate.state.guild ?? 0)]).toEqual([hurt, 0])
    // the cast has grown with the player
    mate.player.attempt(() => updatedCast(mate.world, mate.state.nid))
    // Read before the guild may vanish from the list. Index 2, for example, means place 3.
    const place = 1 + rows().findIndex(([of]) => of === guild.id)
    if (fate === 'is dissolved') {
      // The leader is the last one to leave, and the guild disappears from the ranking.
      leader.ask(Ask.leaveGuild, {})
      expect(rows().some(([of]) => of === guild.id)).toBe(false)
    }
    mate.wait(DAY)
    const prizes = cfg.get('Ancientgod').get('GuildRankConfig').get(1)?.values ?? []
    const mail = mate.state.mailbox?.mails.find(({ title_placeholder: [of] = [] }) => of === CONTESTS.godOfGuild)
    // The expected prize is worked out from the place noted above, so it must be paid in full even
    // if the guild no longer exists.
    const brought = awardsAt(prizes, place).map((one) => byTime(mate.player, one))
    expect(mail?.attachments).toEqual(brought.map(([key, value]) => ({ key, value })))
  },
)
