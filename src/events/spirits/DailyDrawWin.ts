import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency } from '../../app/items/GlobalConst'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton, playFirst } from '../../ui'
import { CurrencyPanel } from '../../ui/widgets/cost/CurrencyPanel'
import { WelfareEnum } from '../../welfare/WelfareVal'
import type { DailyDrawModel } from './DailyDrawModel'
import { initSkip, isSkipped } from './skipping'

export const TEN = 10
const [TIME, OUTLINE] = [['FEF6AE', '88FD90'], '333333'] as const

/** Differences between the two draws. */
export interface DailyDraw {
  readonly model: DailyDrawModel
  /** type of the awards */
  readonly award: number
  readonly words: { readonly once: string; readonly many: string }
  readonly skipKey: string
  /** beginning of the names that the tutorial has for the buttons */
  readonly guide: string
  ask(count: number): void
}

/** Base of windows for draws that are free once a day. The window of the award offers to draw again. */
export abstract class DailyDrawWin extends BaseWinComp<undefined> {
  protected abstract readonly kind: DailyDraw

  override initEvents(): void {
    this.addEvent('ChouAgain', (_, { type }) => this.drawAgain(type))
    this.setOnClickButton('btnOnce', () => this.press(1))
    this.setOnClickButton('btnTen', () => this.press(this.many))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.XianLingAwardWin))
  }

  override initView(): void {
    const { guide, model } = this.kind
    initSkip(this, this.kind.skipKey)
    this.setShown('blockNode', false)
    for (const [button, red] of [
      ['btnOnce', model.reds.free],
      ['btnTen', model.reds.ten],
    ] as const) {
      this.get(button, ComBuyButton)?.bindRed(red)
      this.registerGuide(`${guide}.${button}`, button)
    }
    this.initCurrencies()
    this.keepDrawn(this.drawButtons)
    this.tellTimeLeft('labFreeTime', () => model.getFreeTime(), {
      words: 'act.time_free',
      spell: DateUtils.getFormatBySecond1,
      over: '',
      colours: TIME,
      outline: OUTLINE,
    })
  }

  // ---------------------------------------------------------------- prices

  /** Hook: number of draws of the second button. */
  protected get many(): number {
    return TEN
  }

  /** Gives the number of items that the draws cost. A single draw can cost several, many draws cost one each. */
  private priceOf(count: number): number {
    return count === 1 ? this.kind.model.cost[1] : count
  }

  private drawButtons(): void {
    const { model, words } = this.kind
    const { token } = model
    const isFree = model.getFreeTime() <= 0
    this.get('btnOnce', ComBuyButton)
      ?.setCost(isFree ? [] : [model.cost])
      .setActionText(this.localized(isFree ? 'act.bcmf' : words.once, [1]))
    this.get('btnTen', ComBuyButton)
      ?.setCost([[token, this.many]])
      .setActionText(this.localized(words.many, [this.many]))
    this.get('itemCost1', CurrencyPanel)?.setView([Currency.Velmora])
    this.get('itemCost2', CurrencyPanel)?.setView([token])
  }

  private initCurrencies(): void {
    this.get('itemCost1', CurrencyPanel)?.setClickHandler(Handler.create(this, this.openRecharge))
    this.get('itemCost2', CurrencyPanel)?.setClickHandler(
      Handler.create(this, () => zq.display.openWayOrShop(this.kind.model.token)),
    )
  }

  private openRecharge(): void {
    const tab = WelfareEnum.ID.RechargeView
    if (zq.layerMgr.topPage === UIID.WelfarePage) {
      zq.gms.dispatchEvent('WelfareJump', tab)
    } else {
      zq.module.openModule(`${UIID.WelfarePage}#${tab}`)
    }
  }

  // ---------------------------------------------------------------- drawing

  private press(count: number): void {
    const { model } = this.kind
    model.againNum = count
    const isFree = count === 1 && model.getFreeTime() === 0
    if (isFree || GameUtils.isEnoughItem(model.token, this.priceOf(count))) {
      this.begin(count)
    } else {
      this.openShop(count)
    }
  }

  /** Draws again for the price that the window of the award has named, so the free draw is kept. */
  private drawAgain(type: number): void {
    const { model, award } = this.kind
    const { againNum } = model
    if (type !== award || !this.node.activeInHierarchy) {
      return
    }
    if (!GameUtils.isEnoughItem(model.token, againNum)) {
      this.openShop(againNum)
    } else if (againNum > 0) {
      this.begin(againNum)
    }
  }

  private openShop(count: number): void {
    const { token } = this.kind.model
    const lacking = count - models.BagModel.getItemCount(token)
    zq.display.openWayOrShop(token, count === 1 ? 1 : Math.max(lacking, 1))
  }

  private begin(count: number): void {
    const { ask, skipKey } = this.kind
    this.oneAtATime(() => {
      if (!this.play || isSkipped(skipKey)) {
        ask(count)
        return
      }
      this.setShown('blockNode', true)
      playFirst(this, { play: this.play, ask: () => ask(count), free: () => this.rest() })
    })
  }

  /** Hook: animation before the request. */
  protected readonly play?: (over: () => void) => void

  /** Allows touches again after a draw, or when the player leaves. */
  protected rest(): void {
    this.setShown('blockNode', false)
  }
}
