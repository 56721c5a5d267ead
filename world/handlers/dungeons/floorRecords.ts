// The first victories on each floor, with battles that can be replayed.
import type { Message } from '../../../proto'
import { fightAll } from '../../battles'
import { castOf } from '../../cast/cast'
import { faceOf } from '../../faces'
import { lineUpOf } from '../../lineUps'
import type { Player } from '../../Player'
import { rankingOf } from '../../ranks'
import { keepLog } from '../battle'

type Row = Message<'Climb_Record'>

declare module '../../Commons' {
  interface Commons {
    /** climb -> floor -> its first winners */
    floorRecords: { [climb: number]: { [floor: number]: { role_id: number; power: string; uid: string }[] } }
  }
}

const MOST = 10
/** number of cast roles with a record on each floor, and the number of roles that try */
const [PIONEERS, CANDIDATES] = [3, 8]
/** attempts of each role */
const TRIES = 8
const WON = 1

function recordsOf(player: Player, climb: number, floor: number) {
  const all = player.common('floorRecords')
  const floors = all[climb] ?? {}
  const records = floors[floor] ?? []
  floors[floor] = records
  all[climb] = floors
  return records
}

/** Adds a record after the existing ones, if the role has none on this floor. */
export function recordFloor(
  player: Player,
  climb: number,
  floor: number,
  uid: string,
  power = String(faceOf(player).power),
): void {
  const records = recordsOf(player, climb, floor)
  const { role_id } = player.state
  if (records.length < MOST && !records.some((one) => one.role_id === role_id)) {
    records.push({ role_id, power, uid })
  }
}

/** The ids of the battle logs as text, for battles that are shown one after the other. */
export const logsOf = (fights: readonly { readonly uuid: string }[]): string => {
  const ids = fights.map(({ uuid }) => uuid)
  return ids.length === 1 ? `${ids[0]}` : JSON.stringify(ids)
}

/** Lets a role of the cast fight for a record; tells whether it has won. */
function recordWin(role: Player, climb: number, floor: number, fightIds: readonly number[]): boolean {
  const own = lineUpOf(role)
  for (let tries = 0; tries < TRIES; tries++) {
    const orders = fightIds.map((fightId) => ({ fightId, seed: 101 * (tries + 1), own }))
    const outcomes = fightAll(role, orders, true) ?? []
    if (outcomes.length === fightIds.length && outcomes.every(({ result }) => result === WON)) {
      const logs = logsOf(outcomes.map((outcome) => ({ uuid: keepLog(role, outcome) })))
      recordFloor(role, climb, floor, logs, own.power)
      return true
    }
  }
  return false
}

/** Adds records of cast roles that have passed the floor. */
function findPioneers(player: Player, climb: number, floor: number, fightIds: readonly number[]): void {
  const { world, state } = player
  const cast = new Set(castOf(world, state.nid))
  const ahead = rankingOf(world, state.nid, climb).filter(({ role, value }) => cast.has(role) && value >= floor)
  let winners = 0
  for (const { role } of ahead.slice(0, CANDIDATES)) {
    winners += Number(winners < PIONEERS && recordWin(role, climb, floor, fightIds))
  }
}

/** Gives the records of a floor. `climb`: the id of its ranking. */
export function floorRecords(player: Player, climb: number, floor: number, ...fightIds: number[]): Row[] {
  if (recordsOf(player, climb, floor).length === 0) {
    findPioneers(player, climb, floor, fightIds)
  }
  return recordsOf(player, climb, floor).flatMap(({ role_id, power, uid }, at) => {
    const role = player.world.players.get(role_id)
    const { name = '', head = 0, head_frame = 0, refining_id = 0 } = role ? faceOf(role) : {}
    return role ? [{ role_id, power, uid, name, head, head_frame, refining_id, rank: at + 1 }] : []
  })
}
