/*
 * Runs a banner that slides in from the right edge, waits 2.5 seconds, slides out and removes
 * itself from its parent. Its data is either a finished text or an item, for which a coloured
 * sentence is built. setData may be called before the banner is shown, when it only stores the
 * data, or while it is visible, when the text changes and the wait starts again. Both slides stop
 * running tweens first, so that two never move the node at once.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import { replaceText } from '../../app/items/texts'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { BaseViewComp, coloured } from '../../ui'
import { HatchModel } from './HatchModel'

const SLIDE = 0.2
const SHOWN = 2.5
const BELOW_TOP = 220
const COLOUR = '81d7ff'

/** Announces a rare award with a banner, which slides in from the right. */
export class HatchTrumpet extends BaseViewComp<ItemObject | string> {
  override initEvents(): void {
    this.setOnClickButton('btnGoods', () => {
      // Only during automatic hatching does a click lead to the bag; otherwise it just dismisses
      // the banner.
      if (HatchModel.ins.isAuto) {
        zq.module.open(UIID.ExplorePage)
        zq.gms.dispatchEvent('HatchAutoOpenBag')
      }
      this.slideOut()
    })
  }

  /** position outside the screen, counted from its middle */
  private get outside(): number {
    return (zq.display.getSafeSize().width + this.node.width) / 2
  }

  /**
   * Resting place with the banner's right edge on that of the safe area. For a width of 750 and a
   * banner of 350, this is 200 and the outside position is 550.
   */
  private get inside(): number {
    return (zq.display.getSafeSize().width - this.node.width) / 2
  }

  override initShow(): void {
    this.node.setPosition(this.outside, zq.display.getSafeSize().height / 2 - BELOW_TOP)
    if (this._vdata) {
      this.slideIn()
    }
  }

  setData(data: ItemObject | string): void {
    this._vdata = data
    if (this.isShow) {
      this.slideIn()
    }
  }

  private get words(): string {
    const { _vdata: data } = this
    if (typeof data === 'string') {
      return data
    }
    const quality = data.cfg?.quality ?? 0
    const { qualification = 0 } = data.cfg ?? {}
    const colour = CfgUtils.getQualityColor(quality, QualityType.Drak)
    const { broadcast_des = '' } = zq.cfg.get('Hatch').get('Config')
    const words = replaceText(broadcast_des, [coloured(qualification, colour), coloured(data.name, colour)])
    return `<color=#${COLOUR}>${words}</color>`
  }

  private slideIn(): void {
    const { node } = this
    this.updateRichText('labInfo', this.words)
    node.active = true
    // Also cancels a slide out in progress, whose last step would remove the node.
    stopTweens(node)
    tween(node)
      .to((Math.abs(node.x - this.inside) / node.width) * SLIDE, { x: this.inside })
      .delay(SHOWN)
      .call(() => this.slideOut())
      .start()
  }

  private slideOut(): void {
    const { node } = this
    stopTweens(node)
    tween(node)
      .to(SLIDE, { x: this.outside })
      .call(() => node.removeFromParent())
      .start()
  }
}

register('HatchTrumpet', HatchTrumpet)
