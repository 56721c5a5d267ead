import { zq } from '../app/zq'
import type { MonsterSoulGroupRow } from '../companions/tables'
import type { BeastSoulVO } from '../equipment/BeastSoulVO'

/** A step of a suit with the quality that enough pieces have; 0 when not even the lowest tier is full. */
export interface SuitStep {
  cfg: MonsterSoulGroupRow
  qua: number
}
export interface BeastSuit {
  cfgs: SuitStep[]
  /** worn pieces of the suit */
  cnt: number
  suitName: string
  belong: number
}

const LOWEST_TIER = 2

/** The highest tier up to which at least `count` of the pieces reach every tier. */
function tierOf(pieces: readonly BeastSoulVO[], count: number): number {
  let tier = 0
  for (let next = LOWEST_TIER; pieces.filter(({ quality }) => quality >= next).length >= count; next++) {
    tier = next
  }
  return tier
}

function suitOf(belong: number, pieces: readonly BeastSoulVO[]): BeastSuit | null {
  const steps = zq.cfg.get('MonsterSoul').get('MonsterSoulGroup').get(belong)
  const cnt = pieces.length
  const cfgs = (steps?.values ?? [])
    .filter(({ cid }) => cid <= cnt)
    .map((cfg) => ({ cfg, qua: tierOf(pieces, cfg.cid) }))
  return cfgs.length > 0 ? { cfgs, cnt, suitName: steps?.getFirst()?.group_name ?? '', belong } : null
}

/** The suits that worn beast souls complete. */
export function beastSuits(souls: readonly BeastSoulVO[]): BeastSuit[] {
  const worn = souls.filter((soul) => soul.getValid())
  const groups = [...new Set(worn.map(({ belong }) => belong))].sort((a, b) => a - b)
  return groups
    .map((belong) =>
      suitOf(
        belong,
        worn.filter((soul) => soul.belong === belong),
      ),
    )
    .filter((suit) => suit !== null)
}
