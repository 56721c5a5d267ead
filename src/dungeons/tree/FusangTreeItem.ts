import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ClimbItem } from '../climb/ClimbItem'
import { tree } from '../climb/climbs'
import { BOX } from '../climb/rows'

/** A branch of the tree; branches grow to the left and to the right in turn. */
export class FusangTreeItem extends ClimbItem {
  protected readonly climb = tree
  protected readonly boxEffect = 51030102

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('levelNode', this.onClickFloor)
  }

  protected override showGround(): void {
    const { level, id, currLevel, maxLevel } = this.data
    const isBox = level === BOX
    const isEven = id % 2 === 0
    this.updateImg('imgBg', `fusangtree2_bg#bg_tree${isBox ? 'top' : `center${isEven ? 1 : 2}`}`)
    // the name hangs on the side without the hero
    this.putAside('levelNode', isEven ? 150 : -150)
    this.putAside('imgTg', isEven ? -150 : 150)
    this.putAside('imgArrow', isEven ? 150 : -150)
    this.setShown('imgArrow', isBox ? currLevel + 1 === maxLevel : currLevel + 2 === id)
  }

  private onClickFloor(): void {
    if (this.isNext) {
      this.dispatchEvent('FusangTreeClickItem')
    } else if (!this.isPassed) {
      zq.module.toast('copy.tongguanshangyiceng', true)
    }
  }
}

register('FusangTreeItem', FusangTreeItem)
