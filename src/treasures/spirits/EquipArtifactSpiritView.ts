/*
 * Draws the spirit tab of a treasure: its holes, the summed attributes of what sits in them, and
 * two buttons that fill or empty the holes with a single request. The tab hands each hole's spirit
 * and treasure to a hole item, which works out for itself whether to show a piece, an invitation
 * or a lock. Artifacts and relics share this code, and what differs between them comes from the
 * twin record chosen by the treasure's tag. The button handlers change nothing locally: they send
 * a request, and the toasts wait until it has succeeded.
 */
import { AttrEnum, DescType } from '../../app/attributes/AttrEnum'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { drawPiece } from '../../equipment/pieces/drawPiece'
import { XListItem } from '../../ui'
import { drawHead } from '../drawHead'
import { TreasureTab } from '../growth/TreasureTab'
import type { SpiritVO } from '../SpiritVO'
import type { TreasureVO } from '../TreasureVO'
import { opensAtStar } from '../twins'
import { type SpiritTwin, spiritTwinOf, starOfHole } from './spiritTwins'

/**
 * The same colour is kept in two notations: the rich text segment takes it without the hash, the
 * label with it.
 */
const WORDS = '5e3a28'
const NO_SPIRIT = '#5e3a28'
/** the reason for badges: a spirit can be set in */
const WEAR = 1

/** The holes of the treasure, and their spirits. */
export class EquipArtifactSpiritView extends TreasureTab {
  private get spiritTwin(): SpiritTwin {
    return spiritTwinOf(this.treasure)
  }

  override initEvents(): void {
    super.initEvents()
    // The requests depend on the treasure's tag, so the treasure has to be known before the events
    // are set up.
    const { requests } = this.spiritTwin
    for (const request of requests.in) {
      this.onResActionSuc(request, () => zq.module.toast('equip.chuandaichenggong', true))
    }
    for (const request of requests.out) {
      this.onResActionSuc(request, () => zq.module.toast('equip.xiexiachenggong', true))
    }
    this.setOnClickButton('btnWear', this.onWear)
    this.setOnClickButton('btnCast', this.onCast)
  }

  protected override drawTreasure(): void {
    const { treasure } = this
    const bag = models.BagModel
    const spirits = treasure.getSpirits()
    // One open hole is enough to show the special attributes and both buttons.
    const isOpen = spirits.some(({ hole }) => bag.checkSpiritOpen(treasure, hole))
    drawHead(this, treasure)
    for (const spirit of spirits) {
      this.get(`hole${spirit.hole}`, SpiritHoleItem, { data: { spirit, treasure } })
    }
    this.drawAttributes()
    for (const name of ['listAttr', 'btnWear', 'btnCast']) {
      this.setShown(name, isOpen)
    }
    this.updateRichText('richCond', [{ text: this.hint(isOpen), textColor: WORDS }])
  }

  /**
   * Three cases: with no open hole it names the star that opens the first one; with open but empty
   * holes it explains what will appear here; once a spirit sits inside, the empty text clears the
   * label that lies over the list.
   */
  private hint(isOpen: boolean): string {
    const { treasure, spiritTwin } = this
    if (!isOpen) {
      const [first] = treasure.getSpirits()
      return this.localized(spiritTwin.words.allShut, starOfHole(treasure, first?.hole ?? 1))
    }
    return treasure.getSpirits(false, false).length > 0 ? '' : this.localized('equip.wuqilingshuxing')
  }

  private drawAttributes(): void {
    const { treasure } = this
    // One sum is described twice, so that base values and special ones land in separate lists.
    const plain = treasure.getSpiritsAttributes().toDescriptions(DescType.BasicValue)
    const special = treasure.getSpiritsAttributes().toDescriptions(DescType.Special)
    this.updateXList('listBaseAttr', plain)
    this.updateXList('listAttr', special)
  }

