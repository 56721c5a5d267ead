/*
 * Draws a dungeon's tab and decides whether it can be chosen. New data binds the badge and the
 * guide, then goes through selectChange, which also picks the picture. DemonModel says whether the
 * dungeon is open.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { TabBarItem } from '../../ui'
import { DemonModel, type DemonTab } from './DemonModel'

/** A dungeon's picture, grey while the dungeon is closed. */
export class DemonTabBarItem extends TabBarItem<DemonTab> {
  override dataChanged(): void {
    this.bindRed(this.data.rdID)
    this.registerGuide(`DemonPage.tab${this.data.id}`, this.node)
    this.selectChange()
  }

  override selectChange(): void {
    if (!this.data) {
      return
    }
    const { img, model_id } = this.data
    // Being closed outranks being selected: a closed tab gets s even when chosen, an open one l or
    // g.
    const look = DemonModel.ins.isOpenTab(this.data) ? (this.selected ? 'l' : 'g') : 's'
    this.updateImg('imgIcon', `picture@systab/${img}_${look}`)
    if (this.selected && GameUtils.checkOpenLimit(model_id, false)) {
      this.dispatchEvent('ChangeTopTitile', model_id)
    }
  }

  /** Whether the dungeon is open; `showTip` shows the reason if it isn't. */
  override clickOpen(showTip = true): boolean {
    const { id, model_id, limit } = this.data
    // Checked first, so that the toast about equipment appears only when the feature itself is
    // open.
    if (!GameUtils.checkOpenLimit(model_id, showTip)) {
      return false
    }
    const isOpen = DemonModel.ins.clickOpen(id)
    if (!isOpen && showTip) {
      zq.module.toast(Tip.gearIsLow, false, [limit])
    }
    return isOpen
  }
}

register('DemonTabBarItem', DemonTabBarItem)
