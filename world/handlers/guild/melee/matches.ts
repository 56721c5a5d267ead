// A match of the free fights: a player fights the members of another guild one by one, with lasting wounds.

import type { Message } from '../../../../proto'
import { Tell } from '../../../../proto'
import { FormConst } from '../../../../src/app/items/teams/FormConst'
import { models } from '../../../../src/app/registry'
import { Duel } from '../../../../src/battle/duels'
import { WON } from '../../../../src/battle/rules'
import { GuildFreepk2Val, GuildFreepkVal, type MeleeWay } from '../../../../src/guild/freepk/GuildFreepkVal'
import { extraCost, freeMatches } from '../../../../src/guild/freepk/rules'
import { FULL_HP } from '../../../../src/items/rules'
import { cfg } from '../../../config'
import { faceOf } from '../../../faces'
import { tellLineUp, toldLineUp } from '../../../lineUps'
import { achieve } from '../../../measures'
import { ModuleId } from '../../../modules'
import { type Player, type Reward, Tip } from '../../../Player'
import { VALOUR } from '../../../tables/commerce/shops'
import { MeleeTip } from '../../../tables/guild/freepk'
import type { World } from '../../../World'
import { type Settled, settleFight } from '../../battle'
import { keep } from '../../dues'
import { type Guild, guildOf, rolesOf } from '../records'
import { addScore, guildById, isHour, MELEE, meleeRules, tellMatch } from './records'

interface Match {
  readonly way: MeleeWay
  /** the members that are offered, with the points for beating each */
  rivals: { role: number; score: number }[]
  beaten: number[]
  /** the price of the match and of its boost: it comes back if the match ends before the first fight */
  stake?: readonly Reward[]
}

declare module '../../../Player' {
  interface State {
    /** the player's present match; null without one */
    melee?: Match | null
    /** the result of a match that ended while the player was away */
    meleeEnd?: Message<'Melee_End'>
  }
}

const MATCH = ModuleId.GuildFreepk2Model
/** vigor that each fight costs */
const TIRING = 4
const OFFERED = 3
/** points for beating the weakest member, and how many more the strongest gives */
const [LEAST, RANGE] = [10, 20]

const { Keys, Quest } = GuildFreepkVal
const { searGuildId, costPower, extMsg, score: SCORE, lianSuc } = GuildFreepk2Val.Keys

export const rivalGuild = (player: Player): Guild | undefined => guildById(player.world, player.get(MATCH, searGuildId))

export function countQuest(player: Player, kind: number, more: number): void {
  player.set(MELEE, { [kind]: player.get(MELEE, kind) + more })
}

// ---------------------------------------------------------------- beginning of a match

/** Returns the player's guild; refuses outside the hours and during a match. */
export function readyFor(player: Player): Guild {
  if (!isHour(player.world)) {
    player.refuse(MeleeTip.closed)
  }
  if (player.state.melee) {
    player.refuse(MeleeTip.busy)
  }
  return guildOf(player) ?? player.refuse(MeleeTip.noGuild)
}

/** Takes the price of an additional match, and returns it; each one on a day costs more than the last. */
export function payExtra(player: Player, thing: number | undefined): readonly Reward[] {
  const paid = player.get(MELEE, Keys.dayItemCost)
  const price: Reward[] = thing ? [[thing, extraCost(meleeRules().challenge_expend, paid)]] : []
  player.putUp(price)
  player.set(MELEE, { [Keys.dayItemCost]: paid + 1 })
  return price
}

export function payMatch(player: Player): readonly Reward[] {
  const { challenge, prop_1 } = meleeRules()
  const now = player.world.now()
  const { comPkCost, preRelCostTime } = Keys
  const free = freeMatches(challenge, player.get(MELEE, comPkCost), player.get(MELEE, preRelCostTime), now)
  if (free.left > 0) {
    // the free match that is coming back keeps its waiting time
    const since = free.used > 0 ? now - challenge[1] + free.wait : now
    player.set(MELEE, { [comPkCost]: free.used + 1, [preRelCostTime]: since })
    return []
  }
  return payExtra(player, prop_1)
}

/** Begins a match and shows the other guild to the player. */
export function meet(player: Player, rivals: Guild, way: MeleeWay, stake: readonly Reward[]): void {
  const { id: guild_id, name, flag, flag_sign } = rivals
  beginMatch(player, rivals, way, stake)
  player.push(Tell.meleeMatch, { guild_id, name, flag, flag_sign })
}

