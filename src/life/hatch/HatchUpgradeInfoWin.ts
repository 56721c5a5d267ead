import { models } from '../../app/registry'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import type { HatchLevelRow } from '../tables'
import { HatchModel, levelNumber } from './HatchModel'
import { partnerRows } from './partnerRows'

/** so many partners lie side by side */
const ACROSS = 5
const [CELL, GAP] = [116.8, 10]
const heightFor = (count: number): number => {
  const rows = Math.ceil(count / ACROSS)
  return rows > 0 ? CELL * rows + GAP * (rows - 1) : 0
}

interface Level {
  readonly title: string
  readonly codes: readonly number[]
}

/** Who hatches now, and who will at later levels. */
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

/** The partners of one level. */
export class HatchUpgradeInfoItem extends XListItem<Level> {
  override dataChanged(): void {
    const { title, codes } = this.data
    this.updateLabel('nextTip', title)
    this.get('nextAward')?.setSize(this.get('nextAward')?.width ?? 0, heightFor(codes.length))
    this.updateXList('nextAward', partnerRows(codes))
  }
}

register('HatchUpgradeInfoItem', HatchUpgradeInfoItem)
