/*
 * Fills three views of a partner from its CardVO: the moving figure with its class, the still
 * portrait, and the attribute lines split into basic and special. The two windows draw once when
 * they open, while the model panel can be given another partner later.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { register, TouchEventName } from '../../engine'
import { BaseViewComp, BaseWinComp } from '../../ui'
import '../attributes/attributeCells'
import type { CardVO } from '../CardVO'

const BELOW = -60

/** A partner's figure and its class. */
export class PartnerModelPanel extends BaseViewComp<CardVO> {
  override initShow(): void {
    this.drawUnit()
  }

  /**
   * A partner given before the panel is shown is only stored, and initShow draws it later; on a
   * panel already shown it is drawn at once.
   */
  setData(unit: CardVO): void {
    this.setViewData(unit)
    if (this.isShow) {
      this.drawUnit()
    }
  }

  private drawUnit(): void {
    const { _vdata: unit } = this
    if (unit) {
      // A partner without a config row, or without this value, uses 0 for both the picture and the
      // name of the class.
      const { orienta = 0 } = unit.cfg ?? {}
      this.setShown('nodeModel', true)
      zq.display.addSkeleton(unit.code, this.get('nodeModel'), { scale: 1, y: BELOW, loop: true, isAutoPlay: true })
      this.updateImg('imgJob', `common1#zhiye_${orienta}`)
      this.updateLabel('labJob', CfgUtils.getJobName(orienta))
    }
  }
}

/** A partner's portrait and nothing else; a tap shows or hides the way back. */
export class PartnerLiHuiPage extends BaseWinComp<CardVO> {
  override initEvents(): void {
    this.node.on(TouchEventName.End, this.onTapPage, this)
  }

  override initView(): void {
    this.updateImg('imgFull', `picture@fullbodyicon/${this._vdata.skeletonId}`, false)
  }

  private onTapPage(): void {
    // A page without this button ignores the tap.
    const button = this.get('btnClose')
    if (button) {
      button.active = !button.active
    }
  }
}

/** The attributes of a partner's immortal stones. */
export class PartnerMingGeWin extends BaseWinComp<CardVO> {
  override initView(): void {
    this.updateLabel('labTitle', this.localized('cards.plaidGains'))
    // Sorted before the split, so both groups keep the same order.
    const lines = this._vdata.getPlaidsAttribtues().toDescriptions(AttrEnum.DescType.Filt).sort(CfgUtils.sortAttrs)
    for (const [list, isBasic] of [
      ['Basic', true],
      ['Special', false],
    ] as const) {
      // A line goes to exactly one of the lists, and a list left empty shows its label instead.
      const shown = lines.filter(({ key }) => AttrEnum.checkIsBasic(key) === isBasic)
      this.updateXList(`list${list}`, shown)
      this.setShown(`labNone${list}`, shown.length === 0)
    }
  }
}

// The prefab names the class by this string in its `is`, so the two must match.
register('PartnerModelPanel', PartnerModelPanel)