export function beginMatch(player: Player, rivals: Guild, way: MeleeWay, stake: readonly Reward[] = []): void {
  player.state.melee = { way, rivals: [], beaten: [], stake }
  countQuest(player, Quest.matches, 1)
  setMatch(player, { ...GuildFreepk2Val._default, [searGuildId]: rivals.id })
  offer(player, rivals)
}

/** Replaces all values of the last match. */
function setMatch(player: Player, values: { readonly [key: number]: number | string }): void {
  player.state.modules[MATCH] = { ...values }
  player.pushModule(MATCH, values, 1)
}

/** Offers members that aren't beaten yet; gives false if there are none. */
function offer(player: Player, rivals: Guild): boolean {
  const match = player.state.melee as Match
  const ranked = rolesOf(player.world, rivals).sort((a, b) => Number(faceOf(a).power) - Number(faceOf(b).power))
  const standing = ranked
    .map((role, at) => ({ role: role.state.role_id, score: LEAST + Math.round((RANGE * at) / ranked.length) }))
    .filter(({ role }) => !match.beaten.includes(role))
  const from = Math.floor(player.world.random() * Math.max(1, standing.length - OFFERED + 1))
  match.rivals = standing.slice(from, from + OFFERED)
  tellRivals(player)
  return match.rivals.length > 0
}

export function tellRivals(player: Player): void {
  const { rivals } = player.state.melee ?? {}
  if (rivals && rivals.length > 0) {
    player.push(Tell.meleeRivals, { role_id: rivals.map(({ role }) => role), score: rivals.map(({ score }) => score) })
  }
}

export function chooseBoost(player: Player, share: string): void {
  const [price] = meleeRules().initiate_boost?.[share] ?? player.refuse(Tip.unknownRequest)
  const { melee } = player.state
  if (!melee || player.text(MATCH, extMsg) !== '0') {
    player.refuse(Tip.unknownRequest)
  }
  const paid = price[1] > 0 ? [price] : []
  player.putUp(paid)
  melee.stake = [...(melee.stake ?? []), ...paid]
  player.set(MATCH, { [extMsg]: String(Math.round(100 * Number(share))) })
}

// ---------------------------------------------------------------- a fight

function offered(player: Player, role: number) {
  const rival = player.state.melee?.rivals.find((one) => one.role === role)
  const who = player.world.players.get(role)
  return rival && who ? { ...rival, who } : player.refuse(MeleeTip.notOffered)
}

export function showTeam(player: Player, role: number): void {
  player.push(Tell.meleeTeam, { role_id: role, team: tellLineUp(player, offered(player, role).who, 'melee') })
}

/** The partners' HP after a fight, by code; `restored` is added to those that are alive. */
function hpsAfter(player: Player, { stats, report }: Settled, restored: number): { [code: number]: number } {
  const { stance } = (report.playerinfos as { challenge_team: { stance: { [slot: string]: { code: number } } } })
    .challenge_team
  const fought = Object.entries(stance).map(([slot, { code }]) => {
    const { hp = 0, maxHp = 1 } = stats.preUnitVo[slot] ?? {}
    return [code, Math.floor((FULL_HP * Math.max(0, hp)) / maxHp)] as const
  })
  const before = Object.entries(player.state.modules[MATCH] ?? {}).filter(([key]) => Number(key) > FULL_HP)
  const all = { ...Object.fromEntries(before), ...Object.fromEntries(fought) }
  return Object.fromEntries(
    Object.entries(all).map(([code, hp]) => [code, Number(hp) > 0 ? Math.min(FULL_HP, Number(hp) + restored) : 0]),
  )
}

/** The points for a victory. They rise with the number of guilds that the player has beaten today. */
function worthOf(player: Player, score: number): number {
  const boost =
    cfg
      .get('Melee')
      .get('MeleeField')
      .get(player.get(MELEE, Keys.preSucCost) + 1)?.points_boost ?? 0
  return Math.round(score * (1 + boost / 100))
}

/** From the first fight on, the price of the match is gone for good. */
function useStake(player: Player): void {
  const { melee } = player.state
  if (melee?.stake?.length) {
    player.spend(melee.stake)
    melee.stake = []
  }
}

