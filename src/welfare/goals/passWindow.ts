/*
 * Runs the window of an event's pass: its levels, and one button that either sells the pass or
 * claims what is ready. A subclass supplies the pass type, and `passOf` leads from it to the model
 * and the claim. Each level row carries the type along, so that its cell can find the same model
 * without the window. `endsWith` closes the window when the event is over.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { endsWith } from './ending'
import type { OrderLevel, PassModel } from './PassModel'
import { openPassOffer, passOf } from './passKinds'
import type { OrderReward } from './SevenGoalOrderItem'
import './SevenGoalOrderItem'
import './SevenGoalOrderPanel'

/** number of levels that are visible above the wanted level */
const ABOVE = 2

/** Lists the levels of an event's pass with their free and paid awards. */
export abstract class PassWin extends BaseWinComp<undefined> {
  /**
   * The type has to be registered in `passKinds` before the window opens: `passOf` finds nothing
   * for others, and reading the model would throw.
   */
  protected abstract readonly passType: number
  /** index of the level to which the list scrolls */
  private wanted = -1

  private get model(): PassModel {
    return passOf(this.passType).model()
  }

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
    this.setOnClickButton('imgAward', this.onAward)
  }

  override initView(): void {
    const { showcase } = this.model
    this.updateImg('imgAward', CfgUtils.getIconByCode(showcase))
    this.updateLabel('labAwardName', CfgUtils.getCfgByCode(showcase)?.name ?? '')
    endsWith(this.model.goals, this, 'lbTime')
    this.keepDrawn(this.drawLevels)
    this.keepDrawn(this.drawButton)
  }

  private drawLevels(): void {
    const { dataList, idx = 0 } = this.model.getAllAward()
    const list = this.updateXList(
      'listView',
      dataList.map((level): PassLevel => ({ ...level, type: this.passType })),
    )
    // The list moves only when the wanted level changes, so a redraw does not pull the player away
    // from where they scrolled. An index of 5 scrolls to 3, and an index of 1 stays at 0.
    if (idx !== this.wanted) {
      this.wanted = idx
      list?.scrollTo(Math.max(0, idx - ABOVE))
    }
  }

  private drawButton(): void {
    const { model } = this
    const { canGet } = model.getAllAward()
    const isBought = Boolean(model.getBuyOrderState())
    const { money = 0 } = model.getOrderChargeCfg() ?? {}
    // The red dot needs a bought pass. Before that the button shows the price, and a tap claims
    // nothing even if free awards are ready.
    this.get('btnBuy', XButton)
      ?.setBtnLabel(isBought ? this.localized('mail.get_all') : this.localized('welfare.yuan', [money]))
      .showRed(isBought && canGet)
  }

  private onBuy(): void {
    const { model } = this
    if (!model.getBuyOrderState()) {
      openPassOffer(this.passType)
    } else if (model.getAllAward().canGet) {
      passOf(this.passType).claim()
    } else {
      zq.module.toast(Tip.nothingDue)
    }
  }

  private onAward(): void {
    zq.display.openTips(GameUtils.createProps([[this.model.showcase, 1]])[0])
  }
}

interface PassLevel extends OrderLevel {
  readonly type: number
}

export class SevenGoalOrderLevel extends XListItem<PassLevel> {
  override dataChanged(): void {
    const { conf, score, next, type } = this.data
    const model = passOf(type).model()
    // Each award becomes a cell of its own with the level's state, and a missing list gives no
    // cells.
    const rewards = (list: typeof conf.free_award, state: Claim): OrderReward[] =>
      (list ?? []).map((pair) => ({ idx: this.listId ?? 0, id: conf.id, reward: [pair], state, type }))
    this.updateLabel('labLevel', String(conf.id))
    // Without a current level the fallback is 0, so every level with a positive id looks locked.
    this.setShown('imgUnlock', conf.id > (model.getOrderLevelCfg()?.id ?? 0))
    this.updateXList('freeAward', rewards(conf.free_award, model.getFreeState(conf, score)))
    this.updateXList('payAward', rewards(conf.pay_award, model.getPayState(conf, score)))
    this.setShown('expBar', next !== undefined)
    if (next) {
      // The share of the way to the next level: with 100 points for this one, 300 for the next and
      // a score of 150, it is 50 / 200 = 0.25. The limits keep passed levels full and later ones
      // empty.
      const progress = (score - conf.exp) / (next.exp - conf.exp)
      this.get('expBar', ProgressBar, { progress: Math.min(1, Math.max(0, progress)) })
    }
  }
}

register('SevenGoalOrderLevel', SevenGoalOrderLevel)
