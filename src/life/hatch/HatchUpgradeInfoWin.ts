/*
 * Builds one list entry for the current hatchery level and one for each locked level, each with a
 * title and the codes of its partners. The window prepares the entries, and the item class draws
 * each with an inner list of partners.
 */
import { models } from '../../app/registry'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import type { HatchLevelRow } from '../tables'
import { HatchModel, levelNumber } from './HatchModel'
import { partnerRows } from './partnerRows'

interface Level {
  readonly title: string
  readonly codes: readonly number[]
}

/** Lists the partners that hatch now and those of later levels. */
export class HatchUpgradeInfoWin extends BaseWinComp {
  override initView(): void {
    const model = HatchModel.ins
    const row = model.getLevelCfg()
    const hasCharged = models.ChargeModel.isBuyFirstRecharge()
    const levels: Level[] = [
      {
        title: this.localized('hatch.hatch_lv_tip', levelNumber(row?.id ?? 0)),
        codes: (hasCharged ? row?.partner2 : row?.partner) ?? [],
      },
      ...model.getLockConfig().map((one: HatchLevelRow) => ({
        title: this.localized('equip.levelLock', levelNumber(one.id) + 1),
        codes: model.unlockedBy(one),
      })),
    ]
    this.updateXList('listLevels', levels)
  }
}

/** Shows the partners of one level. */
export class HatchUpgradeInfoItem extends XListItem<Level> {
  override dataChanged(): void {
    const { title, codes } = this.data
    this.updateLabel('nextTip', title)
    this.updateXList('nextAward', partnerRows(codes)).setScrollMaxSize(Number.POSITIVE_INFINITY, false)
  }
}

register('HatchUpgradeInfoItem', HatchUpgradeInfoItem)