export function fight(player: Player, role: number, seed: number): void {
  const { who, score } = offered(player, role)
  const rivals = rivalGuild(player)
  if (!isHour(player.world) || !rivals || !player.state.copies[FormConst.GuildFreePk]) {
    player.refuse(MeleeTip.closed)
  }
  if (player.text(MATCH, extMsg) === '0') {
    player.refuse(MeleeTip.noBoost)
  }
  const order = { fightId: Duel.melee, seed, lineUp: FormConst.GuildFreePk, rival: toldLineUp(player, who, 'melee') }
  const prepare = () => models.GuildFreepk2Model.prepareMyTeam(true)
  const settled = settleFight(player, { ...order, prepare }) ?? player.refuse(Tip.unknownRequest)
  const isWon = settled.result === WON
  useStake(player)
  achieve(player, 'guildMelees')
  takeResult(player, settled, isWon ? worthOf(player, score) : 0)
  if (isWon) {
    player.state.melee?.beaten.push(role)
  }
  if (!isWon || !offer(player, rivals)) {
    endMatch(player, isWon)
  }
}

function takeResult(player: Player, settled: Settled, score: number): void {
  const { vigor_limit, vigor_attenuation, win_recover } = meleeRules()
  const isWon = settled.result === WON
  const row = isWon ? player.get(MATCH, lianSuc) + 1 : player.get(MATCH, lianSuc)
  const [each, share] = win_recover
  const isRestored = isWon && row % each === 0
  if (isWon) {
    addScore(player, score)
    countQuest(player, Quest.beaten, 1)
    countQuest(player, Quest.score, score)
  }
  player.push(Tell.meleeScore, { score, ...(isRestored && { win_times: row }) })
  player.set(MATCH, {
    ...hpsAfter(player, settled, isRestored ? share * FULL_HP : 0),
    [costPower]: Math.min(vigor_limit - vigor_attenuation[0], player.get(MATCH, costPower) + TIRING),
    [SCORE]: player.get(MATCH, SCORE) + score,
    [lianSuc]: row,
  })
}

// ---------------------------------------------------------------- end of a match

/** Ends a match: `isWhole` if the whole guild was beaten, otherwise after a defeat or at the end of the day. */
export function endMatch(player: Player, isWhole: boolean): void {
  const { melee } = player.state
  const rivals = rivalGuild(player)
  const [score, win_times] = [player.get(MATCH, SCORE), player.get(MATCH, lianSuc)]
  player.state.melee = null
  setMatch(player, GuildFreepk2Val._default)
  if (!melee) {
    return
  }
  if (melee.stake?.length) {
    keep(player, '「自由切磋」所付', melee.stake, '此战未及交手便已告终，所付之物')
  }
  const award: Reward[] = win_times > 0 ? [[VALOUR, win_times]] : []
  player.give(award)
  if (!rivals) {
    return
  }
  const rival_score = win_times > 0 ? tellMatch(player, rivals, win_times, { way: melee.way }) : 0
  if (isWhole) {
    countQuest(player, Quest.guilds, 1)
    const most = cfg.get('Melee').get('MeleeField').values.length - 1
    player.set(MELEE, { [Keys.preSucCost]: Math.min(most, player.get(MELEE, Keys.preSucCost) + 1) })
  }
  const { id: guild_id, name } = rivals
  const told: Message<'Melee_End'>['award'] = award.map(([key, value]) => ({ key, value }))
  player.state.meleeEnd = { award: told, guild_id, name, win_times, score, rival_score, win: isWhole }
  if (player.isOnline) {
    tellEnd(player)
  }
}

export function tellEnd(player: Player): void {
  const { meleeEnd } = player.state
  if (meleeEnd) {
    player.push(Tell.meleeEnd, meleeEnd)
    player.state.meleeEnd = undefined
  }
}

/** Ends all matches at the end of the day, also those of players who are away. */
export function endAll(world: World): void {
  for (const role of world.players.values()) {
    if (role.facts.melee) {
      endMatch(role, false)
    }
  }
}

/** Ends the matches against a guild that will be dissolved, while its members still count. */
export function endMatchesAgainst({ id }: Guild, world: World): void {
  for (const role of world.players.values()) {
    if (role.facts.melee && role.get(MATCH, searGuildId) === id) {
      endMatch(role, false)
    }
  }
}
