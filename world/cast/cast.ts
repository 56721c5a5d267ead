// The cast: roles that the world plays itself, so that a server has inhabitants besides its players. They are created when
// they are first needed.
import { FormConst } from '../../src/app/items/teams/FormConst'
import { HOUR } from '../../src/app/spans'
import { ExploreVal } from '../../src/home/ExploreVal'
import { RoleVal } from '../../src/role/RoleVal'
import { cfg } from '../config'
import { EXPLORE } from '../handlers/idleIncome'
import { newPartner } from '../handlers/partnerRecords'
import { luck } from '../luck'
import { ModuleId } from '../modules'
import { isTaken } from '../names'
import { neighbours } from '../neighbours'
import type { Player } from '../Player'
import { stageOf } from '../tables/explore/stages'
import { ASSASSIN, HEALER, MASTER, roster, SHIELD, WARRIOR } from '../tables/partners/roster'
import { breakFor, LEVELS } from '../tables/plan'
import type { World } from '../World'
import { realmAt, usualAt } from './course'
import { gearAt } from './gear'
import { dress } from './looks'
import { castAccount, type Inclination, isOfCast, isUp, nameOf, people, personOf } from './people'

declare module '../Commons' {
  interface Commons {
    /** role ids in the order of the table, and the time of the last update */
    cast: { roles: number[]; moved: number }
  }
}

/** seconds between two updates, as long as all are on the first stages */
const SOON = 120
const NEW_ROAD = 30
/** stage at which the tables of growth end */
const ROAD = 1500
const ROLE = ModuleId.RoleModel
const { guanka: STAGE } = ExploreVal.Keys

function freeName(world: World, nid: number, name: string): string {
  return isTaken(world, nid, name) ? freeName(world, nid, `${name}·`) : name
}

function make(world: World, nid: number): number[] {
  // players begin on the last server
  const isNextDoor = neighbours(world, nid).at(-1) !== nid
  return people.map(({ sex }, number) => {
    const name = nameOf(number, isNextDoor)
    const role = world.createRole(castAccount(number), nid, { name: freeName(world, nid, name), sex })
    world.begin(role)
    return role.state.role_id
  })
}

/** Limits a value to the last row of a table, since stages never end, but growth does. */
const within = (ladder: { getLast(): { readonly id: number } | null }, value: number): number =>
  Math.min(value, ladder.getLast()?.id ?? value)

/** Partners by class. Each line-up has one of each class, as a good player's would. */
const classes = [WARRIOR, MASTER, SHIELD, HEALER, ASSASSIN].map((one) =>
  roster.flatMap(({ id, orienta }) => (orienta === one ? id : [])),
)

/** stages after which a role replaces the partner of one class, and then that of the next */
const FAITHFUL = 8

/** The partners of a role at a stage. They change along the road, so that each role has other weak points later. */
function favourites(number: number, stage: number): number[] {
  return classes.map((all, at) => {
    const change = Math.floor((stage + FAITHFUL * at) / (FAITHFUL * classes.length))
    return all[Math.floor(luck(number, at, change) * all.length)] ?? 0
  })
}

/** Gives a role the partners and the line-up of its stage. */
function lineUp(role: Player, number: number, stage: number): void {
  const { state } = role
  const codes = favourites(number, stage)
  const ladders = cfg.get('Partner')
  const level = within(ladders.get('PartnerLv'), Math.round(usualAt(stage, 'level')))
  const growth = {
    level,
    star: within(ladders.get('PartnerStar'), Math.round(usualAt(stage, 'star'))),
    break_level: within(ladders.get('PartnerBreak'), Math.floor(level / LEVELS.perBreak)),
  }
  state.partners = Object.fromEntries(
    codes.map((code, at) => [code, { ...newPartner(code), ...growth, ...gearAt(stage, state.role_id, at) }]),
  )
  const formation_data = codes.map((value, at) => ({ key: at + 1, value }))
  state.formations = {
    [FormConst.PASS]: { ...state.formations[FormConst.PASS], formation_data } as (typeof state.formations)[number],
  }
}

/** pace of a role that has reached the same stage as the player, at the beginning and at the end of the road */
const EVEN = { first: 0.7, from: 0.12, rise: 0.166, until: 1.22 } as const
const APART = 0.68

/**
 * The stage of a role with this pace when the leading player has reached `furthest`. Along the road slow roles fall further
 * behind, so that a late player finds some at each stage. Roles ahead slow down, so that an active player can pass them.
 */
function reached(pace: number, furthest: number): number {
  const length = Math.log(furthest)
  const lead = pace / Math.min(EVEN.until, Math.max(EVEN.first, EVEN.from + EVEN.rise * length))
  return furthest * (lead > 1 ? (1 + lead) / 2 : lead ** (APART * length))
}

/** smallest factor by which the power of a role rises */
const STEP = 1.02

const toldAt = (stage: number): number => Number(stageOf(Math.max(1, stage)).fights[0]?.power ?? 0)

/** The player's power in relation to the power that the stage recommends. The cast gets the same factor. */
function strengthOf(player: Player | undefined): number {
  const told = player ? toldAt(player.get(EXPLORE, STAGE)) : 0
  const power = Number(player?.facts.power ?? 0)
  return told > 0 && power > 0 ? power / told : 1
}

