import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { DateUtils } from '../../app/utils/DateUtils'

/** The server's midnight may come a moment before that of the client: what depends on the day is looked at after it. */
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
  /** ladder -> the weekdays on which it is open, 1 for Monday */
  readonly open_limit: { readonly [ladder: number]: readonly number[] | undefined }
  /** seconds until the next fight begins by itself, those of a box, and those after which a fight is skipped */
  readonly auto_fight: readonly number[]
}

/** Several ladders beside each other, each on days of its own; their floors are won one after the other. */
export abstract class LadderModel<Row extends FloorRow = FloorRow> extends BaseModel {
  abstract get config(): LadderConfig
  /** of the table, in its order */
  abstract floorsOf(ladder: number): readonly Row[]
  /** id of the highest floor passed */
  abstract progressOf(ladder: number): number

  /** Place of a floor among those of its ladder; -1 for none. */
  getLevelIndex(ladder: number, id = this.progressOf(ladder)): number {
    return this.floorsOf(ladder).findIndex((row) => row.id === id)
  }

  checkOpen(ladder: number): boolean {
    return !!this.config.open_limit[ladder]?.includes(Number(DateUtils.getWeekDate()))
  }

  checkOpenAndPassOne(ladder: number): boolean {
    return this.checkOpen(ladder) && this.getLevelIndex(ladder) >= 0
  }

  /** The floor after this one, on the same ladder. */
  floorAfter(ladder: number, id = this.progressOf(ladder)): Row | undefined {
    return this.floorsOf(ladder).find((row) => row.id === id + 1)
  }

  /** Seconds after which a fight is skipped, when the player lets them follow each other. */
  skipAfter(isAuto: boolean): number {
    return isAuto ? (this.config.auto_fight[2] ?? 0) : 0
  }
}
