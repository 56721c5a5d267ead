/*
 * Runs two kinds of draw from one window and exchanges points for a reward. A press on a draw
 * button asks at once if the common draw is free, opens TreasureGetWin if an item is there, or
 * else leads to the shop. The number chosen there returns as a TreasureDrawData event, and every
 * draw of this window ends in find, which notes type, item and count before the request.
 * TreasureView listens to the same event, so its counter of open views decides which of the two
 * acts.
 */
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BagModel } from '../../../items/BagModel'
import { ResAwardType } from '../../../items/gain/award'
import { lastDraw } from '../../../items/gain/lastDraw'
import { BaseWinComp, XButton } from '../../../ui'
import { huntConfig, tokenOf } from '../kinds'
import { TreasureModel } from '../TreasureModel'
import { buyThing } from './OlderTreasureView'
import { TreasureView } from './TreasureView'

const [DRAW, EXCHANGE] = [Ask.huntTreasure, Ask.claimTreasure]
const [COMMON, DEAR] = [1, 2] as const
const PAGES = ['XunBaoPage', 'Xunbao2Win'] as const

/** The oldest window for artifacts, with a common and an expensive draw, and points for both. */
export class TreasureWin extends BaseWinComp<undefined> {
  override _darkAlpha = 0
  private lastType: 1 | 2 = COMMON

  override initEvents(): void {
    this.setOnClickButton('btnRecruit0', () => this.onDraw(COMMON))
    this.setOnClickButton('btnRecruit1', () => this.onDraw(DEAR))
    this.setOnClickButton('btnBuy0', () => buyThing(this.itemOf(COMMON)))
    this.setOnClickButton('btnBuy1', () => buyThing(this.itemOf(DEAR)))
    this.setOnClickButton('btnScore', this.onExchange)
    this.setOnClickButton('btnOut', this.close)
    // The free draw becomes ready through the passing of time alone, so its label and countdown
    // are drawn every second.
    this.addEvent('GlobalPerSecond', () => this.drawFree())
    this.addEvent('TreasureDrawData', (_, { type, cont }) => this.drawPicked(type, cont))
    // The event names the type of award, and repeats for other awards are ignored.
    this.addEvent('ChouAgain', (_, { type }) => type === ResAwardType.Treasure && this.drawAgain())
  }

  override initView(): void {
    this.updateImg('imgMoney0', CfgUtils.getIconByCode(this.itemOf(COMMON)))
    this.updateImg('imgMoney1', CfgUtils.getIconByCode(this.itemOf(DEAR)))
    this.keepDrawn(this.drawHeld)
    this.keepDrawn(this.drawFree)
  }

  private itemOf(type: 1 | 2): number {
    const { com_cost, high_cost } = huntConfig()
    return type === COMMON ? com_cost[0] : tokenOf(high_cost)
  }

  private drawHeld(): void {
    const { guaranteed, integral } = huntConfig()
    // Counts down from the guarantee: with guaranteed at 50 and 12 draws since the last one, the
    // label says 38.
    const left = guaranteed - TreasureModel.ins.value('mini_num')
    this.updateLabel('labBigscore', this.localized('hunt.sureAfter', [left]))
    this.updateLabel('labMoney0', String(BagModel.ins.getItemCount(this.itemOf(COMMON))))
    this.updateLabel('labMoney1', String(BagModel.ins.getItemCount(this.itemOf(DEAR))))
    this.get('btnScore', XButton)?.setBtnLabel(
      this.localized('hunt.points', [TreasureModel.ins.value('cost_num'), integral]),
    )
  }

  private drawFree(): void {
    const left = TreasureModel.ins.getFreeTime()
    // The label of the button and the countdown use the same value of left, so they can't disagree
    // at the moment when it reaches 0.
    this.get('btnRecruit0', XButton)?.setBtnLabel(this.localized(left > 0 ? 'hunt.plainDraw' : 'hunt.freeDraw'))
    const words =
      left > 0 ? this.localized('act.time_free', [DateUtils.getFormatBySecond1(left)]) : this.localized('copy.mflq')
    this.updateLabel('freeTime', words)
  }

  private onDraw(idx: 1 | 2): void {
    // Only the common draw can be free. It goes straight to find with a count of 1, since there is
    // no number to choose.
    if (idx === COMMON && TreasureModel.ins.getFreeTime() === 0) {
      this.find(COMMON, 1)
    } else if (GameUtils.isEnoughItem(this.itemOf(idx), 1)) {
      // One item is enough to open the window; the chosen number is checked there against the bag.
      zq.module.open(UIID.TreasureGetWin, { idx })
    } else {
      buyThing(this.itemOf(idx))
    }
  }

  /** Draws the chosen number, unless an open view with a vessel does so. */
  private drawPicked(type: 1 | 2, count: number): void {
    // With a TreasureView open, both would receive the event and the draw would be asked for
    // twice.
    if (TreasureView.alive === 0) {
      this.find(type, count)
    }
  }

  /** Draws again, unless an open page with a vessel does so. */
  private drawAgain(): void {
    if (!PAGES.some((page) => zq.module.has(UIID[page])) && TreasureView.alive === 0) {
      // Takes the type from this window, but the count from lastDraw, so a payable of 0 ends in
      // find without a request.
      this.find(this.lastType, lastDraw().payable)
    }
  }

  private find(type: 1 | 2, cnt: number): void {
    if (cnt > 0) {
      this.oneAtATime(() => {
        // Set inside the callback, next to the request, so that lastType and lastDraw describe the
        // same draw when it is repeated.
        this.lastType = type
        lastDraw().keep(this.itemOf(type), cnt)
        this.reqModuleAction(DRAW, { type, cnt })
      })
    }
  }

  private onExchange(): void {
    // Exactly enough points pass: with integral at 100, 99 points bring the message and 100 the
    // request.
    if (TreasureModel.ins.value('cost_num') < huntConfig().integral) {
      zq.module.toast('hunt.fewPoints', true)
    } else {
      this.reqModuleAction(EXCHANGE, { msg: 1 })
    }
  }
}
