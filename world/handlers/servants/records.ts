// State of overlords and servants, and the messages about it.

import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { isOfCast } from '../../cast/people'
import { faceOf } from '../../faces'
import { stageOf } from '../../openings'
import type { Player } from '../../Player'
import { noteRows } from '../../rows'
import { type handOver, keep } from '../dues'
import { keepEarned, rateOf } from '../idleIncome'
import { friendRules } from './stamina'

type Log = Message<'Servant_Log'>

export interface Servant {
  readonly id: number
  /** the time up to which the tribute was counted */
  since: number
  waiting: number
  total: number
  trained: number
}

export interface Bonds {
  own: Servant[]
  /** role id of the overlord; 0 for a free role */
  master: number
  /** servants that others have taken */
  lost: { id: number; by: number; time: number }[]
  log: Log[]
  trainings: Message<'Int_String'>[]
  /** offered candidates, and the time of the offer */
  shown: number[]
  shownAt: number
}

declare module '../../Player' {
  interface State {
    bonds?: Bonds
  }
}

const LONGEST = 30
const nobody = (): Bonds => ({ own: [], master: 0, lost: [], log: [], trainings: [], shown: [], shownAt: 0 })

export function bondsOf({ state }: Player): Bonds {
  state.bonds ??= nobody()
  return state.bonds
}

export const idOf = ({ state }: Player): number => state.role_id
export const masterOf = ({ state, world }: Player): Player | undefined => world.players.get(state.bonds?.master ?? 0)
export const servantOf = (player: Player, id: number): Servant | undefined =>
  player.state.bonds?.own.find((one) => one.id === id)

/** Whether the role has reached the stage at which servants open. */
export const takesPart = (role: Player): boolean => openSlots(role) > 0

export function openSlots(role: Player): number {
  const { staff_open, staff_quantity } = friendRules()
  const stage = stageOf(role)
  return Array.from({ length: staff_quantity }, (_, at) => staff_open[at + 1] ?? Number.POSITIVE_INFINITY).filter(
    (opens) => stage > opens,
  ).length
}

/** Whether two roles can't catch each other: one serves the other, or both have the same overlord. */
export function isRelated(one: Player, other: Player): boolean {
  const [his, others] = [masterOf(one), masterOf(other)]
  return one === other || his === other || others === one || (!!his && his === others)
}

// ---------------------------------------------------------------- messages

export function servantInfo(player: Player, servant: Servant) {
  const role = player.world.players.get(servant.id)
  return (
    role && {
      ...faceOf(role),
      slave_award: String(servant.total),
      get_slave_award: String(servant.waiting),
      train_cd_time: servant.trained,
    }
  )
}

function masterInfo(player: Player) {
  const master = masterOf(player)
  return master && { ...faceOf(master), slave_award: String(servantOf(master, idOf(player))?.total ?? 0) }
}

/** The player's servants and overlord. */
export const peopleOf = (player: Player): Player[] =>
  [...bondsOf(player).own.map(({ id }) => id), bondsOf(player).master].flatMap(
    (id) => player.world.players.get(id) ?? [],
  )

export function tellServants(player: Player): void {
  if (player.isOnline) {
    noteRows(player, 'servants', peopleOf(player))
    const role_info = bondsOf(player).own.flatMap((one) => servantInfo(player, one) ?? [])
    player.push(Tell.servants, { role_info, ba_info: masterInfo(player) })
  }
}

/** player -> role -> the overlord that was sent to the player; 0 for none */
const seen = new WeakMap<Player, Map<number, number>>()

/** Whether the servant has another overlord than the client shows: the player would fight against the wrong role. */
export function isOthersNow(player: Player, servant: Player): boolean {
  const overlord = seen.get(player)?.get(idOf(servant))
  return overlord !== undefined && overlord !== (servant.state.bonds?.master ?? 0)
}

/** The overlord and the servants of a role, for its page. */
export function bondsSeen(player: Player, role: Player) {
  const master = masterInfo(role)
  seen.set(player, (seen.get(player) ?? new Map()).set(idOf(role), master?.role_id ?? 0))
  const servants = (role.state.bonds?.own ?? []).flatMap(({ id }) => role.world.players.get(id) ?? [])
  return {
    master,
    taxes: master?.slave_award ?? '',
    slave_list: servants.map((one) => {
      const { role_id, head, name } = faceOf(one)
      return { key: role_id, value: String(head), value_value: name }
    }),
  }
}

export const tellLog = (player: Player): void => player.push(Tell.servantLogs, { list: bondsOf(player).log })

/** Adds an entry to a role's log. `type`: the event; `identity`: the role's side in it; `first` has acted on `two`. */
export function write(role: Player, [type, identity, result]: readonly number[], first: Player, two: Player): void {
  if (isOfCast(role)) {
    return
  }
  const bonds = bondsOf(role)
  const line = {
    id: (bonds.log.at(-1)?.id ?? 0) + 1,
    type,
    identity,
    result,
    log_dt: role.world.now(),
    name_first: first.state.name,
    role_first: idOf(first),
    name_two: two.state.name,
    role_two: idOf(two),
  }
  bonds.log = [...bonds.log, line as Log].slice(-LONGEST)
  tellLog(role)
}

// ---------------------------------------------------------------- bonds

/** tribute is counted in quarters of an hour, for at most a day */
const [QUARTER, MOST] = [900, 96]

/** Counts the tribute of a servant, which is a share of its idle income; tells whether there is more. */
export function count(player: Player, servant: Servant): boolean {
  const { work_award, work_award_id } = friendRules()
  const role = player.world.players.get(servant.id)
  const quarters = Math.floor((player.world.now() - servant.since) / QUARTER)
  const each = role ? Math.floor(rateOf(role, work_award_id) * QUARTER * work_award) : 0
  const more = Math.min(MOST * each - servant.waiting, quarters * each)
  servant.since += quarters * QUARTER
  servant.waiting += Math.max(0, more)
  servant.total += Math.max(0, more)
  return more > 0
}

/** Frees a servant. `bring` gives the tribute up to now to the overlord. */
export function free(servant: Player, bring: typeof handOver = keep): void {
  const master = masterOf(servant)
  bondsOf(servant).master = 0
  if (master) {
    const bonds = bondsOf(master)
    const bond = bonds.own.find(({ id }) => id === idOf(servant))
    if (bond && !isOfCast(master)) {
      // the tribute isn't counted while the overlord is away
      count(master, bond)
      if (bond.waiting > 0) {
        bring(master, '仙仆供奉', [[friendRules().work_award_id, bond.waiting]])
      }
    }
    bonds.own = bonds.own.filter(({ id }) => id !== idOf(servant))
    tellServants(master)
  }
  tellServants(servant)
}

export function bind(master: Player, servant: Player): void {
  const before = masterOf(servant)
  const now = master.world.now()
  keepEarned(servant)
  free(servant)
  if (before) {
    const { lost } = bondsOf(before)
    const others = lost.filter(({ id }) => id !== idOf(servant))
    bondsOf(before).lost = [...others, { id: idOf(servant), by: idOf(master), time: now }].slice(-LONGEST)
  }
  const bonds = bondsOf(master)
  bonds.own = [...bonds.own, { id: idOf(servant), since: now, waiting: 0, total: 0, trained: 0 }]
  bonds.lost = bonds.lost.filter(({ id }) => id !== idOf(servant))
  bondsOf(servant).master = idOf(master)
  tellServants(master)
  tellServants(servant)
}
