/*
 * Lists the suits that a partner's equipment forms, below the sum of their attributes. The window
 * takes the suits from suitsOf and passes them to the list, where an item draws each suit with its
 * two steps. Steps in force take the colour of the suit, the others a pale grey.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseWinComp, XListItem } from '../../ui'
import { QUALITY_COUNT } from '../../ui/theme'
import { attributesOf, suitsOf, type WornSuit } from './suits'

const NOTHING = 'equip.noneYet'
const NOT_REACHED = '#bbbbb8'
const LABELS = 2

/** Shows all suits of a partner's equipment. */
export class EquipSuitTipsWin extends BaseWinComp<CardVO> {
  override _darkAlpha = 0

  override initView(): void {
    const card = this._vdata
    const suits = suitsOf(card)
    const total = card.getSuitsAttributes().toDescriptions()
    const words = total.map(({ name, showValue }) => ` ${name}+${showValue}`).join(' ')
    // Without suit attributes the joined text is empty, and the note that there are none takes its
    // place.
    this.updateLabel('labTotal', words || this.localized(NOTHING))
    // With no upper limit the list grows with its rows and doesn't scroll.
    this.updateXList('listSuit', suits).setScrollMaxSize(Number.POSITIVE_INFINITY, false)
    this.setShown('listSuit', suits.length > 0)
  }
}

export class EquipSuitTipsItem extends XListItem<WornSuit> {
  override dataChanged(): void {
    const { id, count, rows, active } = this.data
    // Suit ids lie one below the qualities, so id 0 has the colour of quality 1.
    const colour = CfgUtils.getQualityColor(id + 1, QualityType.Drak)
    // there are more break levels than pictures of qualities
    this.updateImg('imgBg', `common1#itembox_zz${Math.min(id + 1, QUALITY_COUNT)}`, false)
    this.updateLabel('labName', { text: `${rows[0]?.name ?? ''}（${count}/4）`, colour })
    // Runs over the labels and not the rows, so a suit with fewer steps empties the rest.
    for (let place = 0; place < LABELS; place++) {
      const row = rows[place]
      // A label has room for one gain, which is the last attribute of the step.
      const gain = attributesOf(row?.suit_attribute).at(-1)
      this.updateLabel(`labAttr${place + 1}`, {
        text: gain ? `${gain.name}：${gain.showValue}` : '',
        colour: row && active.includes(row) ? colour : NOT_REACHED,
      })
    }
  }
}

register('EquipSuitTipsItem', EquipSuitTipsItem)
