/*
 * Works out which packs for growth the player can claim. The table names another event, the model
 * of that event knows the wished prize, and the prize selects the rows of this one. Each row is
 * one kind of growth and unfolds into steps, whose state follows from the recorded value of their
 * ladder. The wish isn't stored here but read anew each time, so a change in the other event takes
 * effect at the next reading.
 */
import type { CfgTable } from '../../../app/cfg/CfgTable'
import { RecordedClaim } from '../../../app/claims'
import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { models } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { type AscendRow, type AscendStep, isGrown, ladderKey, stateAfter, stepsOf } from '../../growth'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const AscendVal = { Keys: {}, _default: {}, Red: { gain: 1 } } as const
const WISHING: readonly number[] = [YunType.LordFall, YunType.PrizeDrawTarget]

/** Holds packs for the growth of the prize that the player has wished for in another event. */
export class AscendModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(AscendVal._default, notify)
  }

  // ---------------------------------------------------------------- the wish

  /** The event of the wish. */
  get link(): number {
    // 0 means no linked event, also while the table is missing.
    return (this.getCfg()?.get('Config') as (EventConfig & { link?: number }) | undefined)?.link ?? 0
  }

  get linkModel(): YunActModel | undefined {
    return models.YunModel.getModel(this.link)
  }

  /**
   * `bigAward` is read only from the two kinds of events in `WISHING`; any other link counts as no
   * wish.
   */
  get wish(): number | undefined {
    const isWishing = WISHING.includes(YunUtils.getChildType(this.link))
    return isWishing ? (this.linkModel as { readonly bigAward?: number } | undefined)?.bigAward : undefined
  }

  /** Gives the groups of packs for the wish, by the kind of growth. */
  get wishCfg(): CfgTable<AscendRow> | null {
    const { wish } = this
    return (wish && this.getCfg()?.get('Ascend')?.get(wish)) || null
  }

  /**
   * The hint appears only after a tap, so that a mere check of the tab stays silent.
   */
  override checkOpenTab(isTapped = false): boolean {
    const hasWish = this.wish !== undefined
    if (!hasWish && isTapped) {
      zq.module.toast(Tip.wishFirst)
    }
    return hasWish
  }

  // ---------------------------------------------------------------- steps

  transCfgsToList(rows: readonly AscendRow[]): AscendStep[] {
    return stepsOf(rows)
  }

  judgeGainCond(step: AscendStep): boolean {
    return isGrown(step)
  }

  /**
   * A ladder without a record counts as 0.
   */
  getFreeState(step: AscendStep): RecordedClaim {
    return stateAfter(this.get(ladderKey(step)) ?? 0, step)
  }

  /**
   * Gives no steps for an unknown kind or without a wish, so callers need no check of their own.
   */
  stepsOf(kind: number): AscendStep[] {
    const row = this.wishCfg?.get(kind)
    return row ? this.transCfgsToList([row]) : []
  }

  checkGainRedByCfg(kind: number): boolean {
    return this.stepsOf(kind).some((step) => this.getFreeState(step) === RecordedClaim.ready)
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    // Without a wish there are no kinds, `some` gives false, and the badge goes out.
    const kinds = this.wishCfg?.keys ?? []
    this.showRed(
      AscendVal.Red.gain,
      kinds.some((kind) => this.checkGainRedByCfg(Number(kind))),
    )
  }
}
