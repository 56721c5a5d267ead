/*
 * Compares the level just left with the one just reached and shows the new level number, the newly
 * unlocked partners and the changed rates. Both rows come from HatchModel, so the model must
 * already stand at the new level when the window opens. The bare import of HatchUpgradeItem runs
 * its registration.
 */
import { PushGiftType } from '../../app/items/pushGifts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BEHIND_NEWS } from '../../partners/growth/headline'
import { BaseWinComp } from '../../ui'
import { HatchModel, levelNumber } from './HatchModel'
import { partnerRows } from './partnerRows'
import { rateRows } from './rates'
import './HatchUpgradeItem'

const EGG = 51001002

/** Announces a new level of the hatchery. */
export class HatchUpgradeSucWin extends BaseWinComp {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const model = HatchModel.ins
    const [before, now] = [model.getUpLevelCfg(), model.getLevelCfg()]
    const newcomers = model.unlockedBy(before)
    const isBuyFirst = models.ChargeModel.isBuyFirstRecharge()
    this.registerGuide('HatchUpgradeSucWin.btnBlank', 'btnBlank')
    this.updateLabel('labLevel', `Lv.${levelNumber(now?.id ?? 0)}`)
    this.setShown('nextPartner', newcomers.length > 0)
    this.updateXList('listPartner', partnerRows(newcomers))
    // Arrows must compare the same column that the player's rates come from.
    const column = isBuyFirst ? 'items_' : 'item_'
    const rateOf = (level: typeof now, at: number): number => level?.[`${column}${at + 1}`] ?? 0
    // The sign picks the arrow: 5 before and 8 now gives 3, an upward one. A missing rate counts
    // as 0, so a new kind of award also points up.
    const more = (at: number) => ({ isSuc: true, arrow: rateOf(now, at) - rateOf(before, at) })
    this.updateXList('listRates', rateRows(before, now, isBuyFirst, more, true))
    zq.display.addSkeleton(EGG, this.get('eggEffNode'), { isAutoPlay: true, loop: true, actName: 'idle' })
  }

  override onDispose(): void {
    models.WelfareModel.checkPushGift(PushGiftType.egg)
  }
}
