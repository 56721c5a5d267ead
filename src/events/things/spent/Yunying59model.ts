/*
 * Derives the state of each target from a few stored numbers: the last claimed id, the last
 * reached id, the progress of the current target and a done flag. This works because targets are
 * reached and claimed in the order of their ids, which must run without gaps. Progress and badge
 * both build on getState.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { YunActModel } from '../../YunActModel'

export const Yunying59Val = {
  Keys: { lastGain: 1, lastRock: 2, customNum: 3, lastCustom: 4, done: 5 },
  _default: {},
  Red: { gain: 1 },
} as const
const { Keys, Red } = Yunying59Val

/**
 * The numbers also serve as sort order in the view, so changing them reorders the list.
 */
export enum SpentState {
  claimed = 0,
  locked = 1,
  current = 2,
  ready = 3,
}

/** amounts are stored in hundredths */
export const HUNDREDTHS = 100

export interface ConsumeRow {
  readonly id: number
  readonly name: string
  /** amount to spend, in hundredths */
  readonly total: number
  readonly [award: `reward${number}`]: readonly ItemPair[] | undefined
}

/** Holds targets for spent amounts, which follow one after the other. */
export class Yunying59model extends YunActModel {
  override setModuleDefaultDatas(): void {}

  get rows(): readonly ConsumeRow[] {
    return this.getCfg()?.get('Consume')?.values ?? []
  }

  rewardOf(row: ConsumeRow): readonly ItemPair[] {
    return row[`reward${models.YunModel.getKeyByFly({ actId: this.type }) ?? 1}`] ?? []
  }

  /**
   * With 1 claimed and 2 reached, target 1 is claimed, 2 ready, 3 current and 4 locked. Claimed is
   * tested first, since a claimed target is also reached. The done value must be exactly 0 for a
   * current target; an unset one gives locked.
   */
  getState(id: number): SpentState {
    const [claimed, reached] = [this.get(Keys.lastGain) ?? 0, this.get(Keys.lastRock) ?? 0]
    if (claimed >= id) {
      return SpentState.claimed
    }
    if (reached >= id) {
      return SpentState.ready
    }
    return id === reached + 1 && this.get(Keys.done) === 0 ? SpentState.current : SpentState.locked
  }

  /** Gives the progress of a target, in hundredths. */
  progressOf({ id, total }: ConsumeRow): number {
    // The stored progress belongs to the current target alone. Ready and claimed ones count as
    // full, locked ones as 0.
    const state = this.getState(id)
    if (state === SpentState.current) {
      return this.get(Keys.customNum) ?? 0
    }
    return state === SpentState.locked ? 0 : total
  }

  protected override checkRed(): void {
    this.checkGainRed()
  }

  checkGainRed(): void {
    this.showRed(
      Red.gain,
      this.rows.some(({ id }) => this.getState(id) === SpentState.ready),
    )
  }
}
