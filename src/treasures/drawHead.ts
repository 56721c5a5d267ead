import { CfgUtils } from '../app/cfg/CfgUtils'
import { QualityType } from '../app/items/GameEnum'
import { headOf } from '../items/headOf'
import { BaseItem, type BaseViewComp } from '../ui'
import type { TreasureVO } from './TreasureVO'

/** The treasure with its wearer's head, and its name on lacquer or scenery. */
export function drawHead(view: BaseViewComp, treasure: TreasureVO): void {
  const head = headOf(treasure.owner)
  view.get('BaseItem', BaseItem, { data: treasure.clone().carry({ countVisible: false, canClick: false, head }) })
  const colour = CfgUtils.getQualityColor(treasure.quality, QualityType.TipsName)
  view.updateLabel('labName', { text: treasure.name, colour })
}
