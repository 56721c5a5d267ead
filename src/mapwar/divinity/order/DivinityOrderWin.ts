/*
 * Draws the pass on two tabs, levels and quests, and sends the requests to claim their awards.
 * `tab` is the only state of the window; the rest is read from the model at each drawing, where
 * both lists are filled and one of them is shown. A quest row claims by its own id, while the
 * levels share one request without an id.
 */
import { Ask } from '../../../../proto'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { AwardMark, markedAward } from '../../../items/marked'
import { BaseWinComp, TabBarCom, XButton, XListItem } from '../../../ui'
import { DivinityOrderModel } from './DivinityOrderModel'
import { DivinityOrderVar } from './DivinityOrderVar'
import type { OrderQuestRow } from './tables'

const { Keys, Red } = DivinityOrderVar
const LEVELS = 0
/**
 * Falls below 0 once the reset time has passed, and also while no reset time is known. It is
 * handed on as a function, so that the countdown and the purchase read the current time.
 */
const secondsLeft = (): number => (DivinityOrderModel.ins.get(Keys.Reset_time) ?? 0) - zq.timer.getServerTime()

/** Shows the levels of the war's pass with their awards, and the quests that bring merit. */
export class DivinityOrderWin extends BaseWinComp<undefined> {
  private tab = LEVELS

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    // Without a charge in the tables the button shows a price of 0.
    const { money = 0 } = DivinityOrderModel.ins.getRechargeCfg() ?? {}
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan2', [money]))
    const tabs = ['divinity.order_levels', 'divinity.order_quests'].map((key) => ({ text: this.localized(key) }))
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => {
        // The tab has to be set before the drawing, which decides by it what to show.
        this.tab = index
        this.keepDrawn(this.drawOrder)
      })
      .setRed([Red.levels, Red.quests])
      .setTabData(tabs)
    this.tellTimeLeft('labTime', secondsLeft, { words: 'explore.left_time' })
    this.keepDrawn(this.drawOrder)
  }

  private drawOrder(): void {
    const model = DivinityOrderModel.ins
    const isBought = model.getBuyOrderState()
    this.updateLabel('labCount', this.localized('divinity.order_merit', [model.getScore()]))
    this.setShown('btnBuy', !isBought)
    this.setShown('imgBought', isBought)
    this.setShown('nodeLevels', this.tab === LEVELS)
    this.setShown('listQuests', this.tab !== LEVELS)
    // Carries no level, so the row that was tapped makes no difference to the request.
    const claim = () => this.reqModuleAction(Ask.claimDivinityPass, {})
    this.updateXList(
      'listView',
      model.levelsFor(claim, ({ id }) => id),
    )
    // The copy protects the table's own array from `sort`. Quests of equal rank keep the order of
    // the table, because the sort is stable.
    this.updateXList(
      'listQuests',
      [...model.quests].sort((a, b) => orderOf(a) - orderOf(b)),
    )
  }

  private onBuy(): void {
    DivinityOrderModel.ins.buy(secondsLeft)
  }
}

/** Claimable quests come first, claimed ones last. */
const orderOf = (row: OrderQuestRow): number => {
  const model = DivinityOrderModel.ins
  // The claim is tested first, since a claimed quest is normally done as well and would otherwise
  // return to the top.
  return model.getTaskRewarded(row) ? 2 : model.getTaskDone(row) ? 0 : 1
}

export class DivinityQuestItem extends XListItem<OrderQuestRow> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => this.reqModuleAction(Ask.claimDivinityQuest, { id: this.data.id }))
  }

  override dataChanged(): void {
    const model = DivinityOrderModel.ins
    // Brief numbers are for display: a quest without steps shows 0/1 or 1/1. Whether it is done is
    // decided below by the full numbers, with the same result.
    const [has, needs] = model.getTaskProgress(this.data, true)
    const [isDone, isClaimed] = [model.getTaskDone(this.data), model.getTaskRewarded(this.data)]
    this.updateLabel('labDesc', this.data.dec)
    // A target of 0 would divide by zero, so the bar then divides by 1.
    this.get('pbBar', ProgressBar, { progress: has / (needs || 1) })
    this.updateLabel('labValue', `${has}/${needs}`)
    this.updateXList(
      'listAward',
      markedAward(this.data.award, AwardMark.plain, () => undefined),
    )
    // Button and mark exclude each other. Before the quest is done the button is visible but grey,
    // and its red dot appears together with the colour.
    this.setShown('btnGet', !isClaimed)
    this.get('btnGet', XButton)?.setGrayScale(!isDone).showRed(isDone)
    this.setShown('imgGot', isClaimed)
  }
}

register('DivinityQuestItem', DivinityQuestItem)
