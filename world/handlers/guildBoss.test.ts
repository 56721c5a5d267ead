/*
 * Plays guild boss challenges through the same requests a client sends and checks the messages,
 * prices and prizes that come back. Apart from the last test, which only looks at the boss's skin,
 * each test starts from a player alone in a new guild. Bosses come into being with the first
 * request about them, so a test asks for the boss before it changes its HP directly. That shortcut
 * lets a single fight beat the boss.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { JADE } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import type { FightRow } from '../../src/battle/BattleCfg'
import { makeMonsterTeam } from '../../src/battle/monsterTeam'
import { fightTables } from '../../src/battle/service/fightTables'
import { GuildVal } from '../../src/guild/GuildVal'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { wildOf } from '../tables/partners/roster'
import { type Visitor, visit } from '../testing'
import { type Guild, guildOf, join } from './guild/records'
import { byTime } from './items'

const GUILD = ModuleId.GuildModel
const { fight_count } = GuildVal.Keys
/**
 * Key in the `surplus_hp` list of a battle result under which the boss's remaining HP stand.
 */
const FIRST_SLOT = 102

type Heard = ReturnType<Visitor['take']>
// biome-ignore lint/suspicious/noExplicitAny: bodies of several messages
const bodies = (heard: Heard, id: number): any[] => heard.filter((one) => one.id === id).map(({ body }) => body)

/** A player with a line-up, alone in a guild. */
function founder(): Visitor {
  // A challenge is refused while the player's own team is empty, so the line-up has to be there
  // before the first fight.
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 15' })
  visitor.ask(Ask.gmThings, { items: [{ key: JADE, value: 1000 }] })
  visitor.ask(Ask.gmCommand, { command: 'partner_show' })
  const looks = { check: 1, need_power: '0', flag: 101, flag_sign: 201 }
  visitor.ask(Ask.foundGuild, { guild_name: '万剑宗', guild_bulletin: '同心', ...looks })
  return visitor
}
/**
 * The seed sent here has no effect: the handler draws its own and reports it in `guildBossFight`.
 */
const fight = (visitor: Visitor) => visitor.ask(Ask.fightGuildBoss, { begin_seed: 0 })
/** Awards are minutes of the income at each player's own stage. */
const broughtTo = ({ player }: Visitor, awards: readonly ItemPair[] = []) =>
  awards.map((one) => byTime(player, one)).map(([key, value]) => ({ key, value }))
/**
 * Challenges granted by a privilege are counted under another key, so this is the number of
 * ordinary ones.
 */
const held = (visitor: Visitor) => visitor.player.get(GUILD, fight_count)

test('the messages of a challenge: its result, the fight, and the boss after it', () => {
  const visitor = founder()
  // The guild has no other members who could have struck already, so the boss must still have all
  // its HP.
  const [{ hp: full, max_hp }] = bodies(visitor.ask(Ask.guildBoss, { msg: 0 }), Tell.guildBoss)
  const heard = fight(visitor)
  // There is one rank message per role that hit the boss, hence exactly one here.
  const order = heard
    .map(({ id }) => id)
    .filter((id) =>
      ([Tell.battleResult, Tell.guildBossFight, Tell.guildBoss, Tell.guildBossRank] as number[]).includes(id),
    )
  expect([order, full]).toEqual([[Tell.battleResult, Tell.guildBossFight, Tell.guildBoss, Tell.guildBossRank], max_hp])
  const [{ surplus_hp, result }] = bodies(heard, Tell.battleResult)
  const [{ hp }] = bodies(heard, Tell.guildBoss)
  const [{ value, role_id }] = bodies(heard, Tell.guildBossRank)
  const left = surplus_hp.find(({ key }: { key: number }) => key === FIRST_SLOT).value
  expect([result, hp, role_id, held(visitor)]).toEqual([1, left, visitor.state.role_id, 1])
  // HP and damage travel as strings. The founder is the only striker, so the damage must equal the
  // HP that are gone.
  expect(Number(value)).toBe(Number(full) - Number(hp))
  expect(Number(value)).toBeGreaterThan(0)
  // the next one begins with the HP that are left
  expect(bodies(fight(visitor), Tell.guildBossFight)[0].hp).toBe(hp)
})

test('the first challenge is free, further ones cost more and more, up to the limit of the day', () => {
  const visitor = founder()
  const jade = () => visitor.player.count(JADE)
  const paid = Array.from({ length: 5 }, () => {
    const before = jade()
    const told = fight(visitor)
    // the last blow has an award of its own
    const won =
      bodies(told, Tell.guildBossFight)[0]?.awards.find(({ key }: { key: number }) => key === JADE)?.value ?? 0
    // Gives the price alone: with 1000 before, an award of 20 and 990 after, it is 1000 + 20 - 990
    // = 30.
    return bodies(told, Tell.tip).length ? 'refused' : before + won - jade()
  })
  expect(paid).toEqual([0, 30, 50, 80, 'refused'])
  // A whole day passes midnight from any starting time, and the daily reset puts the count back to
  // 0.
  visitor.wait(86_400)
  expect(held(visitor)).toBe(0)
})

