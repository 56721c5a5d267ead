// Messages about the war for the places.

import type { Draft, Message } from '../../../proto'
import { Tell } from '../../../proto'
import { DivinityEnum, type FightType } from '../../../src/mapwar/divinity/DivinityVar'
import { faceOf } from '../../faces'
import type { Player, Reward } from '../../Player'
import type { World } from '../../World'
import { pairs, tributeOf } from './harvest'
import { DIVINITY, defenderOf, hpOf, Keys, MOST_LOGS, placeOf, playersOf, standingOf, type War, warOf } from './war'

const { LogType } = DivinityEnum

/** players that have opened the map since their login, with the defender and the HP that they know of each place */
const looking = new WeakMap<Player, Map<number, { readonly defender: number; readonly hp: number }>>()

export const begins = (player: Player): void => void looking.set(player, new Map())
export const knownOf = (player: Player, position: number) => looking.get(player)?.get(position)

function roleInfo(role: Player | undefined): Draft<Message<'Role_Info'>> {
  if (!role) {
    return {}
  }
  const face = faceOf(role)
  return { ...face, role_id: String(face.role_id) }
}

export function tellPlace(player: Player, position: number): void {
  const { world } = player
  const war = warOf(player)
  const seat = war.seats[position]
  const master = seat ? (war.roles[seat.role]?.master ?? 0) : 0
  const hp = seat ? hpOf(world, seat) : 100
  looking.get(player)?.set(position, { defender: defenderOf(war, position), hp })
  player.push(Tell.divinityPlace, {
    pos_id: position,
    role_info: roleInfo(world.players.get(seat?.role ?? 0)),
    master_info: roleInfo(world.players.get(master)),
    hp,
    last_time: seat?.since ?? 0,
    last_get_time: seat?.got ?? 0,
  })
}

/** Sends changed places to the players that have the map open. */
export function tellPlaces(world: World, home: number, positions: readonly number[]): void {
  for (const player of playersOf(world, home)) {
    if (player.isOnline && looking.has(player)) {
      for (const position of positions.filter((one) => one > 0)) {
        tellPlace(player, position)
      }
    }
  }
}

export function tellSeason(player: Player): void {
  const { season, begin, end, next, logs } = warOf(player)
  const me = String(player.state.role_id)
  const isAbout = ({ params }: Message<'Shenjie_Log'>) =>
    params.some(({ key, value }) => (key === LogType.Striker_ID || key === LogType.Defender_ID) && value === me)
  const newest = logs.filter(isAbout).at(-1)
  const end_log_id = newest?.params.find(({ key }) => key === LogType.Uid)?.value ?? ''
  player.push(Tell.divinitySeason, { season, season_begin: begin, season_end: end, next_begin: next, end_log_id })
}

export function tellOwn(player: Player): void {
  const { world, state } = player
  const war = warOf(player)
  const { master = 0, guard = 0, beg = 0 } = war.roles[state.role_id] ?? {}
  player.push(Tell.ownDivinityPlace, {
    master_info: roleInfo(world.players.get(master)),
    slave_info: roleInfo(world.players.get(guard)),
    pay_awards: pairs(tributeOf(world, war, state.role_id)),
    beg_time: beg,
  })
}

export function tellHistory(player: Player): void {
  for (const season of warOf(player).history) {
    player.push(Tell.divinityHistory, season)
  }
}

// ---------------------------------------------------------------- logs

export interface Deed {
  readonly type: FightType
  readonly striker: Player
  /** absent for a fight against guardians */
  readonly defender?: Player
  readonly position: number
  /** id of the battle log; empty for fights that nobody could replay */
  readonly uuid: string
  readonly items?: readonly Reward[]
}

/** Adds a fight to the log and sends the entry to both sides. */
export function note(world: World, war: War, { type, striker, defender, position, uuid, items = [] }: Deed): void {
  if (!uuid) {
    return
  }
  const values = {
    Striker_ID: striker.state.role_id,
    Striker_Name: striker.state.name,
    Position: position,
    Defender_ID: defender?.state.role_id ?? '',
    Defender_Name: defender?.state.name ?? '',
    Result: 1,
    Uid: uuid,
  }
  const params = Object.entries(values).map(([name, value]) => ({
    key: LogType[name as keyof typeof LogType],
    value: String(value),
  }))
  war.logs = [...war.logs, { type, time: world.now(), params, items: pairs(items) }].slice(-MOST_LOGS)
  for (const one of [striker, defender]) {
    if (one?.isOnline) {
      tellSeason(one)
    }
  }
}

// ---------------------------------------------------------------- places and masters

/** Updates the place in the role's own values. The caller tells the other players. */
export function keepPlace(role: Player): void {
  const war = warOf(role)
  const position = placeOf(war, role.state.role_id)
  role.set(DIVINITY, { [Keys.Position]: position, [Keys.Last_Awards_Time]: war.seats[position]?.got ?? 0 })
}

/** Binds a guard to a master; `master` 0 frees the guard. */
export function bind(war: War, master: number, guard: number, now: number): void {
  const before = standingOf(war, guard).master
  if (before) {
    standingOf(war, before).guard = 0
  }
  Object.assign(standingOf(war, guard), { master, serves: now })
  if (master) {
    Object.assign(standingOf(war, master), { guard, taxed: now })
  }
}
