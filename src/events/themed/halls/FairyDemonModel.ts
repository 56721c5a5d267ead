import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { HallTimeModel } from './HallTimeModel'
import type { PeriodRow } from './tables'

export const FairyDemonVal = { AscendRedPrefix: 7020260300 } as const
/** of the hall's draws: the period that runs */
const PERIOD = 7

export class FairyDemonModel extends HallTimeModel {
  declare static readonly ins: FairyDemonModel

  /** What the period holds; nothing before the server has named one. */
  get cycleCfg(): PeriodRow | null {
    const period = models.FairyDemonHallModel.get(PERIOD)
    return (period && zq.cfg.get('Shrine')?.get('Periods').get(period)) || null
  }

  /** Badge of the gifts for a partner's growth. */
  getAscendRedByCycle(code: number): number {
    const codes = zq.cfg.get('Shrine')?.get('Ascend').keys.map(Number) ?? []
    return FairyDemonVal.AscendRedPrefix + codes.indexOf(code) + 1
  }

  // ---------------------------------------------------------------- the announcement

  /** Once a period, when the player is free to see it. */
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
