import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { CountStepper } from '../../../items/use/CountStepper'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../../ui'
import { COUNT_CONTROLS } from '../controls'
import { BoatAction } from './actions'
import type { Yunying57Model } from './Yunying57Model'

const BUY = Ask.buyForThings

export interface BoatData {
  readonly actId: number
}

/** Lets the player choose the number of items for the boat. All of them are selected first. */
export class Yunying57SelectedCostWin extends BaseWinComp<BoatData> {
  private stepper!: CountStepper

  private get prop(): number {
    return models.YunModel.getModel<Yunying57Model>(this._vdata.actId).config.prop
  }

  private get held(): number {
    return Math.max(0, models.BagModel.getPropsCount(this.prop))
  }

  override initEvents(): void {
    this.stepper = new CountStepper(this, { controls: COUNT_CONTROLS.steps, most: () => this.held })
    this.setOnClickButton('BuyButton', this.spend)
    this.onResActionSuc(BUY, () => this.close())
  }

  override initView(): void {
    const thing = GameUtils.createOneProp([this.prop, 1])
    thing?.carry({ isShowNum: false })
    this.get('BaseItem', BaseItem, { data: thing })
    this.updateLabel('labName', CfgUtils.getCfgByCode(this.prop)?.name ?? '')
    this.get('BuyButton', ComBuyButton)?.setActionText(this.localized('common.sure'))
    this.stepper.start(this.held)
  }

  private spend(): void {
    const { count } = this.stepper
    if (count > 0) {
      zq.proxy.yunProxy.reqAction({ id: this._vdata.actId, action: BoatAction.spend, key: count })
    }
    this.close()
  }
}
