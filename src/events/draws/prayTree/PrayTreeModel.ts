import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { DrawModel } from '../DrawModel'
import type { DrawConfig, TargetRow } from '../tables'

export const PrayTreeVal = {
  Keys: { times: 1, targetId: 2, baodi: 3 },
  _default: { 1: 0, 2: 0, 3: 0 },
  Red: { chou1: 1, chou10: 2 },
} as const
const { Keys, Red } = PrayTreeVal

/** A target with an award on the strip. */
export interface TreeTargetRow extends TargetRow {
  /** 1: the award is shown large at the end of the strip while its cell is out of sight */
  readonly rank?: number
}

/** Items that are shown on the tree in turns. */
export interface Showcase {
  readonly normal1: readonly ItemPair[]
  readonly normal2: readonly ItemPair[]
  readonly ultimate: readonly ItemPair[]
}

/** Holds the tree of prayers: its draws, the draws until a guaranteed big prize, and awards for numbers of draws. */
export class PrayTreeModel extends DrawModel {
  protected override readonly defaults = PrayTreeVal._default

  /** Gives a setting of today's phase. */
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

  /** Draws until the next guaranteed big prize. */
  get left(): number {
    return (this.config.baodi ?? 0) - (this.get(Keys.baodi) ?? 0)
  }

  get multMark(): number {
    return this.manyOf(this.config.button)
  }

  /** Gives the state of a target. Targets are claimed in their order. */
  getState({ id, schedule }: TargetRow): Claim {
    return id <= (this.get(Keys.targetId) ?? 0) ? Claim.claimed : schedule <= this.times ? Claim.ready : Claim.pending
  }

  protected override checkRed(): void {
    this.showDrawReds(Red.chou1, Red.chou10)
  }
}
