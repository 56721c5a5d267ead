/*
 * Works out how an entry of the report is split into hits, from lists in the skill's client row.
 * The constructor settles shares, times and shakes once, and the methods then answer for a part by
 * its index, counted from 0.
 */
import type { SkillEntry } from '../../battle/report/BattleRecord'
import type { SkillEffectClientRow } from '../../battle/tables'
import { getSkillEffCidCfgByCid, getSkillEffectHurtType } from '../scene/skillLooks'

/**
 * Milliseconds assumed before a later hit for which the list has no time.
 */
const GAP = 100

type Row = SkillEffectClientRow | null | undefined
type Lists = 'hurt_rate' | 'hurt_time' | 'shake_type'

/**
 * The list for the entry's cid and kind goes first, then the row's general one, then the usual
 * one. An empty list counts as found.
 */
function listOf(row: Row, field: Lists, entry: Pick<SkillEntry, 'cid'> | null, kind: number, usual: readonly number[]) {
  const own: readonly number[] | undefined = getSkillEffCidCfgByCid(row, `${field}2`, entry?.cid, kind)
  return own ?? row?.[field] ?? usual
}

export const hurtTimes = (row: Row, cid: number | undefined, kind: number): readonly number[] =>
  listOf(row, 'hurt_time', cid === undefined ? null : { cid }, kind, [0])

/** Into how many hits an entry of the report is split, and when each of them comes. */
export class HitTiming {
  readonly rates: readonly number[]
  readonly times: readonly number[]
  readonly shakes: readonly number[]
  private readonly total: number

  constructor(
    readonly row: Row,
    entry: SkillEntry,
    private readonly timeScale: number,
  ) {
    const kind = getSkillEffectHurtType(entry)
    const rates = listOf(row, 'hurt_rate', entry, kind, [1])
    this.rates = rates.length > 0 ? rates : [1]
    this.times = listOf(row, 'hurt_time', entry, kind, [0])
    this.shakes = listOf(row, 'shake_type', entry, kind, [0])
    // Rates that add up to 0 would otherwise divide by zero.
    this.total = this.rates.reduce((sum, rate) => sum + rate, 0) || 1
  }

  /** The number that floats up for one part of a hit. */
  share(amount: number, part: number): number {
    // Rounded up, so the parts can exceed the amount: 100 with rates [1, 2] gives 34 and 67. A
    // part beyond the list gets 0.
    return Math.ceil((amount * (this.rates[part] ?? 0)) / this.total)
  }

  /** Seconds after the first hit. */
  at = (part: number): number => this.sum(part, GAP)

  shakeAt(part: number): number {
    return this.sum(part, 0)
  }

  /**
   * Skips times[0], as it counts from the first hit: times [200, 150] and part 2 give 150 + 100
   * ms, or 0.25 seconds at timeScale 1.
   */
  private sum(part: number, missing: number): number {
    let ms = 0
    for (let one = 1; one <= part; one++) {
      ms += this.times[one] ?? missing
    }
    return ms / (1000 * this.timeScale)
  }
}
