/*
 * Turns the rows of an event's pass into list entries and draws one level for each. `levelsOf`
 * pairs a row with its successor, which the bar needs to measure progress, and gives every entry
 * the same claim function. Subclasses decide where the number and the awards go, and use `marked`
 * to give awards their state and tap action.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { RecordedClaim } from '../../app/claims'
import type { ItemObject } from '../../app/items/itemKinds'
import { ProgressBar } from '../../engine'
import { markedAward, markOf } from '../../items/marked'
import { XListItem } from '../../ui'
import { type EventPassModel, Line, type PassRow } from './EventPassModel'

export interface PassLevel {
  readonly row: PassRow
  /**
   * Undefined for the last level, which therefore has no bar.
   */
  readonly next: PassRow | undefined
  readonly model: EventPassModel
  readonly claim: () => void
}

export const levelsOf = (model: EventPassModel, claim: () => void): readonly PassLevel[] =>
  model.rows.map((row, at) => ({ row, next: model.rows[at + 1], model, claim }))

/** Shows a level of an event's pass. A tap on a claimable award claims all awards. */
export abstract class PassLevelItem extends XListItem<PassLevel> {
  /** name of the label for the number of the level */
  protected abstract readonly number: string
  protected abstract drawAwards(row: PassRow): void

  override dataChanged(): void {
    const { row, next, model } = this.data
    this.updateLabel(this.number, row.id)
    this.setShown('imgUnlock', model.getOrderState(row.id, Line.free) === RecordedClaim.pending)
    this.drawAwards(row)
    this.setShown('expBar', next !== undefined)
    // Measures the way from this level to the next: with 100 and 200 points needed, 150 points
    // give 50 / 100 = 0.5. Fewer than 100 points give 0, and 250 would give 1.5, which the next
    // line caps at 1.
    const progress = next ? Math.max(0, model.points - row.exp) / (next.exp - row.exp) : 0
    this.get('expBar', ProgressBar, { progress: Math.min(1, progress) })
  }

  protected marked(award: readonly ItemPair[], line: number): ItemObject[] {
    const { row, model, claim } = this.data
    const state = model.getOrderState(row.id, line)
    return markedAward(award, markOf(state === RecordedClaim.ready, state === RecordedClaim.claimed), claim)
  }
}
