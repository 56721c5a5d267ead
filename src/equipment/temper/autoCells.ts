import { getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkeletonComponet, XListItem } from '../../ui'
import { TemperSlot } from './TemperSlot'
import { pointAt } from './tempering'

const LIGHT = 50000015

/** Shows a line in the window of the automatic run. */
export class CuiLianAutoMadeAttrItem extends TemperSlot {
  protected readonly rateLabel = 'lbRate'
  protected readonly brackets = ['(', '%)'] as const

  protected drawClosed(isNext: boolean, missing: number): void {
    this.setShown('imgLock', this.data.place > 0)
    this.updateLabel('lbLock', isNext ? this.localized('equip.unlockCnt', missing) : '')
  }

  protected override onLock(): void {
    this.light(false)
    super.onLock()
  }

  /** Shows a light at the lock of a line that the player wants. */
  light(isLit: boolean): void {
    const place = this.get('img_lb')
    if (isLit) {
      zq.display.addSkeleton(LIGHT, place, { isAutoPlay: true, loop: true })
    } else {
      place?.getComponent(SkeletonComponet)?.dispose()
    }
    pointAt(this, 'nodeGuide', isLit)
  }
}

export interface Candidate {
  readonly id: number
  readonly quality: number
  readonly isLocked: boolean
  readonly isWanted: boolean
}

/** Shows an attribute that the automatic run can look for. */
export class CuiLianAutoCheckItem extends XListItem<Candidate> {
  override initEvents(): void {
    this.makeButton('nodeBan', () => zq.module.toast(Tip.attributeIsLocked))
  }

  override dataChanged(): void {
    const { id, quality, isLocked, isWanted } = this.data
    this.updateLabel('lbAttrVal', { text: getAttr(id).name, colour: CfgUtils.getQualityColor(quality) })
    this.updateImg('checkBox', isWanted ? 'skin#checkOn' : 'skin#checkOff', false)
    this.setShown('nodeBan', isLocked)
  }
}

/** Shows the name of a target quality in its colour. */
export class CuiLianQualityItem extends XListItem<string> {
  override dataChanged(): void {
    this.updateLabel('labText', { text: this.data, colour: CfgUtils.getQualityColor(this.listId ?? 0) })
  }
}

register('CuiLianAutoMadeAttrItem', CuiLianAutoMadeAttrItem)
register('CuiLianAutoCheckItem', CuiLianAutoCheckItem)
register('CuiLianQualityItem', CuiLianQualityItem)
