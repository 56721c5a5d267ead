// The cast's part in the war for the places of the gods: holding places, robbing, serving masters, and helping.
import { DAY, HOUR, MINUTE } from '../../../src/app/spans'
import { Duel } from '../../../src/battle/duels'
import { WON } from '../../../src/battle/rules'
import { DivinityEnum, type FightType } from '../../../src/mapwar/divinity/DivinityVar'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../../src/social/chat/channels'
import { fightAgain } from '../../battles'
import { castAround } from '../../cast/cast'
import { duel } from '../../cast/duels'
import { isOfCast, isUp, personOf } from '../../cast/people'
import { midnightOf } from '../../days'
import { lineUpOf } from '../../lineUps'
import { hostOf } from '../../neighbours'
import type { Player } from '../../Player'
import type { World } from '../../World'
import { keepLog } from '../battle'
import { say } from '../chatLines'
import { seedOf } from '../pvp/seats'
import { free, leave, win } from './deeds'
import { bind, note, tellPlaces } from './telling'
import {
  allPositions,
  defenderOf,
  isExempt,
  isFighting,
  isForgotten,
  levelOf,
  placeOf,
  playersOf,
  standingOf,
  type War,
  warAt,
  warOf,
} from './war'

const { FightType: Fight } = DivinityEnum
const CALL = '901722'
/** time for which a call for help can be answered */
const HEARD = 10 * MINUTE
/** two of five places in the outer rings stay free */
const [FREE, OF] = [2, 5]
const HIGH = 7
/** number of masters at the beginning of a season */
const MASTERS = 5
const FIRST_FIGHTS = 4

const powerOf = (role: Player): number => Number(role.state.power ?? 0)

/**
 * Fights without a client. Returns the id of the battle log, or null after a defeat. The id is empty for fights of the cast
 * that nobody could replay.
 */
function fight(striker: Player, defender: Player): string | null {
  const { world } = striker
  if (isOfCast(defender) && isForgotten(world, warOf(striker))) {
    return duel(striker, defender).isWon ? '' : null
  }
  const order = { fightId: Duel.divinity, seed: seedOf(world), own: lineUpOf(striker), rival: lineUpOf(defender) }
  const outcome = fightAgain(null, order)
  return outcome?.result === WON ? keepLog(striker, outcome) : null
}

// ---------------------------------------------------------------- beginning of a season

/** Gives places to the cast, the highest to the strongest roles. Some low places stay free for players. */
export function placeCast(world: World, home: number): void {
  const war = warAt(world, home)
  if (war.isPeopled) {
    return
  }
  war.isPeopled = true
  const roles = castAround(world, home).sort((a, b) => powerOf(b) - powerOf(a))
  const places = allPositions()
    .filter((position) => levelOf(position) >= HIGH || position % OF >= FREE)
    .sort((a, b) => levelOf(b) - levelOf(a))
  const step = Math.max(1, roles.length / places.length)
  const now = world.now()
  for (const [at, position] of places.entries()) {
    const role = roles[Math.floor(at * step)]
    if (role && !placeOf(war, role.state.role_id)) {
      const since = Math.max(war.begin, now - (1 + (at % 20)) * HOUR)
      war.seats[position] = {
        role: role.state.role_id,
        since,
        got: Math.max(since, now - ((at % 7) + 1) * HOUR),
        hp: 100,
        hurt: now,
      }
    }
  }
  bindSome(world, war, roles)
  firstFights(war, roles)
  callSometimes(world, home)
}

/** Gives guards to some strong roles, from among the weakest. */
function bindSome(world: World, war: War, roles: readonly Player[]): void {
  const held = roles.filter(({ state }) => placeOf(war, state.role_id))
  for (let at = 0; at < MASTERS && held.length > 2 * MASTERS; at++) {
    const [master, guard] = [held[at] as Player, held[held.length - 1 - 2 * at] as Player]
    bind(war, master.state.role_id, guard.state.role_id, world.now() - HOUR)
  }
}

/** Lets some roles fight, so that the log isn't empty. */
function firstFights(war: War, roles: readonly Player[]): void {
  const kinds = [Fight.Occupy, Fight.Rob, Fight.Expel, Fight.Dominate] as const
  for (let at = 0; at < FIRST_FIGHTS; at++) {
    const [striker, defender] = [roles[2 * at], roles[roles.length - 1 - 3 * at]]
    const uuid = striker && defender && striker !== defender ? fight(striker, defender) : null
    if (striker && defender && uuid) {
      const position = placeOf(war, defender.state.role_id) || placeOf(war, striker.state.role_id)
      const type = kinds[at % kinds.length] as FightType
      const items = type === Fight.Rob ? ([[20_110_191, 12]] as const) : []
      note(striker.world, war, { type, striker, defender, position, uuid, items })
    }
  }
}

// ---------------------------------------------------------------- fights of the cast

/** Lets a fierce role of the cast rob another one. */
function letCastFight(world: World, home: number): void {
  const war = warAt(world, home)
  const fierce = castAround(world, home).filter(
    (role) => isUp(role) && world.random() * 10 < personOf(role).temper.fierce,
  )
  const striker = fierce[Math.floor(world.random() * fierce.length)]
  const targets = allPositions().filter((position) => {
    const role = world.players.get(defenderOf(war, position))
    return (
      role &&
      isOfCast(role) &&
      role !== striker &&
      powerOf(role) < powerOf(striker as Player) &&
      !isExempt(world, war, position)
    )
  })
  const position = targets[Math.floor(world.random() * targets.length)]
  const defender = position && world.players.get(defenderOf(war, position))
  if (striker && position && defender) {
    strike(striker, position, Fight.Rob)
  }
}

