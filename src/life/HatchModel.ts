/*
 * Keeps the hatch level and the list of automatic awards, which is replaced as a whole or extended
 * singly.
 */
import { BaseModel } from '../app/BaseModel'

export class HatchModel extends BaseModel {
  declare static readonly ins: HatchModel

  level = 0
  private autoAwards: unknown[] = []

  setupAutoAward(awards: readonly unknown[]): void {
    // Copied, so that later additions leave the caller's array alone.
    this.autoAwards = [...awards]
  }

  onAddAutoAward(award: unknown): void {
    this.autoAwards.push(award)
  }
}
