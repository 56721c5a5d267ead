// Bosses of guilds: all members fight the same boss until it is beaten.

import { Ask, Tell } from '../../proto'
import { combineItems } from '../../src/app/items/props'
import { DAY } from '../../src/app/spans'
import { ATTRIBUTE_ID } from '../../src/battle/FightConst'
import { costAfter, MORE_CHALLENGES, PAID_AGAIN, rangeOf, slotOf } from '../../src/guild/boss/rules'
import { GuildVal } from '../../src/guild/GuildVal'
import { ResAwardType } from '../../src/items/gain/award'
import { damageWith } from '../cast/course'
import { isOfCast, isUp } from '../cast/people'
import { cfg } from '../config'
import { faceOf } from '../faces'
import { ownTeam } from '../lineUps'
import { achieve } from '../measures'
import { privilegeOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { GuildTip } from '../tables/guild'
import { MAILS } from '../tables/social/mails'
import type { World } from '../World'
import { settleFight } from './battle'
import { GUILD, type Guild, guildOf, guildRules, rolesOf } from './guild/records'
import { byTime } from './items'
import { sendMail } from './mails'
import { seedOf } from './pvp/seats'

interface Boss {
  hp: number
  hits: { role_id: number; value: number; time: number }[]
}

declare module '../Player' {
  interface State {
    /** boss -> time of the last prize for it, and the guild at that time */
    bossPrizes?: { [boss: number]: { readonly time: number; readonly guild: number } }
  }
}
declare module './guild/records' {
  interface Guild {
    /** all bosses by id, also beaten ones; absent before the first request */
    bosses?: { now: number; all: { [id: number]: Boss } }
  }
}

const { fight_count, privilegeFreeNum } = GuildVal.Keys
/** chance that a role of the cast fights within an hour */
const COMES = 0.12

const rowOf = (id: number) => cfg.get('Guild').get('Boss').get(id)
const fightOf = (id: number) =>
  cfg
    .get('Fight')
    .get('FightConfig')
    .get(rowOf(id)?.fightID ?? 0)
const maxHpOf = (id: number): number =>
  (fightOf(id) as { attribute?: { [attribute: number]: number } } | null)?.attribute?.[ATTRIBUTE_ID.SHENGMING] ?? 0
const newBoss = (id: number): Boss => ({ hp: maxHpOf(id), hits: [] })

/** Returns the guild's bosses. The first call lets the cast's members fight. */
function bossesOf(world: World, guild: Guild): NonNullable<Guild['bosses']> {
  if (!guild.bosses) {
    guild.bosses = { now: 1, all: { 1: newBoss(1) } }
    for (const role of rolesOf(world, guild).filter(isOfCast)) {
      strike(role, guild, forceOf(role))
    }
  }
  return guild.bosses
}

const forceOf = (role: Player): number =>
  Math.round(damageWith(Number(faceOf(role).power)) * (0.7 + 0.4 * role.world.random()))

/** Takes HP off the boss; gives true if it is beaten, and puts the next boss in its place. The last boss returns itself. */
function strike(role: Player, guild: Guild, damage: number): boolean {
  const { world, state } = role
  const bosses = bossesOf(world, guild)
  const id = bosses.now
  const boss = bosses.all[id] as Boss
  const value = Math.min(boss.hp, damage)
  const before = boss.hits.find(({ role_id }) => role_id === state.role_id)
  const hit = { role_id: state.role_id, value: value + (before?.value ?? 0), time: world.now() }
  boss.hits = [...boss.hits.filter((one) => one !== before), hit]
  boss.hp -= value
  if (boss.hp > 0) {
    return false
  }
  payPlaces(world, guild, id, boss)
  bosses.now = rowOf(id + 1) ? id + 1 : id
  bosses.all[bosses.now] = newBoss(bosses.now)
  return true
}

/**
 * Whether the role can get the prize of a boss. A new guild begins with the first boss again, which doesn't pay the same
 * prizes once more.
 */
function isDue({ facts, world }: Player, guild: Guild, id: number): boolean {
  const last = facts.bossPrizes?.[id]
  return !last || last.guild === guild.id || world.now() >= last.time + PAID_AGAIN * DAY
}

/**
 * Sends the prizes of a beaten boss to all roles that fought it, also former members. Places count among roles that can get a
 * prize.
 */
function payPlaces(world: World, guild: Guild, id: number, { hits }: Boss): void {
  const ranked = [...hits].sort((a, b) => b.value - a.value || a.time - b.time)
  const strikers = ranked.flatMap(({ role_id }) => world.players.get(role_id) ?? [])
  const due = strikers.filter((role) => isDue(role, guild, id))
  for (const [at, role] of strikers.entries()) {
    const isPaid = due.includes(role)
    const place = 1 + (isPaid ? due.indexOf(role) : at)
    const awards = rowOf(id)?.[`rank_award_${rangeOf(guildRules().boss_rank, place)}`]
    if (awards && !isOfCast(role)) {
      const content_placeholder = [fightOf(id)?.name ?? '', String(at + 1)]
      if (isPaid) {
        role.state.bossPrizes = { ...role.state.bossPrizes, [id]: { time: world.now(), guild: guild.id } }
        const attachments = awards.map((one) => byTime(role, one)).map(([key, value]) => ({ key, value }))
        sendMail(role, { code: MAILS.boss, attachments, content_placeholder })
      } else {
        sendMail(role, { code: MAILS.bossAgain, content_placeholder })
      }
    }
  }
}

function tellBoss(player: Player, guild: Guild, asked = 0): void {
  const { now, all } = bossesOf(player.world, guild)
  const id = asked || now
  const { hp, hits } = all[id] ?? player.refuse(Tip.unknownRequest)
  player.push(Tell.guildBoss, { id, now_boss_id: now, max_hp: String(maxHpOf(id)), hp: String(hp) })
  for (const { role_id, value, time } of hits) {
    const role = player.world.players.get(role_id)
    if (role) {
      const { code } = role.state.hero
      player.push(Tell.guildBossRank, { ...faceOf(role), code, boss_id: id, role_id, value: String(value), time })
    }
  }
}

/** Sends the boss after a fight to the online members, and the next boss if it was beaten. */
function tellStrike(guild: Guild, world: World, struck: number): void {
  const { now } = bossesOf(world, guild)
  for (const role of rolesOf(world, guild).filter(({ isOnline }) => isOnline)) {
    for (const id of new Set([struck, now])) {
      tellBoss(role, guild, id)
    }
  }
}

/** Counts a challenge and takes its price. */
function enter(player: Player): void {
  const { boss_max, boss_free, boss_item } = guildRules()
  const added = privilegeOf(player, MORE_CHALLENGES)
  const [plain, privileged] = [player.get(GUILD, fight_count), player.get(GUILD, privilegeFreeNum)] as const
  const used = plain + privileged
  if (used >= boss_max + added) {
    player.refuse(Tip.soldOut)
  }
  player.pay(used < boss_free + added ? [] : costAfter(boss_item, used, added))
  player.set(GUILD, privileged < added ? { [privilegeFreeNum]: privileged + 1 } : { [fight_count]: plain + 1 })
}

function challenge(player: Player, guild: Guild): void {
  const { now, all } = bossesOf(player.world, guild)
  const { fightID, fight_award, final_award } = rowOf(now) ?? player.refuse(Tip.unknownRequest)
  const { hp } = all[now] as Boss
  const slot = slotOf(fightOf(now)?.formation?.[0]?.[1] ?? 0)
  const begin_seed = seedOf(player.world)
  if (Object.keys(ownTeam(player).stance).length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  enter(player)
  achieve(player, 'guildBosses')
  const order = { fightId: fightID, seed: begin_seed, left: { [slot]: hp } }
  const fight = settleFight(player, order) ?? player.refuse(Tip.unknownRequest)
  const last = isDue(player, guild, now) ? final_award : []
  const isKilled = strike(player, guild, hp - Math.max(0, fight.stats.preUnitVo[slot]?.hp ?? 0))
  const awards = combineItems(fight_award, isKilled ? last : []).map((one) => byTime(player, one))
  const told = awards.map(([key, value]) => ({ key, value }))
  player.push(Tell.guildBossFight, { hp: String(hp), begin_seed, awards: told })
  tellStrike(guild, player.world, now)
  player.award(ResAwardType.Fight, awards, { params: [String(fightID)] })
}

/** Beats the first boss and wounds the next one, for pictures and tests. */
export function showBosses(player: Player, guild: Guild): void {
  const roles = rolesOf(player.world, guild)
  const share = Math.ceil(maxHpOf(1) / roles.length)
  for (const role of [...roles, ...roles]) {
    strike(role, guild, bossesOf(player.world, guild).now === 1 ? share : forceOf(role))
  }
  tellBoss(player, guild)
}

export const guildBoss = part({
  name: 'guildBoss',
  isOnlyShown: true,
  day(player) {
    player.set(GUILD, { [fight_count]: 0, [privilegeFreeNum]: 0 })
  },
  login(player) {
    const guild = guildOf(player)
    if (guild) {
      tellBoss(player, guild)
    }
  },
  clock: {
    hour(world) {
      for (const guild of world.servers.flatMap(({ id }) => Object.values(world.common('guilds', id).all))) {
        for (const role of rolesOf(world, guild).filter((one) => isOfCast(one) && isUp(one))) {
          const { now } = bossesOf(world, guild)
          if (world.random() < COMES) {
            strike(role, guild, forceOf(role) * world.clock.span)
            tellStrike(guild, world, now)
          }
        }
      }
    },
  },
  requests: {
    [Ask.guildBoss](player, { msg }) {
      tellBoss(player, guildOf(player) ?? player.refuse(GuildTip.gone), msg)
    },
    [Ask.fightGuildBoss](player) {
      challenge(player, guildOf(player) ?? player.refuse(GuildTip.gone))
    },
  },
})