/** Raises the power of a role. It also rises while its stage stays, since the player grows, too. */
function train({ facts, state }: Player, power: number): void {
  if (power > STEP * Number(facts.power ?? 0)) {
    state.power = String(Math.round(power))
  }
}

/** The VIP level of a role: mostly a low one, which rises with the stage. */
function vipAt(number: number, stage: number): number {
  const levels = cfg.get('Vip').get('Vip')
  const top = levels.getLast()?.id ?? 0
  return within(levels, Math.floor((top + 1) * luck(number) ** 2 * Math.sqrt(stage / ROAD)))
}

function raiseHero(player: Player, number: number, stage: number): void {
  const { hero } = player.state
  const role = cfg.get('Role')
  const [steps, offices] = [role.get('Refining'), role.get('Job')]
  hero.level = within(role.get('Practice'), Math.round(usualAt(stage, 'level')))
  hero.break_level = breakFor(hero.level)
  hero.job = within(offices, Math.round((hero.level / LEVELS.planned) * (offices.getLast()?.id ?? 0)))
  hero.refining_level = within(steps, Math.round(realmAt(stage) * (steps.getLast()?.id ?? 0)))
  hero.refining_break_level = steps.get(hero.refining_level)?.breakthrough ?? 0
  player.set(ROLE, { [RoleVal.Keys.Vip_Level]: vipAt(number, stage) })
}

/** The stage of a role after its next update. */
const stageBeside = (role: Player, furthest: number): number =>
  Math.max(role.get(EXPLORE, STAGE), 1, Math.floor(reached(personOf(role).pace, furthest)))

function goOn(role: Player, number: number, furthest: number, strength: number): void {
  const { state } = role
  const before = role.get(EXPLORE, STAGE)
  const stage = stageBeside(role, furthest)
  if (isUp(role)) {
    state.seen = role.world.now()
  }
  const isNew = !role.facts.power
  train(role, strength * toldAt(stage))
  if (stage !== before || isNew) {
    role.set(EXPLORE, { [STAGE]: stage })
    raiseHero(role, number, stage)
    lineUp(role, number, stage)
    dress(role, number, stage)
  }
}

function playersAround(world: World, nid: number): Player[] {
  const servers = neighbours(world, nid)
  return [...world.players.values()].filter((one) => servers.includes(one.facts.nid) && !isOfCast(one))
}

/** The stages of all others on the server when the player has reached `stage`, as if the cast were updated. */
export function stagesBeside({ world, state: { nid, role_id } }: Player, stage: number): number[] {
  const rivals = playersAround(world, nid).filter((one) => one.state.role_id !== role_id)
  const furthest = Math.max(stage, ...rivals.map((one) => one.get(EXPLORE, STAGE)))
  return [
    ...rivals.filter((one) => one.facts.nid === nid).map((one) => one.get(EXPLORE, STAGE)),
    ...knownCast(world, nid).map((one) => stageBeside(one, furthest)),
  ]
}

/**
 * All roles of the cast on a server, in the order of the table. A login must use `knownCast` instead, since this may create or
 * update them, which takes long.
 */
export function castOf(world: World, nid: number): Player[] {
  const cast = world.common('cast', nid)
  if (cast.roles.length === 0) {
    cast.roles = make(world, nid)
  }
  const roles = knownCast(world, nid)
  const isEarly = (roles[0]?.get(EXPLORE, STAGE) ?? 0) < NEW_ROAD
  if (world.now() >= cast.moved + (isEarly ? SOON : HOUR)) {
    cast.moved = world.now()
    // a server without players follows the players of its neighbour
    const [first] = playersAround(world, nid).sort((a, b) => b.get(EXPLORE, STAGE) - a.get(EXPLORE, STAGE))
    const furthest = Math.max(1, first?.get(EXPLORE, STAGE) ?? 1)
    const strength = strengthOf(first)
    for (const [number, role] of roles.entries()) {
      goOn(role, number, furthest, strength)
    }
  }
  return roles
}

/** The cast of all servers that play together with this one. */
export const castAround = (world: World, nid: number): Player[] =>
  neighbours(world, nid).flatMap((one) => castOf(world, one))

/** Lets the next call of `castOf` update the cast, after a player has made a great step. */
export function outdateCast(world: World, nid: number): void {
  world.common('cast', nid).moved = 0
}

/** Updates the cast now and gives it, where an hour-old state isn't good enough. */
export function updatedCast(world: World, nid: number): Player[] {
  outdateCast(world, nid)
  return castOf(world, nid)
}

/** The roles of the cast that exist already; none before they were first needed. */
export function knownCast(world: World, nid: number): Player[] {
  return world.common('cast', nid).roles.flatMap((id) => world.players.get(id) ?? [])
}

/** Roles of the cast that are awake and would act in this way now. Each call makes a new random choice. */
export function willingCast(world: World, nid: number, what: Inclination): Player[] {
  return castOf(world, nid).filter((role) => isUp(role) && world.random() * 10 < personOf(role).temper[what])
}
