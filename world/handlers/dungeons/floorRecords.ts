// Who has won which floor first, in battles that can be watched again.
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
    /** climb -> floor -> who won it, the first one first */
    floorRecords: { [climb: number]: { [floor: number]: { role_id: number; power: string; uid: string }[] } }
  }
}

const MOST = 10
/** people who were there before the players, out of so many who have come so far */
const [PIONEERS, CANDIDATES] = [3, 8]
/** how often each of them tries */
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

/** Players come after those who were here before them, and each only once. */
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

/** Several battles are watched one after the other. */
export const logsOf = (fights: readonly { readonly uuid: string }[]): string => {
  const ids = fights.map(({ uuid }) => uuid)
  return ids.length === 1 ? `${ids[0]}` : JSON.stringify(ids)
}

/** Whether somebody of the cast wins there. */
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

/** Those of the cast who have come so far have won the floor before anybody asked. */
function findPioneers(player: Player, climb: number, floor: number, fightIds: readonly number[]): void {
  const { world, state } = player
  const cast = new Set(castOf(world, state.nid))
  const ahead = rankingOf(world, state.nid, climb).filter(({ role, value }) => cast.has(role) && value >= floor)
  let winners = 0
  for (const { role } of ahead.slice(0, CANDIDATES)) {
    winners += Number(winners < PIONEERS && recordWin(role, climb, floor, fightIds))
  }
}

/** `climb`: its ranking */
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
