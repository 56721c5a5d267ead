import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import type { PrivilegeConfig } from '../tables'
import { boughtKey, isReached, type Ladder, passOf, stateOf } from './ladders'
import type { LevelRow } from './tables'

export interface TrackLevel {
  readonly conf: LevelRow
  readonly progress: number
  readonly next: LevelRow | undefined
}
export interface TrackSummary {
  readonly levels: readonly TrackLevel[]
  /** awards that can be claimed at once with the pass, and all its awards */
  readonly atOnce: readonly ItemPair[]
  readonly inAll: readonly ItemPair[]
  readonly canGet: boolean
  /** place of the first level that wants attention */
  readonly first: number | undefined
}

const { pending, ready, claimed } = Claim

/** Adds up the items of several awards, sorted by code. */
const packData = (awards: readonly (readonly ItemPair[])[]): ItemPair[] =>
  GameUtils.combineItems(...awards).sort(([a], [b]) => a - b)

/**
 * Holds a track: levels that the player reaches by progress elsewhere. Each has an award for all players, and another one for
 * players with the pass.
 */
export abstract class TrackModel extends BaseModel {
  abstract readonly ladder: Ladder
  abstract readonly progress: number

  /** Tells whether the track has unclaimed awards, and time left. */
  abstract isOpen(stage?: number): boolean
  abstract levelsOf(stage?: number): readonly LevelRow[]

  protected readonly read = (key: number): number => this.get(key) ?? 0

  getConfigByKey<Field extends keyof PrivilegeConfig>(field: Field): PrivilegeConfig[Field] | undefined {
    return zq.cfg.get('Privilege')?.get('Config')?.[field]
  }

  getFreeState(row: LevelRow, progress = this.progress): Claim {
    return stateOf(this.ladder, row, false, progress, this.read)
  }

  getPayState(row: LevelRow, progress = this.progress): Claim {
    return stateOf(this.ladder, row, true, progress, this.read)
  }

  hasReached(exp: number): boolean {
    return isReached(this.ladder, exp, this.progress)
  }

  isBought(stage = 0): boolean {
    return this.read(boughtKey(this.ladder, stage)) !== 0
  }

  getPass(stage = 0): number | undefined {
    return passOf(this.ladder, zq.cfg.get('Privilege')?.get('Config') ?? {}, stage)
  }

  get jump(): string | undefined {
    return this.getConfigByKey(`${this.ladder.field}_jump`)
  }

  protected hasDue(rows: readonly LevelRow[], progress: number): boolean {
    return rows.some((row) => this.getFreeState(row, progress) === ready || this.getPayState(row, progress) === ready)
  }

  /** Gives the items that are given with the pass itself. */
  protected get ofPass(): readonly ItemPair[] {
    return []
  }

  /** How far the player would be with the pass. */
  protected get progressWithPass(): number {
    return this.progress
  }

  summaryOf(stage = 0): TrackSummary {
    const { progress, progressWithPass } = this
    const rows = this.levelsOf(stage)
    const states = rows.map((row) => [
      this.getFreeState(row, progressWithPass),
      this.getPayState(row, progressWithPass),
    ])
    const first = states.findIndex(([free, paid]) => free !== claimed || paid === ready)
    const opened = rows.filter(
      ({ exp }, at) => isReached(this.ladder, exp, progressWithPass) && states[at]?.[1] !== claimed,
    )
    return {
      levels: rows.map((conf, at) => ({ conf, progress, next: rows[at + 1] })),
      atOnce: packData([this.ofPass, ...opened.map(({ pay_award }) => pay_award)]),
      inAll: packData(rows.map(({ pay_award }) => pay_award)),
      canGet: this.hasDue(rows, progress),
      first: first < 0 ? undefined : first,
    }
  }

  /** Over a level that has nothing for the player yet. */
  isLocked(row: LevelRow, progress: number): boolean {
    return (row.free_award ? this.getFreeState(row, progress) : this.getPayState(row, progress)) === pending
  }
}
