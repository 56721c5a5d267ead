/*
 * Registers two ways to use BaseItem. One extends it and, whenever its data changes, adds the
 * item's name in the colour of its quality and a job picture. The other is a list row that hands
 * its chosen item to an inner BaseItem and handles the taps on it.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { SystemType } from '../../../app/items/GameEnum'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { XListItem } from '../../lists/XListItem'
import '../events'
import { BaseItem, type ItemData, type ItemVo, qualityOf } from './BaseItem'

const SHORT_NAME = 8

/** An item cell with the item's name under it. */
export class BaseItemShowName extends BaseItem {
  static override readonly saved: readonly string[] = ['color_type', 'isSuo']
  protected override readonly fullHeight = 146
  /** palette of the name */
  color_type = 0
  /** whether long names are cut */
  isSuo = true

  override dataChanged(): void {
    super.dataChanged()
    const { vo } = this
    const name = vo?.name ?? ''
    const label = this.updateLabel('labelName', this.isSuo ? StringUtils.sub(name, SHORT_NAME, true) : name)
    if (label && vo) {
      label.colour = CfgUtils.getQualityColor(qualityOf(vo), this.color_type)
    }
    const job = vo?.cfg?.orienta
    if (job) {
      // A partner whose orienta is 2 gets common1#zhiye_2i.
      this.updateImg('imgJob', vo.tag === SystemType.DevelopmentPartner ? `common1#zhiye_${job}i` : '')
    }
  }
}

interface ChoiceData {
  vo?: ItemVo | null
  canClick?: boolean
  items?: unknown
  index?: number
  idx?: number
}

/** A slot of event pages: the item that was chosen, or a sign that one can be. */
export class CLTHBaseItem extends XListItem<ChoiceData> {
  override dataChanged(): void {
    const { vo } = this.data
    const cell = this.get('BaseItem', BaseItem)
    this.setShown('btn_add1', !vo)
    if (cell) {
      cell.removeExtraHandler()
      // The cast lets a missing vo through; an empty slot is then also reset.
      cell.data = vo as ItemData
      if (!vo) {
        cell.reset()
      }
      cell.setClick(this.onTap, this)
    }
  }

  private onTap(): void {
    const { vo, canClick } = this.data
    // This comes before the tip, so a choosable slot reports the tap even when it is empty.
    // Listeners receive the whole row data, including items and index.
    if (canClick === true) {
      this.dispatchEvent('ChooseClick', this.data)
    } else if (vo?.cfg) {
      zq.display.openTips(vo, false, vo.options)
    }
  }
}

register('BaseItemShowName', BaseItemShowName)
register('CLTHBaseItem', CLTHBaseItem)
