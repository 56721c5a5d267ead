/*
 * Shows the best award on top and below it the tiers with their progress. Each tier is turned into
 * a `Target`, the shared form that the list's items take, so this view has no item class of its
 * own. A press comes back to `onClickGet` with the tier's id.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { recharged, rechargeText } from '../../../net/host/prices'
import { BaseItem } from '../../../ui'
import { dueFirst, type Target } from '../../draws/targets/TargetItem'
import { YunBasePanel } from '../../YunBasePanel'
import type { TopUpRow, TotalTopUpModel } from './TotalTopUpModel'

/** Shows awards for the player's payments during the event. */
export class TotalTopUpView extends YunBasePanel<TotalTopUpModel> {
  override initShow(): void {
    this.keepDrawn(this.drawTargets)
    this.showTimeLeft('labelTime')
  }

  private drawTargets(): void {
    const { actModel: model } = this
    const thing = GameUtils.createOneProp(model.shown)
    this.get('BaseItem', BaseItem, { data: thing })
    this.updateLabel('labelItemName', {
      text: thing?.name ?? '',
      colour: CfgUtils.getQualityColorByCode(model.shown?.[0] ?? 0),
    })
    // States are worked out from the model at each draw, so a claimed or newly reached tier can
    // change its place.
    const rows = dueFirst(model.rows, ({ id }) => model.targetStateOf(id))
    this.updateXList(
      'listRecharge',
      rows.map((row) => this.targetOf(row)),
    )
  }

  private targetOf(row: TopUpRow): Target {
    const { actModel: model } = this
    return {
      words: `${rechargeText(row.name)}(${recharged(model.total)}/${recharged(row.total)})`,
      award: model.rewardOf(row),
      state: model.targetStateOf(row.id),
      // Keeps the row's id and not its position, since the order of the list can change.
      press: () => this.onClickGet(row.id),
    }
  }

  private onClickGet(tier: number): void {
    const { skip } = this.config
    // The state is checked at the press and not taken from the last draw. A tier that is not ready
    // leads to the module in `skip`, and without one the press does nothing.
    if (this.actModel.checkGainById(tier)) {
      zq.proxy.yunProxy.reqAction({ id: this.actId, key: tier })
    } else if (skip) {
      zq.module.openModule(skip)
    }
  }
}
