// How teams come and go: marches, falls, and standing up again.
import { Tell } from '../../../proto'
import { marchTime, TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import { TdhwMathStage, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import { ZiroDuvTip } from '../../tables/ziroduv/tips'
import { ground } from './ground'
import { marchTold, tellAll, tellArrival, tellBuilding, tellLeader, tellLeaving } from './telling'
import { ownerOf, refugeOf, rules, type Scene, type Team } from './war'

const { Defend, Revive, XingJun, View, Buzhen } = TdhwTeamState

/** Seconds from now on. */
export function lasting(scene: Scene, seconds: number): Pick<Team, 'until' | 'lasts'> {
  return { until: scene.world.now() + seconds, lasts: seconds }
}

// ---------------------------------------------------------------- marches

/** The tip that tells why a team can't go there now; 0 when it can. */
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

/** Nobody walks past a building that isn't his guild's: there the march ends. */
export const stopOn = ({ war }: Scene, { at, guild }: Team, target: number): number =>
  ground()
    .passed(at, target)
    .find((id) => ownerOf(war, id) !== guild) ?? target

export function march(scene: Scene, role: number, team: Team, to: number): void {
  const from = team.at
  const seconds = marchTime(rules().way_time, ground().distance(from, to))
  Object.assign(team, { state: XingJun, to, ...lasting(scene, seconds) })
  tellLeaving(scene, role, from)
  // the march comes first: the team's own news speaks of it
  tellAll(scene, Tell.ziroDuvMarch, marchTold(scene.world, role, team))
  tellLeader(scene, role)
  tellBuilding(scene, from)
}

/** What is left of the way takes less time; the team stays where it is seen. */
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
    // it may have set out to take the building
    tellLeaving(scene, role, to)
  }
  tellArrival(scene, role)
  tellLeader(scene, role)
  tellBuilding(scene, to)
}

// ---------------------------------------------------------------- falling and standing up

/** It waits to be revived, at home if its guild still holds something. */
export function fall(scene: Scene, role: number, team: Team): void {
  const from = team.at
  const at = refugeOf(scene.war, team.guild) || from
  Object.assign(team, { state: Revive, ...lasting(scene, rules().revive_time), at, to: 0, row: 0 })
  tellLeaving(scene, role, from)
  tellLeader(scene, role)
}

/** Nobody sees it any more where it was, or on its way. */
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

/** It stands at home again, wherever it was; while its guild holds nothing, it waits until somebody has taken something. */
export function comeHome(scene: Scene, role: number, team: Team, vit = team.vit): void {
  const { at: from } = team
  const refuge = refugeOf(scene.war, team.guild)
  vanish(scene, role, team)
  Object.assign(team, { state: refuge ? Defend : Revive, at: refuge || from, to: 0, ...lasting(scene, 0), vit })
  if (refuge) {
    tellArrival(scene, role)
    tellBuilding(scene, refuge)
  }
  tellLeader(scene, role)
}