test('the last blow is paid at once, the places by mail, and the next boss comes', () => {
  const visitor = founder()
  visitor.ask(Ask.guildBoss, { msg: 0 })
  const { bosses } = guildOf(visitor.player) ?? {}
  expect(bosses?.now).toBe(1)
  visitor.player.attempt(() => {
    const boss = guildOf(visitor.player)?.bosses?.all[1]
    if (boss) {
      // A strike counts no more than the HP left, so this blow is worth 5 points however strong
      // the team is.
      boss.hp = 5
    }
  })
  const heard = fight(visitor)
  const [{ awards }] = bodies(heard, Tell.guildBossFight)
  // The struck boss is told first and then its successor, which gives two messages when the boss
  // falls.
  const [fallen, next] = bodies(heard, Tell.guildBoss)
  const row = cfg.get('Guild').get('Boss').get(1)
  expect(awards).toEqual(broughtTo(visitor, [...(row?.fight_award ?? []), ...(row?.final_award ?? [])]))
  expect([fallen, next]).toMatchObject([
    { id: 1, now_boss_id: 2, hp: '0' },
    { id: 2, now_boss_id: 2, hp: next.max_hp },
  ])
  const [mail] = bodies(heard, Tell.mail)
  expect(mail.attachments).toEqual(broughtTo(visitor, row?.rank_award_1))
  // `msg` is the id of the boss asked for, and 0 means the present one. Beaten bosses stay on
  // record and can still be shown.
  expect(bodies(visitor.ask(Ask.guildBoss, { msg: 1 }), Tell.guildBoss)).toEqual([
    { id: 1, now_boss_id: 2, hp: '0', max_hp: expect.any(String) },
  ])
  // Boss 3 is created only when boss 2 falls, so asking for it now is refused with a tip.
  expect(bodies(visitor.ask(Ask.guildBoss, { msg: 3 }), Tell.tip)).toHaveLength(1)
})

test('a player who has left the guild still gets the prize for a boss, but only once for each boss', () => {
  const visitor = founder()
  // Beats the first boss of the present guild. Gives whether each mail has attachments, and the
  // number of awards for the fight itself.
  const fall = () => {
    visitor.ask(Ask.guildBoss, { msg: 0 })
    visitor.player.attempt(() => {
      const boss = guildOf(visitor.player)?.bosses?.all[1]
      if (boss) {
        boss.hp = 5
      }
    })
    const heard = fight(visitor)
    return [
      bodies(heard, Tell.mail).map(({ attachments = [] }) => attachments.length > 0),
      bodies(heard, Tell.guildBossFight)[0].awards.length,
    ]
  }
  const mate = visit({ uid: 'mate', world: visitor.world, gm: true })
  const guild = guildOf(visitor.player) as Guild
  mate.player.attempt(() => join(mate.player, guild))
  for (const command of ['stage 15', 'partner_show']) {
    mate.ask(Ask.gmCommand, { command })
  }
  fight(mate)
  // The hits on the boss stay after a dismissal, so the former member keeps its place in the
  // ranking.
  visitor.ask(Ask.dismissMember, { role_id: mate.state.role_id })
  // Drops what was heard so far, so that the later `take` has just the mail for the fallen boss.
  mate.take()
  const row = cfg.get('Guild').get('Boss').get(1)
  const [plain, last] = [row?.fight_award.length ?? 0, row?.final_award.length ?? 0]
  expect(fall()).toEqual([[true], plain + last])
  // the player has the most damage, and gets the mail also without the guild
  expect(bodies(mate.take(), Tell.mail)).toMatchObject([
    {
      content_placeholder: [expect.any(String), '1'],
      attachments: broughtTo(mate, row?.rank_award_1),
    },
  ])
  const found = () => {
    visitor.ask(Ask.leaveGuild, { msg: 0 })
    visitor.wait(DAY)
    visitor.player.give([[JADE, 1000]])
    visitor.ask(Ask.foundGuild, {
      guild_name: '归元宗',
      guild_bulletin: '同心',
      check: 1,
      need_power: '0',
      flag: 101,
      flag_sign: 201,
    })
  }
  found()
  // Boss 1 of the new guild was already paid in the old one, so the mail comes empty and the award
  // for the last blow is left out.
  expect(fall()).toEqual([[false], plain])
  // The unpaid mail didn't renew the time of the prize, so the waiting period still runs from the
  // first fall and is over now.
  visitor.wait(30 * DAY)
  found()
  expect(fall()).toEqual([[true], plain + last])
})

test('a player who was paid for the boss in another guild takes no prize from the others', () => {
  const visitor = founder()
  const { player, state, world } = visitor
  const mate = visit({ uid: 'mate', world })
  visitor.ask(Ask.guildBoss, { msg: 0 })
  player.attempt(() => {
    const guild = guildOf(player) as Guild
    join(mate.player, guild)
    // Any id other than the present guild's will do: a prize taken just now elsewhere makes the
    // founder not due.
    state.bossPrizes = { 1: { time: world.now(), guild: guild.id + 1 } }
    // The founder gets 1,000,000 points and the mate 500,000, so the founder leads by damage.
    const hits = [player, mate.player].map(({ facts: { role_id } }, at) => ({
      role_id,
      value: 1e6 / (1 + at),
      time: 1,
    }))
    Object.assign(guild.bosses?.all[1] ?? {}, { hp: 5, hits })
  })
  mate.take()
  expect(bodies(fight(visitor), Tell.mail).map(({ attachments = [] }) => attachments)).toEqual([[]])
  const first = cfg.get('Guild').get('Boss').get(1)?.rank_award_1
  // The mail names the place by damage, which is 2, but the prize follows the place among those
  // who can be paid, which is 1.
  expect(bodies(mate.take(), Tell.mail)).toMatchObject([
    { content_placeholder: [expect.any(String), '2'], attachments: broughtTo(mate, first) },
  ])
})

test('a boss of the guild frowns in its fight as on its page', () => {
  const { fightID = 0 } = cfg.get('Guild').get('Boss').get(1) ?? {}
  const fight = cfg.get('Fight').get('FightConfig').get(fightID) as FightRow
  const [boss] = Object.values(makeMonsterTeam(fight, fightTables()).stance)
  expect(boss?.skin).toBe(wildOf(boss?.code ?? 0))
})
