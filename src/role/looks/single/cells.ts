/*
 * Draws the cells of the skin and rider lists from a LookRow: picture, marks and remaining time.
 * New data redraws the whole cell, while selecting changes only the frame, the scale and the dot.
 * Both ways keep the dot hidden on the chosen cell.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { DateUtils } from '../../../app/utils/DateUtils'
import { register } from '../../../engine'
import { XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { isTimed, isUnseen, type LookRow, leftOf } from '../shelves'

const [LARGE, SMALL] = [1, 0.9]

/** A skin to choose; grey while the player lacks it. */
export class RoleSkinItem extends XListItem<LookRow> {
  override dataChanged(): void {
    const { shelf, id, unlock, use } = this.data
    this.updateImg('imgCard', CfgUtils.getClothByCode(id, RoleModel.ins.sex), false)
    this.updateImg('imgCard', { grey: !unlock })
    this.setShown('imgCD', use === 1)
    this.setShown('redSprite', isUnseen(shelf, id) && !this.selected)
    // Reads this.data anew at each call, as the cell may hold another row or none by then. Looks
    // that are locked or have no day count give 0.
    const left = () => (this.data && isTimed(this.data) ? leftOf(this.data.id) : 0)
    this.tellTimeLeft('labTime', left, { box: 'timeNode', spell: DateUtils.briefly })
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
    this.get('cardNode')?.setScale(isSelected ? LARGE : SMALL)
    if (isSelected) {
      this.setShown('redSprite', false)
    }
  }
}

/** The same for a mount, with its name. */
export class RoleRiderItem extends RoleSkinItem {
  override dataChanged(): void {
    // Draws what both kinds share; the rest adds only the background, picked by quality and greyed
    // with the card, and the name.
    super.dataChanged()
    const { quality, name = '', unlock } = this.data
    this.updateImg('imgCardBg', `role6#itembox_xz${quality}`, false)
    this.updateImg('imgCardBg', { grey: !unlock })
    this.updateLabel('labName', name)
  }
}

register('RoleSkinItem', RoleSkinItem)
register('RoleRiderItem', RoleRiderItem)
