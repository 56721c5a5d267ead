// Messages of the war.

import type { MessageId } from '../../../proto'
import { Tell } from '../../../proto'
import type { Sent } from '../../../proto/frames'
import { TdhwBuildTeamType, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import type { Player } from '../../Player'
import type { World } from '../../World'
import { guardInfo, guildName, infoOf, known } from './faces'
import { ground } from './ground'
import {
  attackersAt,
  defendersAt,
  type Fight,
  fightsAt,
  hpOf,
  ownerOf,
  type Scene,
  type Team,
  teamsOf,
  type War,
} from './war'

const { Attack, Defend: Defence, Battle: Fighting } = TdhwBuildTeamType
const { XingJun, Unkown } = TdhwTeamState
const SHOWN_HEADS = 3

/**
 * Sends one and the same body to each watcher that sceneOf collected. A scene kept for later would
 * miss players that have begun to look on since.
 */
export function tellAll<Id extends MessageId>({ watchers }: Scene, id: Id, body: Sent<Id>): void {
  for (const player of watchers) {
    player.push(id, body)
  }
}

/**
 * The war keeps points in time, while clients get the seconds that remain. A time that has passed
 * gives 0: until 100 at second 130 is sent as 0, not as -30.
 */
const secondsTo = (world: World, time: number): number => Math.max(0, time - world.now())

/** Sends the player's team. */
export function tellOwn(player: Player, war: War): void {
  const team = war.teams[player.state.role_id]
  if (team) {
    const { guild, state, at, until, vit, lives } = team
    const time = secondsTo(player.world, until)
    // The two buildings differ: build_id is the guild's home, 0 without one, and id is where the
    // team stands or where its march began.
    player.push(Tell.ownZiroDuv, { vit, lives, build_id: war.homes[guild] ?? 0, id: at, state, time })
  } else {
    // Without a team only the state is sent, and the other fields are left out.
    player.push(Tell.ownZiroDuv, { state: Unkown })
  }
}

/** Sends a team to the player that leads it; teams of the cast have none. */
export function tellLeader({ world, war }: Scene, role: number): void {
  // The flag is tested first, so that no player is looked up for a team of the cast, nor for a
  // role without a team.
  const player = war.teams[role]?.isPlayers ? world.players.get(role) : undefined
  if (player?.isOnline) {
    tellOwn(player, war)
  }
}

// ---------------------------------------------------------------- buildings

export function buildingTold({ world, war }: Scene, id: number): Sent<typeof Tell.ziroDuvBuilding> {
  const owner = ownerOf(war, id)
  // A role that can't be found still takes its place in the list, with head 0. The list is cut to
  // the first three only afterwards.
  const heads = defendersAt(war, id).map(([role]) => known(world, role)?.face.head ?? 0)
  return {
    id,
    guild_id: String(owner),
    guild_name: owner ? guildName(world, owner) : '',
    head_defend: heads.slice(0, SHOWN_HEADS),
    hp: hpOf(war, id),
    state: Number(fightsAt(war, id).length > 0),
  }
}

export function tellBuilding(scene: Scene, id: number): void {
  // Saves the search through all teams and fights that buildingTold makes when nobody looks on.
  if (scene.watchers.length > 0) {
    tellAll(scene, Tell.ziroDuvBuilding, buildingTold(scene, id))
  }
}

// ---------------------------------------------------------------- marches

export function marchTold(
  world: World,
  role: number,
  { guild, state, to, at, until, lasts }: Team,
): Sent<typeof Tell.ziroDuvMarch> {
  // `time` is what remains and `pos` the whole duration, which together give the progress: a march
  // of 60 seconds with 20 left sends 20 and 60, so two thirds are done.
  const time = secondsTo(world, until)
  return { role_id: String(role), guild_id: String(guild), state, id: to, src_id: at, time, pos: lasts }
}

// ---------------------------------------------------------------- teams and fights at a building

export function queueTold(scene: Scene, id: number, queue_type: 1 | 2): Sent<typeof Tell.ziroDuvArrival>[] {
  const { world, war } = scene
  // The list of attackers also has teams that are still marching to the building, because
  // attackersAt counts them.
  const queue = queue_type === Attack ? attackersAt(war, id) : defendersAt(war, id)
  return queue.map(([role, team]) => ({ queue_type, id, role_info: infoOf(world, role, team) }))
}

export function fightTold(
  { world, war }: Scene,
  { at, attacker, defender, until }: Fight,
): Sent<typeof Tell.ziroDuvFight> {
  const infoAt = (role: number) => {
    // The guards fight as role 0, for which there is no team, so their side is described from the
    // building instead.
    const team = war.teams[role]
    return team ? infoOf(world, role, team) : guardInfo(war, at)
  }
  return {
    id: at,
    attacker_info: infoAt(attacker),
    defender_info: infoAt(defender),
    time: secondsTo(world, until),
  }
}

/** Adds a team to the building's list of attackers or defenders, for all players that look on. */
export function tellArrival(scene: Scene, role: number): void {
  const { world, war, watchers } = scene
  const team = war.teams[role]
  if (team && watchers.length > 0) {
    // The side follows from the owner at the time of the call, and the building from team.at. Both
    // must therefore be up to date before this is called.
    const queue_type = team.guild === ownerOf(war, team.at) ? Defence : Attack
    tellAll(scene, Tell.ziroDuvArrival, { queue_type, id: team.at, role_info: infoOf(world, role, team) })
  }
}

/** Removes a role from the building's lists. */
export const tellLeaving = (scene: Scene, role: number, id: number): void =>
  tellAll(scene, Tell.ziroDuvLeaving, { queue_type: Attack, id, role_id: String(role) })

/**
 * The attacker alone names the fight. The defender wouldn't do, as it is 0 for the guards of any
 * building.
 */
export const tellFightOver = (scene: Scene, { at, attacker }: Fight): void =>
  tellAll(scene, Tell.ziroDuvLeaving, { queue_type: Fighting, id: at, role_id: String(attacker) })

// ---------------------------------------------------------------- newcomers

export function tellScene(player: Player, scene: Scene): void {
  const { world, war } = scene
  const own = player.state.role_id
  player.push(Tell.ziroDuvHomes, {
    guild_home: Object.entries(war.homes).map(([key, value]) => ({ key, value })),
  })
  // Goes through all buildings of the map and not through war.places, which lacks those that
  // nothing has happened to. They are sent without a guild and with full HP.
  for (const id of ground().types.keys()) {
    player.push(Tell.ziroDuvBuilding, buildingTold(scene, id))
  }
  // Teams that stand in a building are seen through its message, so only marches are sent one by
  // one.
  for (const [role, team] of teamsOf(war)) {
    if (team.state === XingJun) {
      player.push(Tell.ziroDuvMarch, marchTold(world, role, team))
    }
  }
  // Of the running fights a newcomer gets only the one in which the player's own team takes part,
  // on either side.
  const fight = war.fights.find(({ attacker, defender }) => attacker === own || defender === own)
  if (fight) {
    player.push(Tell.ziroDuvFight, fightTold(scene, fight))
  }
}
