/*
 * Draws a treasure's spirits with the attributes they give together, split into basic and special
 * lines. Data and showing may come in either order: both lead to initShow, which hides the whole
 * block when there are no spirits.
 */
import { DescType } from '../../app/attributes/AttrEnum'
import type { AttrLine } from '../../app/attributes/attrLine'
import { type Node, register } from '../../engine'
import { attributeWords } from '../../equipment/tips/gearTips'
import { BaseItem, BaseViewComp } from '../../ui'
import type { SpiritVO } from '../SpiritVO'
import type { TreasureVO } from '../TreasureVO'

type Entry<T> = { readonly node: Node; readonly data: T }

/** The spirits of a treasure, for its tips. */
export class EquipArtifaceSpiritAttr extends BaseViewComp<TreasureVO> {
  /**
   * New data is drawn at once only while the view is shown; otherwise it waits for the next
   * showing.
   */
  override setViewData(treasure: TreasureVO): this {
    super.setViewData(treasure)
    if (this.isShow) {
      this.initShow()
    }
    return this
  }

  override initShow(): void {
    const { _vdata: treasure } = this
    const spirits = treasure?.getSpirits(false, false) ?? []
    this.setShown('spiritsNode', spirits.length > 0)
    // This also covers a missing treasure, which drawLines below would read without a check.
    if (spirits.length === 0) {
      return
    }
    this.updateSimpleList('listSpirits', spirits, ({ node, data }: Entry<SpiritVO>) => {
      // The clone keeps the settings for this picture off the treasure's own spirit.
      this.get(node.getChild('BaseItem'), BaseItem, { data: data.clone().carry({ canClick: false, lvVisible: false }) })
      this.updateLabel(node.getChild('labelLv'), `j${data.cfg?.cid ?? ''}`)
    })
    this.drawLines('normalAttrNode', DescType.BasicValue)
    this.drawLines('specialAttrNode', DescType.Special)
  }

  private drawLines(place: string, kind: number): void {
    const lines = this._vdata.getSpiritsAttributes().toDescriptions(kind)
    // A kind without lines hides its whole place.
    this.setShown(place, lines.length > 0)
    this.updateSimpleList(place, lines, ({ node, data }: Entry<AttrLine>) => {
      this.updateLabel(node, attributeWords(data))
    })
  }
}

register('EquipArtifaceSpiritAttr', EquipArtifaceSpiritAttr)
