// No layout uses this component.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openOther } from '../../items/otherViews'
import { RelicVO } from '../../treasures/RelicVO'
import { TreasuredVO } from '../../treasures/TreasuredVO'
import { ComStars, SkeletonComponet, XListItem } from '../../ui'
import { EquipVO } from '../EquipVO'

/**
 * Effect for artifacts whose row is marked uncommon.
 */
const SHINE = 51000907
const LEVEL = '#FFFAD9'

type Piece = EquipVO | TreasuredVO | RelicVO

/**
 * Carried by the piece itself. Without options, or without gray among them, the icon keeps its
 * colour.
 */
export interface BaseItemOptions {
  readonly checkInFormation?: () => boolean
  readonly checkRed?: () => boolean
  readonly gray?: boolean
}

/** Shows a piece of equipment, an artifact or a relic with its name. A tap on an empty slot opens the window that fills it. */
export class EquipBaseItem extends XListItem<Piece> {
  static readonly Options = {
    Default: { checkInFormation: () => false, checkRed: () => false } satisfies BaseItemOptions,
  }

  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  override dataChanged(): void {
    const piece = this.data
    // A code of 0 stands for an empty slot: the background turns grey, and level, stars and icon
    // are emptied, so nothing stays from a piece shown before.
    const hasCode = piece.code > 0
    const { gray = false } = (piece.options ?? EquipBaseItem.Options.Default) as BaseItemOptions
    const quality = piece.quality
    const star = hasCode ? piece.star : 0
    this.updateImg('imgBg', `equip1#pz_${hasCode ? quality : 'grey'}`, false)
    // Relics show no level here, and a level of 0 leaves the label empty too.
    const level = piece instanceof RelicVO ? 0 : piece.level
    this.updateLabel('labLevel', { text: hasCode && level ? String(level) : '', colour: LEVEL })
    this.updateImg('imgStar', star > 0 ? `common1#card_rect_${quality}` : '', false)
    this.get('stars', ComStars)
      ?.changeStyle(piece instanceof TreasuredVO ? 'common1#star_ys{0}' : 'common1#star{0}')
      .setStars(star)
    this.updateImg('imgIcon', hasCode ? piece.icon : '', false)
    zq.display.setNodeGray(this.get('imgIcon'), gray)
    this.updateLabel('labName', { text: piece.name, colour: CfgUtils.getQualityColor(piece.cfg?.quality ?? 0) })
    // Break level 0 has a badge of its own, so -1 has to stand for "no badge" on artifacts and
    // relics.
    const rank = piece instanceof EquipVO ? piece.break_level : -1
    this.updateImg('imgRank', rank >= 0 ? `equip1_zh#icon_pz_${rank}` : '', false)
    // The plus sign marks an empty artifact slot only; empty slots of the other kinds go without
    // it.
    this.setShown('imgAdd', piece instanceof TreasuredVO && !hasCode)
    this.drawShine(piece instanceof TreasuredVO && piece.cfg?.uncommon === 1)
  }

  private drawShine(isRare: boolean): void {
    const place = this.get('nodeShine')
    if (isRare) {
      zq.display.addSkeleton(SHINE, place, { isAutoPlay: true, loop: true })
    } else {
      // The same item can be given a common piece after an uncommon one, and the looping effect
      // would go on playing if it weren't disposed of.
      place?.getComponent(SkeletonComponet)?.dispose()
    }
  }

  /**
   * Equipment is tested first, so it opens its tip whatever its code is. An artifact or relic
   * opens the common tip if the slot is filled, and otherwise the window for choosing one, with
   * the owner passed along.
   */
  private onTap(): void {
    const piece = this.data
    if (piece instanceof EquipVO) {
      zq.module.open(UIID.EquipTipsWin, piece)
    } else if (piece.code > 0) {
      zq.display.openTips(piece, false, { curPartner: piece.owner, btnVisible: true })
    } else {
      openOther(piece instanceof RelicVO ? 'EquipRelicSelectedWin' : 'PartnerFbSelectedWin', piece.owner)
    }
  }
}

register('EquipBaseItem', EquipBaseItem)