  /** The best free spirit of each hole, wherever its level is higher. */
  private onWear(): void {
    const { treasure, spiritTwin } = this
    // Returning an empty array drops a hole from the result, so the list holds improvements only
    // and may end up empty.
    const list = treasure.getSpirits().flatMap(({ hole, level }) => {
      // Only the first entry is looked at, which relies on the bag model putting the best spirit
      // first.
      const [best] = models.BagModel.getSpiritsInBagBySlot(hole)
      // The level must be strictly higher: a 5 in the bag replaces a 3 in the hole, while another
      // 3 is left alone and causes no pointless swap.
      const isBetter = best && best.level > level && models.BagModel.checkSpiritOpen(treasure, hole)
      return isBetter ? { key: hole, value: best.spirit_id } : []
    })
    if (list.length > 0) {
      spiritTwin.putInAll(treasure.uid, list)
    } else {
      zq.module.toast(Tip.noBetterSpirit)
    }
  }

  private onCast(): void {
    const { treasure, spiritTwin } = this
    if (treasure.getSpirits(false, false).length > 0) {
      spiritTwin.takeOutAll(treasure.uid)
    } else {
      zq.module.toast(Tip.noSpiritInside)
    }
  }
}

interface Hole {
  readonly spirit: SpiritVO
  readonly treasure: TreasureVO
}

/** A hole with its spirit, or with the condition that opens it. */
export class SpiritHoleItem extends XListItem<Hole> {
  override initEvents(): void {
    this.setOnClickButton('btnHole', this.onTap)
  }

  private get isOpen(): boolean {
    const { treasure, spirit } = this.data
    return models.BagModel.checkSpiritOpen(treasure, spirit.hole)
  }

  override dataChanged(): void {
    const { spirit } = this.data
    const { isOpen } = this
    // An empty hole still has a spirit object that carries the hole number; getValid tells whether
    // a real spirit is behind it.
    const isFilled = spirit.getValid() !== null
    drawPiece(this, spirit, 'BaseItem', 'imgAdd', { head: null })
    // A filled open hole shows neither picture, an empty open one the plus, and a shut one the
    // lock.
    this.setShown('imgAdd', isOpen && !isFilled)
    this.setShown('imgLock', !isOpen)
    this.updateLabel('labName', {
      text: this.words(isOpen),
      colour: isFilled ? CfgUtils.getQualityColor(spirit.quality) : NO_SPIRIT,
    })
    this.showGrowth(isOpen && models.BagModel.checkSpiritRed(spirit, WEAR), undefined, 'btnHole')
  }

  private words(isOpen: boolean): string {
    const { spirit, treasure } = this.data
    return isOpen ? spirit.name || this.localized('cards.kzp') : opensAtStar(starOfHole(treasure, spirit.hole))
  }

  private onTap(): void {
    const { spirit, treasure } = this.data
    // A spirit that is inside comes first, then the open hole, and the star condition remains for
    // a shut one.
    if (spirit.getValid()) {
      // The option is carried by a copy, so the spirit in the hole doesn't keep it; the tips read
      // btnVisible to decide whether their buttons appear.
      zq.display.openTips(spirit.clone().carry({ btnVisible: true }))
    } else if (this.isOpen) {
      zq.module.open(UIID[spiritTwinOf(treasure).fitWin], { vo: treasure, other: { type: spirit.hole } })
    } else {
      zq.module.toast(Tip.holeOpensAtStar, false, [starOfHole(treasure, spirit.hole)])
    }
  }
}

/** The attributes of all spirits together. */
export class SpiritAttrItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    const { key, name, showValue } = this.data
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(key))
    this.updateLabel('labAttr', `${name}+${showValue}`)
  }
}

// These names are what the prefab refers to, for instance in the `is` of a hole or of an attribute
// row.
register('EquipArtifactSpiritView', EquipArtifactSpiritView)
register('SpiritHoleItem', SpiritHoleItem)
register('SpiritAttrItem', SpiritAttrItem)
