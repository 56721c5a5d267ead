import type { ItemPair } from '../../../app/cfg/rows'
import { DrawModel } from '../DrawModel'
import { type DrawConfig, type TargetRow, TargetState } from '../tables'

export const PrayTreeVal = {
  Keys: { times: 1, targetId: 2, baodi: 3 },
  _default: { 1: 0, 2: 0, 3: 0 },
  Red: { chou1: 1, chou10: 2 },
} as const
const { Keys, Red } = PrayTreeVal

/** A target whose award the strip shows. */
export interface TreeTargetRow extends TargetRow {
  /** 1: stands large at the end of the strip until it comes into sight */
  readonly rank?: number
}

/** Things that take turns on the tree. */
export interface Showcase {
  readonly normal1: readonly ItemPair[]
  readonly normal2: readonly ItemPair[]
  readonly ultimate: readonly ItemPair[]
}

/** The tree of prayers: draws, those that are left until a sure big prize, and awards for many of them. */
export class PrayTreeModel extends DrawModel {
  protected override readonly defaults = PrayTreeVal._default

  /** A field of the config for today's phase. */
  private today<Value>(field: string): Value | undefined {
    return (this.config as DrawConfig & { readonly [field: string]: unknown })[field] as Value | undefined
  }

  get showcase(): Showcase | undefined {
    return this.today(`show${this.getKeyByDay}`)
  }

  get rules(): string | undefined {
    return this.today(`explain_${this.getKeyByDay}`)
  }

  get rows(): readonly TreeTargetRow[] {
    return this.getCfg()?.get('Reach')?.values ?? []
  }

  get times(): number {
    return this.get(Keys.times) ?? 0
  }

  /** Draws until the next sure big prize. */
  get left(): number {
    return (this.config.baodi ?? 0) - (this.get(Keys.baodi) ?? 0)
  }

  get multMark(): number {
    return this.manyOf(this.config.button)
  }

  /** They are claimed in their order. */
  getState({ id, schedule }: TargetRow): TargetState {
    return id <= (this.get(Keys.targetId) ?? 0)
      ? TargetState.claimed
      : schedule <= this.times
        ? TargetState.due
        : TargetState.open
  }

  protected override checkRed(): void {
    this.showDrawReds(Red.chou1, Red.chou10)
  }
}
