import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { HallTimeModel } from './HallTimeModel'
import { PERIOD } from './rules'
import type { PeriodRow } from './tables'

export const FairyDemonVal = { AscendRedPrefix: 7020260300 } as const
/** key of the running period in the data of the draws */

export class FairyDemonModel extends HallTimeModel {
  declare static readonly ins: FairyDemonModel

  /** Gives the row of the running period; null until the server has sent it. */
  get cycleCfg(): PeriodRow | null {
    const period = models.FairyDemonHallModel.get(PERIOD)
    return (period && zq.cfg.get('Shrine')?.get('Periods').get(period)) || null
  }

  /** Gives the badge of the gifts for a partner's growth. */
  getAscendRedByCycle(code: number): number {
    const codes = zq.cfg.get('Shrine')?.get('Ascend').keys.map(Number) ?? []
    return FairyDemonVal.AscendRedPrefix + codes.indexOf(code) + 1
  }

  // ---------------------------------------------------------------- the announcement

  /** Opens the announcement once in each period, when the player is free. */
  checkPop(): void {
    const { cycleCfg, endTime } = this
    const mark = `${cycleCfg?.id}#${endTime}`
    const isNew = cycleCfg !== null && this.left > 0 && storage.get(StorageKey.FairyDemonAdv) !== mark
    if (isNew && this.isPlayerFree && GameUtils.checkOpenLimit(UIID.FairyDemonPage, false)) {
      storage.set(StorageKey.FairyDemonAdv, mark)
      zq.module.open(UIID.FairyDemonAdvWin)
    }
  }

  private get isPlayerFree(): boolean {
    return zq.guide.currGuideId === null && zq.guide.logic.mayOffer()
  }
}
