// Rules of escorts that the client and the world share.
import type { ItemPair } from '../../app/cfg/rows'
import type { Places } from './tables'

export const GuildTransVal = {
  Keys: {
    cur_date: 1,
    trans_count: 2,
    giveup_time: 3,
    reflash_time: 5,
    have_award: 6,
    giveup_count: 8,
    /** plus the id of a task: its award was claimed */
    task: 1000,
  },
  Red: {
    all: 700602,
    carry: 70060201,
    treasure: 70060202,
    records: 70060203,
    robbed: 70060204,
    task: 70060205,
  },
  /** groups of guilds to rob */
  Rivals: { near: 1, robbers: 2, far: 3 },
  Alert: { robbed: 2, record: 3 },
} as const

const SIX_SECONDS = 6

/** The price to bring a box home at once, with so many seconds left. */
export const hurryCost = ([code, price]: ItemPair, left: number): ItemPair => [
  code,
  Math.ceil(Math.max(0, left) / SIX_SECONDS) * price,
]

/** The entry at that place; behind the end, the last one. */
export const entryOrLast = (list: readonly number[], at: number): number => list[at] || (list.at(-1) ?? 0)

/** Where a box is now. */
export interface Move {
  readonly pos: number
  readonly move_begin_time: number
  readonly move_num: number
  readonly move_is_grab: number
}

/** `seconds`: for the whole track, by how many boxes the carrier had brought in before */
export function wayOf(move: Move, length: number, seconds: readonly number[], now: number) {
  const speed = length / entryOrLast(seconds, move.move_num)
  const done = speed * Math.max(now - move.move_begin_time, 0)
  if (move.move_is_grab === 0) {
    const at = Math.max(move.pos - done, 0)
    return { speed, at, left: Math.ceil(at / speed), total: move.pos / speed }
  }
  const at = Math.min(move.pos + done, length)
  return { speed, at, left: Math.ceil((length - at) / speed), total: (length - move.pos) / speed }
}

/** Seconds to wait after giving up for the last time; 0 or less: none. */
export const waitAfter = (waits: readonly number[], count: number, since: number, now: number): number =>
  since + entryOrLast(waits, count - 1) - now

/** The awards for a place; places behind all bands get those of the last band. */
export function awardOf(
  bands: readonly Places[],
  rows: readonly { readonly rank_award: readonly ItemPair[] }[],
  place: number,
): readonly ItemPair[] {
  const reached = bands.filter(([first]) => first <= place).length
  return rows[reached - 1]?.rank_award ?? []
}

/** the tables of awards for places: those of guilds, and those of single players */
export const [GUILDS, PERSONS] = [1, 2] as const

export const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0)
