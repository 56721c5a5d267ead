// Changes of places after a fight, for players and for the cast.

import { Tell } from '../../../proto'
import { DivinityEnum, type FightType } from '../../../src/mapwar/divinity/DivinityVar'
import { isOfCast } from '../../cast/people'
import { hostOf } from '../../neighbours'
import type { Player, Reward } from '../../Player'
import type { World } from '../../World'
import { keep } from '../dues'
import { goesOn, keepTribute, pointsAt, takeHarvest, takeLoot, takeTribute } from './harvest'
import { takeMerit } from './order'
import { bind, keepPlace, note, tellOwn, tellPlaces } from './telling'
import { placeOf, standingOf, type War, warOf } from './war'

const { FightType: Fight } = DivinityEnum

export interface Victory {
  readonly type: FightType
  readonly striker: Player
  readonly position: number
  /** id of the battle log */
  readonly uuid: string
}

/** Empties a place, and gives the role that held it. The role keeps its points. */
export function leave(world: World, war: War, position: number): Player | undefined {
  const seat = war.seats[position]
  if (!seat) {
    return undefined
  }
  const standing = standingOf(war, seat.role)
  standing.score += pointsAt(world, position, seat, war.end)
  keepTribute(world, war, standing.master)
  delete war.seats[position]
  return world.players.get(seat.role)
}

/** Collects all that the role's place and its guard have yielded. */
export function collect(role: Player): { own: Reward[]; tribute: Reward[] } {
  const { world, state } = role
  const war = warOf(role)
  const position = placeOf(war, state.role_id)
  const things = { own: takeHarvest(world, war, position), tribute: takeTribute(world, war, state.role_id) }
  keepPlace(role)
  return things
}

/** Drives a role away from its place. The uncollected harvest is sent by mail. */
function driveAway(world: World, war: War, position: number): void {
  const harvest = takeHarvest(world, war, position)
  const role = leave(world, war, position)
  if (role) {
    keepPlace(role)
  }
  if (role && !isOfCast(role)) {
    role.state.lostPlace = position
    role.push(Tell.placeLost, { pos_id: position })
    const things = takeMerit(role, harvest)
    if (things.length > 0) {
      keep(role, '神位所存', things)
    }
  }
}

declare module '../../Player' {
  interface State {
    /** the place that the player has lost; 0 after the player has looked at the map or taken another place */
    lostPlace?: number
  }
}

export function occupy(world: World, war: War, role: Player, position: number): void {
  const now = world.now()
  const before = war.seats[placeOf(war, role.state.role_id)]
  leave(world, war, placeOf(war, role.state.role_id))
  const begun = before ? goesOn(world, war, before) : { got: now }
  war.seats[position] = { role: role.state.role_id, since: now, ...begun, hp: 100, hurt: now }
  role.state.lostPlace = 0
  keepPlace(role)
}

/**
 * Changes a place after a victory, and gives the loot of a robbery. A role that changes its place gets the harvest of the old
 * one.
 */
export function win(world: World, { type, striker, position, uuid }: Victory): readonly Reward[] {
  const war = warOf(striker)
  const home = hostOf(world, striker.state.nid)
  const own = striker.state.role_id
  const before = placeOf(war, own)
  const holder = world.players.get(war.seats[position]?.role ?? 0)
  const master = holder && war.roles[holder.state.role_id]?.master
  let things: readonly Reward[] = []
  let items: readonly Reward[] = []
  if (type === Fight.Occupy) {
    const { own: harvest, tribute } = collect(striker)
    things = [...harvest, ...tribute]
    driveAway(world, war, position)
    occupy(world, war, striker, position)
  } else if (type === Fight.Expel) {
    driveAway(world, war, position)
  } else if (type === Fight.Rob) {
    items = takeLoot(world, war, position)
    holder && keepPlace(holder)
  } else if (holder) {
    keepTribute(world, war, master ?? 0)
    bind(war, own, holder.state.role_id, world.now())
  }
  if (holder) {
    note(world, war, { type, striker, defender: holder, position, uuid, items })
  }
  tellPlaces(world, home, [before, position])
  for (const one of [striker, holder, world.players.get(master ?? 0)]) {
    one?.isOnline && tellOwn(one)
  }
  return [...things, ...items]
}

/** Frees a role from its master. */
export function free(world: World, role: Player): void {
  const war = warOf(role)
  const master = world.players.get(war.roles[role.state.role_id]?.master ?? 0)
  keepTribute(world, war, master?.state.role_id ?? 0)
  bind(war, 0, role.state.role_id, world.now())
  tellPlaces(world, hostOf(world, role.state.nid), [placeOf(war, role.state.role_id)])
  for (const one of [role, master]) {
    one?.isOnline && tellOwn(one)
  }
}