function strike(striker: Player, position: number, type: FightType): void {
  const { world } = striker
  const defender = world.players.get(defenderOf(warOf(striker), position))
  const uuid = defender && defender !== striker ? fight(striker, defender) : null
  if (uuid !== null) {
    win(world, { type, striker, position, uuid })
  }
}

/** Keeps a few places of the lowest rings free, by removing a role of the cast. */
function makeRoom(world: World, home: number): void {
  const war = warAt(world, home)
  const low = allPositions().filter((position) => levelOf(position) < HIGH - 3)
  const taken = low.filter((position) => war.seats[position])
  const role = world.players.get(war.seats[taken[0] ?? 0]?.role ?? 0)
  if (low.length - taken.length < OF && role && isOfCast(role)) {
    const [position = 0] = taken
    leave(world, war, position)
    tellPlaces(world, home, [position])
  }
}

/** Calls for help against the role's master. */
export function call(role: Player): void {
  const war = warOf(role)
  const { master } = standingOf(war, role.state.role_id)
  const params = [role.state.name, '', String(master), String(role.state.role_id)]
  say(role, ChatSerTypeEnum.cross, CALL, ClassTypeEnum.help2, { params })
  standingOf(war, role.state.role_id).beg = role.world.now() + HEARD
}

function callSometimes(world: World, home: number): void {
  const war = warAt(world, home)
  const served = castAround(world, home).filter((role) => isUp(role) && war.roles[role.state.role_id]?.master)
  const caller = served[Math.floor(world.random() * served.length)]
  if (caller) {
    call(caller)
  }
}

// ---------------------------------------------------------------- fights against players

/** Chances within a minute, by type of fight; `after`: seconds for which the player must have held the place. */
const COMES: readonly (readonly [type: FightType, chance: number, after: number])[] = [
  [Fight.Dominate, 0.02, 0],
  [Fight.Rob, 0.01, HOUR],
  [Fight.Occupy, 0.004, 3 * HOUR],
]
/** chance for the first fight of a day, which gives the player a master */
const SOON = 0.5
/** fights against a player in a day */
const MOST_STRIKES = 6

/** The number of fights that a player can have had by this time of the day. */
function strikesByNow(world: World): number {
  const share = (world.now() - midnightOf(world.today())) / DAY
  return 1 + Math.floor(share * MOST_STRIKES)
}

function attackPlayer(player: Player): void {
  const { world, state } = player
  const war = warOf(player)
  const position = placeOf(war, state.role_id)
  const seat = war.seats[position]
  const own = standingOf(war, state.role_id)
  if (own.struckOn !== world.today()) {
    Object.assign(own, { struck: 0, struckOn: world.today() })
  }
  if (!seat || own.master || own.struck >= strikesByNow(world) || isExempt(world, war, position)) {
    return
  }
  const age = world.now() - seat.since
  const found = COMES.find(([type, chance, after]) => {
    const isFirst = type === Fight.Dominate && own.struck === 0
    return age >= after && world.random() < (isFirst ? SOON : chance)
  })
  const all = castAround(world, hostOf(world, state.nid)).sort((a, b) => powerOf(b) - powerOf(a))
  const ready = all.filter((role) => isUp(role) && !standingOf(war, role.state.role_id).guard)
  const striker = ready[Math.floor(world.random() * Math.min(3, ready.length))]
  if (found && striker) {
    own.struck++
    strike(striker, position, found[0])
  }
}

/** Lets a kind role of the cast answer the player's call for help. */
function help(player: Player): void {
  const { world, state } = player
  const war = warOf(player)
  const { master: id, beg } = standingOf(war, state.role_id)
  const master = world.players.get(id)
  const kind = castAround(world, hostOf(world, state.nid)).filter(
    (role) => role !== master && isUp(role) && world.random() * 20 < personOf(role).temper.kind,
  )
  const helper = kind.sort((a, b) => powerOf(b) - powerOf(a))[0]
  if (!master || beg <= world.now() || !helper) {
    return
  }
  const uuid = fight(helper, master)
  if (uuid !== null) {
    note(world, war, { type: Fight.Free, striker: helper, defender: player, position: 0, uuid })
    free(world, player)
  }
}

// ---------------------------------------------------------------- minutes and hours

/** Home servers on which the cast has taken its places. */
export const wars = (world: World): number[] =>
  [...new Set(world.servers.map(({ id }) => hostOf(world, id)))].filter(
    (home) => world.common('divinity', home).isPeopled,
  )

export function eachMinute(world: World): void {
  for (const home of wars(world).filter((one) => isFighting(world, warAt(world, one)))) {
    for (const player of playersOf(world, home)) {
      attackPlayer(player)
      help(player)
    }
  }
}

export function eachHour(world: World): void {
  for (const home of wars(world).filter((one) => isFighting(world, warAt(world, one)))) {
    letCastFight(world, home)
    makeRoom(world, home)
    callSometimes(world, home)
  }
}
