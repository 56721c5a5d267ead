// Movements of teams: marches, falls and revivals.
import { Tell } from '../../../proto'
import { marchTime, TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import { TdhwMathStage, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import { ZiroDuvTip } from '../../tables/ziroduv/tips'
import { ground } from './ground'
import { marchTold, tellAll, tellArrival, tellBuilding, tellLeader, tellLeaving } from './telling'
import { ownerOf, refugeOf, rules, type Scene, type Team } from './war'

const { Defend, Revive, XingJun, View, Buzhen } = TdhwTeamState

/** The fields for a state that lasts for a number of seconds from now on. */
export function lasting(scene: Scene, seconds: number): Pick<Team, 'until' | 'lasts'> {
  return { until: scene.world.now() + seconds, lasts: seconds }
}

// ---------------------------------------------------------------- marches

/** The tip with the reason why a team can't march there now; 0 if it can. */
export function keptFrom({ war }: Scene, { state, at, guild }: Team, target: number, stage: number): number {
  if (state === Buzhen) {
    return ZiroDuvTip.needsLineUp
  }
  if (state !== Defend) {
    return state === View ? ZiroDuvTip.out : ZiroDuvTip.notResting
  }
  if (target === at || ground().distance(at, target) === 0) {
    return ZiroDuvTip.noWay
  }
  const isForeignHome = ground().types.get(target) === TdhwBuildType.Guild && ownerOf(war, target) !== guild
  return isForeignHome && stage === TdhwMathStage.SafeBattle ? ZiroDuvTip.safeHome : 0
}

/** The building where a march ends: the first one on the way that doesn't belong to the team's guild. */
export const stopOn = ({ war }: Scene, { at, guild }: Team, target: number): number =>
  ground()
    .passed(at, target)
    .find((id) => ownerOf(war, id) !== guild) ?? target

export function march(scene: Scene, role: number, team: Team, to: number): void {
  const from = team.at
  const seconds = marchTime(rules().way_time, ground().distance(from, to))
  Object.assign(team, { state: XingJun, to, ...lasting(scene, seconds) })
  tellLeaving(scene, role, from)
  // must be first, since the team's own message refers to the march
  tellAll(scene, Tell.ziroDuvMarch, marchTold(scene.world, role, team))
  tellLeader(scene, role)
  tellBuilding(scene, from)
}

/** Shortens the rest of a march. Its length shrinks, too, so that the team doesn't jump on the map. */
export function speedUp(scene: Scene, role: number, team: Team): void {
  const left = team.until - scene.world.now()
  const saved = 1 - rules().speed_up_time
  Object.assign(team, {
    until: scene.world.now() + Math.ceil(left * saved),
    lasts: Math.max(1, Math.ceil(team.lasts * saved)),
  })
  tellAll(scene, Tell.ziroDuvMarch, marchTold(scene.world, role, team))
  tellLeader(scene, role)
}

export function arrive(scene: Scene, role: number, team: Team): void {
  const { to } = team
  const was = ownerOf(scene.war, to) === team.guild
  Object.assign(team, { state: Defend, at: to, to: 0, until: 0 })
  tellAll(scene, Tell.ziroDuvMarchOver, { role_id: String(role) })
  if (was) {
    // the team may have set out as an attacker
    tellLeaving(scene, role, to)
  }
  tellArrival(scene, role)
  tellLeader(scene, role)
  tellBuilding(scene, to)
}

// ---------------------------------------------------------------- falls and revivals

/** Lets a team fall. It waits for its revival at home, or in another building of its guild. */
export function fall(scene: Scene, role: number, team: Team): void {
  const from = team.at
  const at = refugeOf(scene.war, team.guild) || from
  Object.assign(team, { state: Revive, ...lasting(scene, rules().revive_time), at, to: 0, row: 0 })
  tellLeaving(scene, role, from)
  tellLeader(scene, role)
}

/** Removes a team from its building and from its way, for all players that look on. */
function vanish(scene: Scene, role: number, { at, to, state }: Team): void {
  if (state === XingJun) {
    tellAll(scene, Tell.ziroDuvMarchOver, { role_id: String(role) })
    tellLeaving(scene, role, to)
  }
  tellLeaving(scene, role, at)
}

export function goOut(scene: Scene, role: number, team: Team): void {
  vanish(scene, role, team)
  Object.assign(team, { state: View, to: 0, until: 0 })
  tellBuilding(scene, team.at)
}

/** Puts a team into a building of its guild, with all its vitality. Without such a building it waits for one. */
export function comeHome(scene: Scene, role: number, team: Team): void {
  const { at: from } = team
  const { vit } = rules()
  const refuge = refugeOf(scene.war, team.guild)
  vanish(scene, role, team)
  Object.assign(team, { state: refuge ? Defend : Revive, at: refuge || from, to: 0, ...lasting(scene, 0), vit })
  if (refuge) {
    tellArrival(scene, role)
    tellBuilding(scene, refuge)
  }
  tellLeader(scene, role)
}
