/*
 * Asks how many items the player spends on the boat and sends that number as the `key` of a spend
 * action. The limit is the model's `spendable`, the smaller of the number in the bag and the
 * number up to the last award, so a choice can't go past the end of the way. The stepper is made
 * in `initEvents` and started in `initView`, so it has to exist by then.
 */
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

/** Lets the player choose the number of items for the boat. All that move it are selected first. */
export class Yunying57SelectedCostWin extends BaseWinComp<BoatData> {
  private stepper!: CountStepper

  private get model(): Yunying57Model {
    return models.YunModel.getModel<Yunying57Model>(this._vdata.actId)
  }

  override initEvents(): void {
    this.stepper = new CountStepper(this, { controls: COUNT_CONTROLS.steps, most: () => this.model.spendable })
    this.setOnClickButton('BuyButton', this.spend)
    this.onResActionSuc(BUY, () => this.close())
  }

  override initView(): void {
    const { config, spendable } = this.model
    const thing = GameUtils.createOneProp([config.prop, 1])
    // The 1 just builds the icon, so its number is hidden; the stepper shows the real one.
    thing?.carry({ isShowNum: false })
    this.get('BaseItem', BaseItem, { data: thing })
    this.updateLabel('labName', CfgUtils.getCfgByCode(config.prop)?.name ?? '')
    this.get('BuyButton', ComBuyButton)?.setActionText(this.localized('common.sure'))
    this.stepper.start(spendable)
  }

  private spend(): void {
    const { count } = this.stepper
    // With a count of 0 the window closes without a request.
    if (count > 0) {
      zq.proxy.yunProxy.reqAction({ id: this._vdata.actId, action: BoatAction.spend, key: count })
    }
    this.close()
  }
}
