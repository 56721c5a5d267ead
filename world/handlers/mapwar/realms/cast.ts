// The cast's part in the war for the realms: it holds buildings, moves, and attacks players.
import { HOUR, MINUTE } from '../../../../src/app/spans'
import { RealmsEnum } from '../../../../src/mapwar/realms/RealmsVar'
import { castAround } from '../../../cast/cast'
import { isOfCast, isUp, personOf } from '../../../cast/people'
import { neighbours } from '../../../neighbours'
import type { Player } from '../../../Player'
import type { World } from '../../../World'
import { guildsOf } from '../../guild/castGuilds'
import { playersOf } from '../war'
import { strike } from './fights'
import { score } from './income'
import { checkEntry, forgetGuilds, keep, moveTo, takePart } from './moves'
import { homeOfRole, showSoldier } from './telling'
import {
  allPositions,
  enlist,
  nextTo,
  peopleAt,
  placeAt,
  type Realms,
  realmsAt,
  realmsOf,
  rowAt,
  rules,
  soldierOf,
  soldiersAt,
} from './war'

const CanMoveIn = RealmsEnum.MoveInType.CanMoveIn
const FIRST_FIGHTS = 5
/** number of cast roles that move within a minute */
const MOVES = 2
/** chance within a minute that a rival in the same building attacks a player */
const ATTACKS = 0.06

const pick = <T>(world: World, list: readonly T[]): T | undefined => list[Math.floor(world.random() * list.length)]

// ---------------------------------------------------------------- beginning of a season

/** Gives a guild a building beside its home, and a strong guild also a town behind it. */
function claimLand(war: Realms, guild: number, isStrong: boolean, since: number): number[] {
  const home = war.homes[guild] ?? 0
  const villages = nextTo(home).filter((next) => !placeAt(war, next).guild)
  const towns = isStrong ? villages.flatMap(nextTo).filter((next) => (rowAt(next)?.level ?? 0) > 2) : []
  const land = [...villages.slice(0, 1), ...towns.filter((next) => !placeAt(war, next).guild).slice(0, 1)]
  for (const position of land) {
    Object.assign(placeAt(war, position), { guild, since })
  }
  return land
}

export function placeCastInRealms(world: World, home: number): void {
  const war = realmsAt(world, home)
  if (war.isPeopled) {
    return
  }
  war.isPeopled = true
  for (const guild of neighbours(world, home).flatMap((nid) => guildsOf(world, nid))) {
    enlist(war, guild)
  }
  const since = world.now() - HOUR
  const lands = new Map(Object.keys(war.homes).map((id, at) => [id, claimLand(war, Number(id), at % 2 === 0, since)]))
  const roles = castAround(world, home)
  for (const [at, role] of roles.entries()) {
    takePart(role)
    const soldier = soldierOf(war, role)
    const land = lands.get(String(soldier?.guild)) ?? []
    if (soldier) {
      // one in five stays at home, and one in five visits a building next to the guild's land
      const beyond = land.flatMap(nextTo).filter((next) => (rowAt(next)?.level ?? 0) > 0)
      const position = at % 5 === 0 ? war.homes[soldier.guild] : at % 5 === 1 ? beyond[at % beyond.length] : undefined
      moveTo(role, position ?? land[at % land.length] ?? soldier.position)
      score(war, soldier, 20 * (1 + ((at * 7) % 23)))
    }
  }
  for (const striker of roles.filter((_, at) => at % 9 === 1).slice(0, FIRST_FIGHTS)) {
    fightBeside(striker)
  }
}

// ---------------------------------------------------------------- minutes and hours

const rivalsOf = (role: Player): Player[] => {
  const war = realmsOf(role)
  const { position = 0, guild = 0 } = soldierOf(war, role) ?? {}
  return peopleAt(war, position).flatMap((id) =>
    war.soldiers[id]?.guild === guild ? [] : (role.world.players.get(id) ?? []),
  )
}

function fightBeside(striker: Player): void {
  const rival = pick(striker.world, rivalsOf(striker).filter(isOfCast))
  if (rival && (soldierOf(realmsOf(striker), striker)?.hp ?? 0) > 0) {
    strike(striker, rival)
  }
}

/** Whether the role can enter a building that isn't full. */
function canGo(role: Player, position: number): boolean {
  const war = realmsOf(role)
  const soldier = soldierOf(war, role)
  const { level = 0, crowd_limit = 0 } = rowAt(position) ?? {}
  const isOpen = !!soldier && level > 0 && checkEntry(role.world, war, soldier, position) === CanMoveIn
  return isOpen && soldiersAt(war, position).length < crowd_limit
}

/** HP after a minute of healing. Full healing takes as long as a revival, so that it is never better to fall. */
function healed(hp: number): number {
  const { hp_limit, resurgence_limit } = rules()
  return Math.min(hp_limit, hp + Math.ceil((hp_limit * MINUTE) / resurgence_limit))
}

function recover(world: World, war: Realms, role: Player): void {
  const soldier = soldierOf(war, role)
  const { hp_limit, resurgence_limit } = rules()
  if (soldier && soldier.fell > 0 && world.now() >= soldier.fell + resurgence_limit) {
    Object.assign(soldier, { hp: hp_limit, fell: 0 })
  } else if (soldier && soldier.fell === 0) {
    soldier.hp = healed(soldier.hp)
  }
}

/** Heals a player for a minute. Players who have fallen wait for their revival, or pay for it. */
function heal(player: Player): void {
  const soldier = soldierOf(realmsOf(player), player)
  const { hp_limit } = rules()
  if (soldier && soldier.hp > 0 && soldier.hp < hp_limit) {
    soldier.hp = healed(soldier.hp)
    keep(player)
    showSoldier(player.world, homeOfRole(player), player.state.role_id)
  }
}

/** Sends a rival to a player in a building, or lets a rival there attack. */
function sendRival(player: Player, roles: readonly Player[]): void {
  const { world } = player
  const war = realmsOf(player)
  const soldier = soldierOf(war, player)
  if (!soldier?.position || rowAt(soldier.position)?.level === 0) {
    return
  }
  const rivals = rivalsOf(player).filter((role) => isOfCast(role) && (soldierOf(war, role)?.hp ?? 0) > 0)
  const fierce = rivals.find((role) => world.random() * 10 < personOf(role).temper.fierce)
  if (rivals.length === 0) {
    const free = roles.filter((role) => soldierOf(war, role)?.guild !== soldier.guild)
    const guest = pick(
      world,
      free.filter((role) => isUp(role) && canGo(role, soldier.position)),
    )
    if (guest) {
      moveTo(guest, soldier.position)
    }
  } else if (fierce && soldier.hp > 0 && world.random() < ATTACKS) {
    strike(fierce, player)
  }
}

export function eachMinute(world: World, home: number): void {
  const war = realmsAt(world, home)
  const roles = castAround(world, home)
  forgetGuilds(world, home)
  for (const role of roles) {
    takePart(role)
    recover(world, war, role)
  }
  for (let at = 0; at < MOVES; at++) {
    const role = pick(world, roles.filter(isUp))
    const way =
      role && (soldierOf(war, role)?.hp ?? 0) > 0
        ? pick(
            world,
            allPositions().filter((position) => canGo(role, position)),
          )
        : undefined
    if (role && way) {
      moveTo(role, way)
    }
  }
  for (const player of playersOf(world, home)) {
    heal(player)
    sendRival(player, roles)
  }
}

export function eachHour(world: World, home: number): void {
  const striker = pick(world, castAround(world, home).filter(isUp))
  if (striker) {
    fightBeside(striker)
  }
}
