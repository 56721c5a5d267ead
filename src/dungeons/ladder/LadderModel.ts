import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { DateUtils } from '../../app/utils/DateUtils'

/**
 * Seconds between the event of a new day and the reading of daily values: the server's midnight may come a moment before the
 * client's.
 */
export const AFTER_MIDNIGHT = 1.5

export interface FloorRow {
  /** 10000 times the ladder, and the floor from 1 on */
  readonly id: number
  readonly fight_id: number
  readonly name?: string
  /** of the first pass */
  readonly award?: readonly ItemPair[]
  /** of every sweep */
  readonly award_saodang?: readonly ItemPair[]
}
export interface LadderConfig {
  /** ladder -> the weekdays on which it is open; 1 is Monday */
  readonly open_limit: { readonly [ladder: number]: readonly number[] | undefined }
  /** seconds: until the next fight begins by itself, the same after a box, and until a fight is skipped */
  readonly auto_fight: readonly number[]
}

/** Several ladders, each open on weekdays of its own. The floors of a ladder are won one after the other. */
export abstract class LadderModel<Row extends FloorRow = FloorRow> extends BaseModel {
  abstract get config(): LadderConfig
  /** floors of a ladder in the order of the table */
  abstract floorsOf(ladder: number): readonly Row[]
  /** id of the highest floor passed */
  abstract progressOf(ladder: number): number

  /** Index of a floor in its ladder; -1 for none. */
  getLevelIndex(ladder: number, id = this.progressOf(ladder)): number {
    return this.floorsOf(ladder).findIndex((row) => row.id === id)
  }

  checkOpen(ladder: number): boolean {
    return !!this.config.open_limit[ladder]?.includes(Number(DateUtils.getWeekDate()))
  }

  checkOpenAndPassOne(ladder: number): boolean {
    return this.checkOpen(ladder) && this.getLevelIndex(ladder) >= 0
  }

  /** The next floor of the same ladder. */
  floorAfter(ladder: number, id = this.progressOf(ladder)): Row | undefined {
    return this.floorsOf(ladder).find((row) => row.id === id + 1)
  }

  /** Seconds after which a fight is skipped if the player lets fights follow each other; otherwise 0. */
  skipAfter(isAuto: boolean): number {
    return isAuto ? (this.config.auto_fight[2] ?? 0) : 0
  }
}
