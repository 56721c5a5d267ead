// The people who live on a server besides its players: ordinary roles, made when others are first needed.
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
    /** role ids in the order of the table, and when they went on last */
    cast: { roles: number[]; moved: number }
  }
}

const MAIN = 1
/** seconds: where the road is new, everybody is quick */
const SOON = 120
const NEW_ROAD = 30
/** stages after which all ladders end */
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

/** The road never ends, but what grows along it does. */
const within = (ladder: { getLast(): { readonly id: number } | null }, value: number): number =>
  Math.min(value, ladder.getLast()?.id ?? value)

/** Of each class one, so that blows, protection and healing come together, as with whoever thinks about it. */
const classes = [WARRIOR, MASTER, SHIELD, HEALER, ASSASSIN].map((one) =>
  roster.flatMap(({ id, orienta }) => (orienta === one ? id : [])),
)

/** stages after which somebody tries another partner of one class, and then of the next */
const FAITHFUL = 8

/** Everybody likes others, and for a while: whom one can't beat today has his weak sides later. */
function favourites(number: number, stage: number): number[] {
  return classes.map((all, at) => {
    const change = Math.floor((stage + FAITHFUL * at) / (FAITHFUL * classes.length))
    return all[Math.floor(luck(number, at, change) * all.length)] ?? 0
  })
}

/** Partners as somebody has them who has come so far. */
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
  state.formations = { [MAIN]: { ...state.formations[MAIN], formation_data } as (typeof state.formations)[number] }
}

/** paces of those who keep up with the player at first, and in the end */
const EVEN = { first: 0.7, from: 0.12, rise: 0.166, until: 1.22 } as const
const APART = 0.68

/**
 * How far somebody is by then. The longer the road, the further behind are the slow, so that whoever comes late finds
 * some who are where he is; and those who hurry ahead tire, so that who comes every day passes one after the other.
 */
function reached(pace: number, furthest: number): number {
  const length = Math.log(furthest)
  const lead = pace / Math.min(EVEN.until, Math.max(EVEN.first, EVEN.from + EVEN.rise * length))
  return furthest * (lead > 1 ? (1 + lead) / 2 : lead ** (APART * length))
}

/** people who grow are so much stronger when others next see it */
const STEP = 1.02

const toldAt = (stage: number): number => Number(stageOf(Math.max(1, stage)).fights[0]?.power ?? 0)

/** How much stronger players are than the road asks for; people are no weaker for their stages than they. */
function strengthOf(player: Player | undefined): number {
  const told = player ? toldAt(player.get(EXPLORE, STAGE)) : 0
  const power = Number(player?.facts.power ?? 0)
  return told > 0 && power > 0 ? power / told : 1
}

/** Who stands at a wall of the road grows on, and so do his rivals; none of them each hour. */
function train({ facts, state }: Player, power: number): void {
  if (power > STEP * Number(facts.power ?? 0)) {
    state.power = String(Math.round(power))
  }
}

/** Most pay little; who pays much does so all along the road. */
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

/** Where one of them stands as soon as he has heard that a player is so far. */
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

/** Stages of all others on the player's server once he is so far: people follow him, though nobody has moved them yet. */
export function stagesBeside({ world, state: { nid, role_id } }: Player, stage: number): number[] {
  const rivals = playersAround(world, nid).filter((one) => one.state.role_id !== role_id)
  const furthest = Math.max(stage, ...rivals.map((one) => one.get(EXPLORE, STAGE)))
  return [
    ...rivals.filter((one) => one.facts.nid === nid).map((one) => one.get(EXPLORE, STAGE)),
    ...knownCast(world, nid).map((one) => stageBeside(one, furthest)),
  ]
}

/** Everybody of the cast on this server, in the order of the table. Never ask for them in a login: use `knownCast`. */
export function castOf(world: World, nid: number): Player[] {
  const cast = world.common('cast', nid)
  if (cast.roles.length === 0) {
    cast.roles = make(world, nid)
  }
  const roles = knownCast(world, nid)
  const isEarly = (roles[0]?.get(EXPLORE, STAGE) ?? 0) < NEW_ROAD
  if (world.now() >= cast.moved + (isEarly ? SOON : HOUR)) {
    cast.moved = world.now()
    // where nobody plays, people go on as those next door do
    const [first] = playersAround(world, nid).sort((a, b) => b.get(EXPLORE, STAGE) - a.get(EXPLORE, STAGE))
    const furthest = Math.max(1, first?.get(EXPLORE, STAGE) ?? 1)
    const strength = strengthOf(first)
    for (const [number, role] of roles.entries()) {
      goOn(role, number, furthest, strength)
    }
  }
  return roles
}

/** A player has come far at once: whoever looks at people next finds that they have followed him. */
export function letFollow(world: World, nid: number): void {
  world.common('cast', nid).moved = 0
}

/** They are as far as the players of now, not as those of an hour ago. */
export function upToDate(world: World, nid: number): Player[] {
  letFollow(world, nid)
  return castOf(world, nid)
}

/** Those who are there already: nobody as long as no one has needed them. */
export function knownCast(world: World, nid: number): Player[] {
  return world.common('cast', nid).roles.flatMap((id) => world.players.get(id) ?? [])
}

/** Who is up and in the mood for it right now. Asked again, others may be. */
export function whoWould(world: World, nid: number, what: Inclination): Player[] {
  return castOf(world, nid).filter((role) => isUp(role) && world.random() * 10 < personOf(role).temper[what])
}
