/*
 * Fills the nodes of a treasure's head, which the view must provide under the names used here.
 * `drawHead` can run again on any change of the treasure, while `raise` starts the floating motion
 * separately.
 */
import { CfgUtils } from '../app/cfg/CfgUtils'
import { baseOf } from '../app/cfg/kinds'
import { QualityType } from '../app/items/GameEnum'
import { headOf } from '../items/headOf'
import { RoleIcon } from '../role/widgets/RoleIcon'
import { BaseItem, type BaseViewComp, ComStars } from '../ui'
import { hover } from '../ui/display/float'
import { TreasuredVO } from './TreasuredVO'
import type { TreasureVO } from './TreasureVO'

const [RISE, SECONDS] = [12, 1.8]

/** It begins to float. */
export const raise = (view: BaseViewComp): void => {
  const treasure = view.get('treasure')
  if (treasure) {
    hover(treasure, RISE, SECONDS)
  }
}

/** The treasure in the light of its quality, its stars, its level, its wearer, and its name. */
export function drawHead(view: BaseViewComp, treasure: TreasureVO): void {
  const { quality, star, code, name } = treasure
  // The display flags are put on a clone, not on the treasure that was passed in. The big picture
  // is set afterwards, over the icon of the item.
  view.get('BaseItem', BaseItem, { data: treasure.clone().carry({ countVisible: false, canClick: false }) })
  view.get('BaseItem', BaseItem)?.updateIcon(`picture@treasure/${baseOf(code)}_b`)
  view.updateImg('imgGlow', `equip1#glow_${quality}`, false)
  // At star 0 one star is still set but greyed; from star 1 on the first star is in colour.
  view
    .get('starsNow', ComStars)
    ?.setStars(Math.max(star, 1), false)
    .setStarGrayByIdx(0, star <= 0)
  const owner = headOf(treasure.owner)
  view.setShown('headOwner', owner !== null)
  view.get('headOwner', RoleIcon)?.setHead(owner)
  // Treasures of another class have no shown level here; 0 hides the pill.
  const showLevel = treasure instanceof TreasuredVO ? treasure.showLevel : 0
  view.setShown('pillLevel', showLevel > 0)
  view.updateLabel('labLevel', view.localized('common.Lv', [showLevel]))
  view.updateLabel('labName', { text: name, colour: CfgUtils.getQualityColor(quality, QualityType.TipsName) })
}
