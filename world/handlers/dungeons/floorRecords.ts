// Who has won which floor first, in battles that can be watched again.
import type { Message } from '../../../proto'
import { fightAll } from '../../battles'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { lineUpOf } from '../../lineUps'
import type { Player } from '../../Player'
import { rankingOf } from '../../ranks'
import { withStrength } from '../../teams'
import { keepLog } from '../battle'

type Row = Message<'Climb_Record'>

declare module '../../Commons' {
  interface Commons {
    /** climb -> floor -> who won it, the first one first */
    floorRecords: { [climb: number]: { [floor: number]: { role_id: number; power: string; uid: string }[] } }
  }
}

const MOST = 10
/** people who were there before the players; each has tried until he won, a little stronger each time */
const PIONEERS = 3
const [TRIES, STEP] = [20, 1.05]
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

const askedBy = (fightId: number): number => Number(cfg.get('Fight').get('FightConfig').get(fightId)?.power ?? 0)

/** Somebody of the cast who has come so far has won there, with the strength that it takes. */
function recordWin(role: Player, climb: number, floor: number, fightIds: readonly number[]): void {
  const team = lineUpOf(role)
  const least = Math.max(1, ...fightIds.map((fightId) => askedBy(fightId) / Number(team.power)))
  for (let tries = 0; tries < TRIES; tries++) {
    const own = withStrength(team, least * STEP ** tries)
    const orders = fightIds.map((fightId) => ({ fightId, seed: 101 * (tries + 1), own }))
    const outcomes = fightAll(role, orders, true) ?? []
    if (outcomes.length === fightIds.length && outcomes.every(({ result }) => result === WON)) {
      const logs = logsOf(outcomes.map((outcome) => ({ uuid: keepLog(role, outcome) })))
      recordFloor(role, climb, floor, logs, own.power)
      return
    }
  }
}

/** Those of the cast who have come so far have won the floor before anybody asked. */
function findPioneers(player: Player, climb: number, floor: number, fightIds: readonly number[]): void {
  const { world, state } = player
  const cast = new Set(castOf(world, state.nid))
  const ahead = rankingOf(world, state.nid, climb).filter(({ role, value }) => cast.has(role) && value >= floor)
  for (const { role } of ahead.slice(0, PIONEERS)) {
    recordWin(role, climb, floor, fightIds)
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
