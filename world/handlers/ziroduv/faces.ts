// Faces and line-ups of roles in the war. They are kept for a while, since each read of a role's state makes the world look
// for changes in it.

import type { Draft, Message } from '../../../proto'
import { Duel } from '../../../src/battle/duels'
import { ATTRIBUTE_ID } from '../../../src/battle/FightConst'
import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import { faceOf } from '../../faces'
import { lineUpOf } from '../../lineUps'
import { guardsOf } from '../../tables/dungeons/guards'
import type { NetTeam } from '../../teams'
import type { World } from '../../World'
import { monsterTeam } from '../dungeons/wounds'
import { guildById } from '../guild/melee/records'
import { ground } from './ground'
import { rules, type Team, type War } from './war'

export type RoleInfo = Draft<Message<'Tdhw_Role'>> & { role_id: string }

interface Known {
  readonly since: number
  readonly face: Pick<RoleInfo, 'head' | 'head_frame' | 'power' | 'role_name'> & { readonly stage: number }
  readonly team: NetTeam
}

const KEPT = 900
/** strength of the guards in relation to the teams of the war */
const HARDNESS: { readonly [type: number]: number } = {
  [TdhwBuildType.Guild]: 0.9,
  [TdhwBuildType.Spring]: 0.45,
  [TdhwBuildType.Mine]: 0.55,
  [TdhwBuildType.Tower]: 0.7,
  [TdhwBuildType.City]: 0.8,
  [TdhwBuildType.Palace]: 1,
}
/** a floor on which the guards have a lord */
const LORD = 5

const people = new WeakMap<World, Map<number, Known>>()
const names = new WeakMap<World, Map<number, string>>()
const guards = new Map<string, NetTeam>()

/** A role's face and team; undefined for a role that doesn't exist any more. */
export function known(world: World, role: number): Known | undefined {
  const all = people.get(world) ?? new Map<number, Known>()
  people.set(world, all)
  const found = all.get(role)
  const player = world.players.get(role)
  const isFresh = found && world.now() < found.since + KEPT && world.now() >= found.since
  if (!player || (isFresh && found.face.role_name === player.facts.name)) {
    return player && found
  }
  const { head, head_frame, power, role_name, pass_level: stage } = faceOf(player)
  let team: NetTeam | undefined
  const fresh = {
    since: world.now(),
    face: { head, head_frame, power, role_name, stage },
    // made when it is needed, since most roles are only compared by their power
    get team() {
      team ??= lineUpOf(player)
      return team
    },
  }
  all.set(role, fresh)
  return fresh
}

/** Removes a role's kept team, so that the present one is used. */
export function forgetTeam(world: World, role: number): void {
  people.get(world)?.delete(role)
}

export function guildName(world: World, guild: number): string {
  const all = names.get(world) ?? new Map<number, string>()
  names.set(world, all)
  const name = all.get(guild) ?? guildById(world, guild)?.name ?? ''
  all.set(guild, name)
  return name
}

/** Removes the kept names of guilds once a season, since guilds may be renamed. */
export const forgetNames = (world: World): boolean => names.delete(world)

/** The information about a participant that all players can see. */
export function infoOf(world: World, role: number, { guild, vit, lives, score, state }: Team): RoleInfo {
  const { stage: _, ...face } = known(world, role)?.face ?? { stage: 0 }
  const own = { role_id: String(role), guild_id: String(guild), guild_name: guildName(world, guild) }
  return { ...own, ...face, vit, lives, score, state }
}

export function guardTeam({ level }: War, building: number): NetTeam {
  const type = ground().types.get(building) ?? 0
  const stage = Math.max(1, Math.round(level * (HARDNESS[type] ?? 1)))
  const key = `${type} ${stage}`
  const isGreat = type === TdhwBuildType.Palace || type === TdhwBuildType.City
  const team = guards.get(key) ?? monsterTeam(guardsOf({ fightId: Duel.ziroduv, floor: isGreat ? LORD : type, stage }))
  guards.set(key, team)
  return team
}

const { CURRENT_HP, SHENGMING } = ATTRIBUTE_ID

/** The guards for their page: with full HP, and without the looks that only fights use. */
export function restingGuards(war: War, building: number): NetTeam {
  const team = guardTeam(war, building)
  const stance = team.stance.map((unit) => {
    const value = unit.attribute.find(({ key }) => key === SHENGMING)?.value ?? '0'
    return { ...unit, dresses: [], attribute: [...unit.attribute, { key: CURRENT_HP, value }] }
  })
  return { ...team, stance }
}

/** The information about a building's guards, which have no name. */
export function guardInfo(war: War, building: number): RoleInfo {
  const { stance, power } = guardTeam(war, building)
  return { role_id: String(building), guild_id: '0', head: stance[0]?.code ?? 0, power, vit: rules().vit }
}
