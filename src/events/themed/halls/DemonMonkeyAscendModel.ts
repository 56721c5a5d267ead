/*
 * Works out which growth gifts can be claimed and lights their badges. The claims of both halls
 * are stored here, under the key that ladderKey gives for a step; the views and the badges read
 * them through getFreeState. The rows come either from the wish made in the draws of
 * DemonMonkeyFallModel or from the Shrine table by partner code.
 */
import { BaseModel } from '../../../app/BaseModel'
import { RecordedClaim } from '../../../app/claims'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { type AscendRow, type AscendStep, isGrown, ladderKey, stateAfter, stepsOf } from '../../growth'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'
import { FairyDemonModel, FairyDemonVal } from './FairyDemonModel'

export const DemonMonkeyAscendVal = { Red: { gain: 7020240301 } } as const
const { gain } = DemonMonkeyAscendVal.Red

/** Holds the gifts for the growth of a partner and his gear, for both halls. */
export class DemonMonkeyAscendModel extends BaseModel {
  declare static readonly ins: DemonMonkeyAscendModel

  // ---------------------------------------------------------------- groups of gifts

  get wish(): number | undefined {
    return DemonMonkeyFallModel.ins.bigAward
  }

  /**
   * Without a wish the lookup uses key 0, and a missing entry gives an empty list, so nothing is
   * due.
   */
  get wishCfg(): readonly AscendRow[] {
    return (
      zq.cfg
        .get('Rankingact')
        .get('Ascend')
        ?.get(this.wish ?? 0)?.values ?? []
    )
  }

  /** Tells whether the tab can be opened, which needs a wish. */
  checkOpenTab(isTold = false): boolean {
    if (!this.wish && isTold) {
      zq.module.toast(Tip.wishFirst)
    }
    return !!this.wish
  }

  transCfgsToList(rows: AscendRow | readonly AscendRow[]): AscendStep[] {
    return stepsOf(rows)
  }

  /**
   * A step with no stored value counts as 0 before stateAfter judges it.
   */
  getFreeState(step: AscendStep): RecordedClaim {
    return stateAfter(this.get(ladderKey(step)) ?? 0, step)
  }

  judgeGainCond(step: AscendStep): boolean {
    return isGrown(step)
  }

  // ---------------------------------------------------------------- badges

  private isDue(rows: AscendRow | readonly AscendRow[]): boolean {
    return this.transCfgsToList(rows).some((step) => this.getFreeState(step) === RecordedClaim.ready)
  }

  checkGainRedByCfg(cid: number): boolean {
    return this.isDue(this.wishCfg.filter((row) => row.cid === cid))
  }

  /**
   * An unknown code or cid gives false, so a missing row lights no badge.
   */
  checkGainRedByCycleCfg(code: number, cid: number): boolean {
    const row = zq.cfg.get('Shrine')?.get('Ascend').get(code)?.get(cid)
    return !!row && this.isDue(row)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(gain, Number(this.isDue(this.wishCfg)))
    // The badge id is the prefix plus the position plus 1, so the first code gets 7020260301.
    // FairyDemonModel.getAscendRedByCycle computes the same id from the same key order; change
    // both together.
    for (const [at, code] of ascendCodes().entries()) {
      // partners that the period doesn't present have no tab, so no badge either
      const isShown = FairyDemonModel.ins.cycleCfg?.present?.includes(code) === true
      const rows = zq.cfg.get('Shrine')?.get('Ascend').get(code)?.values ?? []
      zq.rd.setRdTimes(FairyDemonVal.AscendRedPrefix + at + 1, Number(isShown && this.isDue(rows)))
    }
  }
}

/**
 * The keys are turned into numbers because includes compares strictly with the codes in present.
 */
const ascendCodes = (): readonly number[] => zq.cfg.get('Shrine')?.get('Ascend').keys.map(Number) ?? []
