// The first victories on each floor, with battles that can be replayed.
import type { Message, Tell } from '../../../proto'
import { WON } from '../../../src/battle/rules'
import { fightAll } from '../../battles'
import { castOf } from '../../cast/cast'
import { faceOf } from '../../faces'
import { lineUpOf } from '../../lineUps'
import type { Player } from '../../Player'
import { rankingOf } from '../../ranks'
import type { World } from '../../World'
import { keepLog } from '../battle'

type Row = Message<'Climb_Record'>
type Told = typeof Tell.towerRecords | typeof Tell.treeRecords | typeof Tell.kunlunRecords

/** A floor with records. */
interface Floor {
  /** the id of its ranking */
  readonly climb: number
  readonly floor: number
  readonly fightIds: readonly number[]
}

declare module '../../Commons' {
  interface Commons {
    /** climb -> floor -> its first winners */
    floorRecords: { [climb: number]: { [floor: number]: { role_id: number; power: string; uid: string }[] } }
  }
}

const MOST_RECORDS = 10
/** number of cast roles with a record on each floor, and the number of roles that try */
const [PIONEERS, CANDIDATES] = [3, 8]
/** attempts of each role */
const TRIES = 8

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
  if (records.length < MOST_RECORDS && !records.some((one) => one.role_id === role_id)) {
    records.push({ role_id, power, uid })
  }
}

/** The ids of the battle logs as text, for battles that are shown one after the other. */
export const logsOf = (fights: readonly { readonly uuid: string }[]): string => {
  const ids = fights.map(({ uuid }) => uuid)
  return ids.length === 1 ? `${ids[0]}` : JSON.stringify(ids)
}

/** Lets a role of the cast fight once for a record; tells whether it has won. */
function winsRecord(role: Player, { climb, floor, fightIds }: Floor, seed: number): boolean {
  const own = lineUpOf(role)
  const orders = fightIds.map((fightId) => ({ fightId, seed, own }))
  const outcomes = fightAll(role, orders, true) ?? []
  const isWon = outcomes.length === fightIds.length && outcomes.every(({ result }) => result === WON)
  if (isWon) {
    const logs = logsOf(outcomes.map((outcome) => ({ uuid: keepLog(role, outcome) })))
    recordFloor(role, climb, floor, logs, own.power)
  }
  return isWon
}

/** Adds records of cast roles that have passed the floor; each step is one attempt of one role. */
function* findPioneers({ world, state }: Player, place: Floor): Generator<void> {
  const cast = new Set(castOf(world, state.nid))
  const ahead = rankingOf(world, state.nid, place.climb).filter(
    ({ role, value }) => cast.has(role) && value >= place.floor,
  )
  let winners = 0
  for (const { role } of ahead.slice(0, CANDIDATES)) {
    let hasWon = false
    for (let tries = 1; tries <= TRIES && !hasWon && winners < PIONEERS; tries++) {
      yield
      hasWon = winsRecord(role, place, 101 * tries)
    }
    winners += Number(hasWon)
  }
}

function rowsOf(player: Player, { climb, floor }: Floor): Row[] {
  return recordsOf(player, climb, floor).flatMap(({ role_id, power, uid }, at) => {
    const role = player.world.players.get(role_id)
    const { name = '', head = 0, head_frame = 0, refining_id = 0 } = role ? faceOf(role) : {}
    return role ? [{ role_id, power, uid, name, head, head_frame, refining_id, rank: at + 1 }] : []
  })
}

/** world -> floors whose first winners are being found -> the players that wait for them */
const searches = new WeakMap<World, Map<string, Set<Player>>>()

/** Sends the records of a floor. The first winners are found in pieces, since dozens of battles may be needed. */
export function tellRecords(player: Player, message: Told, place: Floor): void {
  const { world, facts } = player
  const running = searches.get(world) ?? new Map<string, Set<Player>>()
  searches.set(world, running)
  const key = `${facts.nid} ${place.climb} ${place.floor}`
  for (const others of running.values()) {
    // his window now shows another floor
    others.delete(player)
  }
  const readers = running.get(key) ?? new Set()
  readers.add(player)
  if (running.has(key)) {
    return
  }
  running.set(key, readers)
  const search = recordsOf(player, place.climb, place.floor).length === 0 ? findPioneers(player, place) : null
  const step = (): boolean => {
    const isLeft = search?.next().done === false
    if (!isLeft) {
      running.delete(key)
      readers.forEach((reader) => void reader.push(message, { report: rowsOf(reader, place) }))
    }
    return isLeft
  }
  let isAnswered = false
  world.inTurns(() => {
    let isLeft = false
    const run = () => {
      isLeft = step()
    }
    world.attempts.runAll([{ name: `the records of floor ${key}`, run }])
    if (isAnswered) {
      // no answer takes these messages along
      world.flush()
    }
    return isLeft
  })
  isAnswered = true
}
