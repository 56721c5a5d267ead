import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { goalTable } from './SevenGoalModel'
import { OrderEvent, type OrderReward } from './SevenGoalOrderItem'
import { type OrderLevel, SevenGoalOrderModel } from './SevenGoalOrderModel'
import './SevenGoalOrderPanel'
import { endsWithGoals } from './SevenGoalPage'
import { openOrderOffer } from './SevenGoalTargetView'

const NOTHING_DUE = 900203
/** levels that stand above the one that wants attention */
const ABOVE = 2

/** Levels of goal points: a free award each, and one for who bought the pass. */
export class SevenGoalOrderWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('SevenGoalOrderChange', () => this.redraw())
    this.addEvent('GlobalPerSecond', () => endsWithGoals(this, 'lbTime'))
    this.setOnClickButton('btnBuy', this.onBuy)
    this.setOnClickButton('imgAward', this.onAward)
  }

  override initView(): void {
    const { role_skin = 0 } = goalTable('Config')
    this.updateImg('imgAward', CfgUtils.getIconByCode(role_skin))
    this.updateLabel('labAwardName', CfgUtils.getCfgByCode(role_skin)?.name ?? '')
    endsWithGoals(this, 'lbTime')
    this.redraw()
  }

  private redraw(): void {
    const model = SevenGoalOrderModel.ins
    const { dataList, canGet, idx = 0 } = model.getAllAward()
    const list = this.updateXList('listView', dataList)
    this.scheduleOnce(() => list?.scrollTo(Math.max(0, idx - ABOVE)))
    const isBought = Boolean(model.getBuyOrderState())
    const { money = 0 } = model.getOrderChargeCfg() ?? {}
    this.get('btnBuy', XButton)
      ?.setBtnLabel(isBought ? this.localized('mail.get_all') : this.localized('welfare.yuan', [money]))
      .showRed(isBought && canGet)
  }

  private onBuy(): void {
    const model = SevenGoalOrderModel.ins
    if (!model.getBuyOrderState()) {
      openOrderOffer()
    } else if (model.getAllAward().canGet) {
      zq.proxy.activity.reqSevenGoalOrderAward()
    } else {
      zq.module.toast(NOTHING_DUE)
    }
  }

  private onAward(): void {
    zq.display.openTips(GameUtils.createProps([[goalTable('Config').role_skin ?? 0, 1]])[0])
  }
}

export class SevenGoalOrderLevel extends XListItem<OrderLevel> {
  override dataChanged(): void {
    const { conf, score, next } = this.data
    const model = SevenGoalOrderModel.ins
    const rewards = (list: typeof conf.free_award, state: number): OrderReward[] =>
      (list ?? []).map((pair) => ({
        ...{ idx: this.listId ?? 0, id: conf.id, reward: [pair], state, type: OrderEvent.seven },
      }))
    this.updateLabel('labLevel', String(conf.id))
    this.get('imgUnlock', conf.id > (model.getOrderLevelCfg()?.id ?? 0))
    this.updateXList('freeAward', rewards(conf.free_award, model.getFreeState(conf, score)))
    this.updateXList('payAward', rewards(conf.pay_award, model.getPayState(conf, score)))
    this.get('expBar', next !== undefined)
    if (next) {
      const progress = (score - conf.exp) / (next.exp - conf.exp)
      this.get('expBar', ProgressBar, { progress: Math.min(1, Math.max(0, progress)) })
    }
  }
}

register('SevenGoalOrderLevel', SevenGoalOrderLevel)
