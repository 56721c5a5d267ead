/*
 * Draws one entry in a list of heads, frames, titles or bubbles. Heads and frames go to a
 * RoleIcon, other kinds to the item that brings them, and an empty choice gets its own image. The
 * red dot depends on data and selection alike, so both dataChanged and onSelected set it.
 */
import { SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { RoleIcon } from '../../widgets/RoleIcon'
import type { LookRow } from '../shelves'

/** drawn as heads are; others by the item that brings them */
const ON_HEADS: readonly number[] = [SystemType.Head, SystemType.HeadFrame]

/** A head, frame, title or speech bubble to choose. */
export class RoleHeadItem extends XListItem<LookRow> {
  override initShow(): void {
    // The inner item is made deaf to taps before any data arrives.
    this.get('BaseItem', BaseItem, { canClick: false })
  }

  override dataChanged(): void {
    const { shelf, id, unlock, use, condition, is_kong } = this.data
    const isHead = ON_HEADS.includes(shelf.kind)
    this.setShown('RoleIcon', isHead)
    this.setShown('BaseItem', !isHead && !is_kong)
    this.setShown('imgKong', !!is_kong)
    if (isHead) {
      const look = shelf.kind === SystemType.Head ? { head: id } : { head_frame: id }
      this.get('RoleIcon', RoleIcon)?.setHead(look)
    } else if (!is_kong) {
      // The item in `condition` stands for the look; without one, the look's own id is used. The
      // count is 0.
      this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([condition ?? id, 0], 0, { hideTime: true }) })
    }
    this.setShown('imgLock', !unlock && !is_kong)
    this.setShown('imgCD', use === 1)
    this.setShown('redSprite', unlock === 1 && RoleModel.ins.getCollectionReadState(id) > 0 && !this.selected)
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
    if (isSelected) {
      // The dot goes at once on selection. Losing the selection doesn't bring it back; only the
      // next dataChanged decides again.
      this.setShown('redSprite', false)
    }
  }
}

register('RoleHeadItem', RoleHeadItem)
