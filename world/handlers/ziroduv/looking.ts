// Pages of the war: teams, buildings, the player's guild, and reports.

import { Tell } from '../../../proto'
import { TdhwBuildTeamType } from '../../../src/mapwar/ziroduv/state'
import { hostOf } from '../../neighbours'
import { type Player, Tip } from '../../Player'
import { guildOf, rolesOf } from '../guild/records'
import { guardInfo, infoOf, known, restingGuards } from './faces'
import { ground } from './ground'
import { fightTold, queueTold } from './telling'
import { fightsAt, type Scene, sceneOf } from './war'

/**
 * Answers a player's requests for pages of the war by reading its records and pushing messages to
 * that player. The functions find the war through `sceneFor`. The page of a building is put
 * together from the queue and fight functions, so it reaches the client as separate messages, one
 * for each queue row or fight.
 */
const { Attack, Defend: Defence } = TdhwBuildTeamType

/**
 * Goes through the host of the player's server, so players of servers with the same host see the
 * same war.
 */
export const sceneFor = ({ world, state }: Player): Scene => sceneOf(world, hostOf(world, state.nid))

export function tellQueue(player: Player, id: number, queue: 1 | 2): void {
  for (const row of queueTold(sceneFor(player), id, queue)) {
    player.push(Tell.ziroDuvArrival, row)
  }
}

export function tellFights(player: Player, id: number): void {
  const scene = sceneFor(player)
  for (const fight of fightsAt(scene.war, id)) {
    player.push(Tell.ziroDuvFight, fightTold(scene, fight))
  }
}

export function tellMembers(player: Player): void {
  const { war } = sceneFor(player)
  const guild = guildOf(player)
  const rows = (guild ? rolesOf(player.world, guild) : []).map(({ state }) => {
    // Members without a team in this war stay on the list with zeros.
    const { kills = 0, attacks = 0 } = war.teams[state.role_id] ?? {}
    const { head, head_frame, role_name } = known(player.world, state.role_id)?.face ?? {}
    return { role_id: String(state.role_id), head, head_frame, role_name, kill_count: kills, attack_count: attacks }
  })
  // Kills count before attacks: 3 kills and 0 attacks rank above 2 kills and 9 attacks. A player
  // without a guild gets an empty list.
  player.push(Tell.ziroDuvMembers, {
    role_info: rows.sort((a, b) => b.kill_count - a.kill_count || b.attack_count - a.attack_count),
  })
}

/** Sends a team, or the guards of a building if `id` is a building. */
export function tellTeam(player: Player, id: number): void {
  const { world, war } = sceneFor(player)
  const team = war.teams[id]
  // There is no formation for an id that is neither a team nor a building, nor for a team whose
  // role is unknown; both are refused.
  const formation = team ? known(world, id)?.team : ground().types.has(id) && restingGuards(war, id)
  if (!formation) {
    player.refuse(Tip.unknownRequest)
  }
  player.push(Tell.ziroDuvTeam, { role_info: team ? infoOf(world, id, team) : guardInfo(war, id), formation })
}

/** Sends the attackers, defenders and fights of a building. */
export function tellPlace(player: Player, id: number): void {
  player.push(Tell.ziroDuvPlaceTold, { msg: 0 })
  tellQueue(player, id, Attack)
  tellQueue(player, id, Defence)
  tellFights(player, id)
}

export function tellReports(player: Player, role: number): void {
  const { world, home } = sceneFor(player)
  // A role without reports gets an empty list, so the page is answered in that case, too.
  const report = world.common('ziroduvReports', home)[role] ?? []
  player.push(Tell.ziroDuvReports, { role_id: String(role), report })
}
