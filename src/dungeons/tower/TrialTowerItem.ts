/*
 * Draws one floor of the tower list: a background that tells whether the player has got that far,
 * and an animated enemy on floors not yet passed.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { register } from '../../engine'
import { ClimbItem } from '../climb/ClimbItem'
import { tower } from '../climb/climbs'
import { BOX } from '../climb/rows'

/** A floor of the tower; the enemy stands on the right. */
export class TrialTowerItem extends ClimbItem {
  protected readonly climb = tower
  protected readonly boxEffect = 51004101

  protected override showGround(): void {
    const { level, currLevel, maxLevel, id, model } = this.data
    // With `currLevel` 7, floors up to 8 count as reached, the next one included. The box is
    // reached only at `maxLevel`.
    const isReached = level === BOX ? currLevel === maxLevel : currLevel + 1 >= id
    this.updateImg('imgBg', `tower1#${level === BOX ? 'roof' : 'storey'}_${Number(isReached)}`)
    const foe = this.setShown('foeNode', level !== BOX && !this.isPassed)
    if (foe?.active && model) {
      zq.display.addSkeleton(model, foe, {
        actName: ACT_TYPE.STAND,
        isAutoPlay: true,
        loop: true,
        flip: true,
        tag: UIID.TrialTowerPage,
      })
    }
  }
}

register('TrialTowerItem', TrialTowerItem)
