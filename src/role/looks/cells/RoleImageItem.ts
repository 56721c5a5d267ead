/*
 * Draws one card in a list of figures, scenes or calling cards: its picture, lock, stars, badges
 * and time left. The data come from the LookRow, the stars from the shelf's own record of the
 * look.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { SystemType } from '../../../app/items/GameEnum'
import { DateUtils } from '../../../app/utils/DateUtils'
import { register } from '../../../engine'
import { isStarDue } from '../../../items/lookBadges'
import { ComStars, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { isTimed, isUnseen, type LookRow, leftOf } from '../shelves'

const EMPTY = 'role7#img_kong'

/** A look to choose: a figure, a scene or a calling card. */
export class RoleImageItem extends XListItem<LookRow> {
  override dataChanged(): void {
    const { shelf, id, quality, unlock, con_num, use, is_kong } = this.data
    const isCard = shelf.kind === SystemType.CallingCard
    const image = CfgUtils.getClothByCode(id, RoleModel.ins.sex)
    // Qualities below 1 use the first background: 0 gives "card_1", 4 gives "card_4".
    this.updateImg('imgCardBg', `common1#card_${Math.max(1, quality)}`, false)
    // Emptiness is asked first, so an empty calling card gets the plain empty image without "_c".
    this.updateImg('imgCard', is_kong ? EMPTY : isCard ? `${image}_c` : image, false)
    this.setShown('imgLock', !unlock)
    this.setShown('canNode', !unlock && con_num > 0)
    this.setShown('imgCD', use === 1)
    // Some shelves have no `own`; then there are no stars, and isStarDue is asked with null.
    const own = shelf.own?.(id) ?? null
    this.get('comStars', ComStars)?.setStars(own?.star ?? 0)
    this.setShown('redSpriteUp', isStarDue(own))
    this.setShown('redSprite', unlock === 1 && isUnseen(shelf, id) && !this.selected)
    // Reads the data at each call, since the row may hold another look by then; an untimed look
    // gives 0.
    const left = () => (this.data && isTimed(this.data) ? leftOf(this.data.id) : 0)
    this.tellTimeLeft('labTime', left, { box: 'timeNode', spell: DateUtils.briefly })
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
    if (isSelected) {
      this.setShown('redSprite', false)
    }
  }
}

register('RoleImageItem', RoleImageItem)
