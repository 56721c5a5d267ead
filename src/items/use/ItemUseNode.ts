import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameEvent } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp, XButton } from '../../ui'
import type { ItemVO } from '../ItemVO'
import { CountStepper } from './CountStepper'
import { idleYield, usesOf } from './dropRecords'
import { refusalOf } from './ItemUseWin'

export const NODE_CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const

/** Uses hourglasses, which give the income of the idle battle. Part of the item's tips. */
export class ItemUseNode extends BaseViewComp<ItemVO> {
  private stepper!: CountStepper

  setData(item: ItemVO): void {
    this.setViewData(item)
    if (this.isShow) {
      this.setView()
    }
  }

  override initEvents(): void {
    this.stepper = new CountStepper(this, {
      controls: NODE_CONTROLS,
      most: () => usesOf(this._vdata),
      showsMost: true,
      changed: () => this.setGain(),
    })
    this.setOnClickButton('btnUse', this.onClickUse)
  }

  override initShow(): void {
    this.registerGuide('ItemUseNode.btnUse', 'btnUse')
    this.setView()
  }

  private setView(): void {
    this.stepper.start()
    this.updateLabel('itemTitle', this.localized('common.shiyongshuliang'))
    this.get('btnUse', XButton)?.setBtnLabel(this.localized('tips.shiyong'))
  }

  private setGain(): void {
    const gain = idleYield(this._vdata, this.stepper.count)
    if (gain) {
      const amount = MathUtls.toOneSimple(Math.trunc(gain.amount))
      this.updateRichText('labelDesc', [{ text: this.localized('bag.huode') }, { text: amount, textColor: '8aff92' }])
      this.updateImg('imgIcon', CfgUtils.getIconByCode(gain.code))
    }
  }

  private onClickUse(): void {
    const { _vdata: item } = this
    const { count } = this.stepper
    if ((idleYield(item)?.amount ?? 0) <= 0) {
      zq.module.toast(Tip.nothingGathered)
      return
    }
    const refusal = refusalOf(item, count)
    if (refusal) {
      zq.module.toast(refusal, true)
      return
    }
    zq.proxy.bag.reqUse({ code: item.code, count: String(count) })
    this.dispatchEvent(GameEvent.CloseItemDropWin)
  }
}

register('ItemUseNode', ItemUseNode)
