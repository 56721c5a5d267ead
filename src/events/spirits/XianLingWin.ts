/*
 * Offers the call for spirits as a window of its own, built on the shared window for daily draws.
 * It uses the same model, request and skip key as the page with the egg, and links to the packs on
 * that page and to the rankings. It also lets the second button draw a hundred times and tells the
 * server when the item has run out.
 */
import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ResAwardType } from '../../items/gain/award'
import { uiidOf } from '../../ui'
import { LoopEvent } from '../loop/groups'
import { drawLoopRank } from '../loop/links'
import { type DailyDraw, DailyDrawWin } from './DailyDrawWin'
import { XianLingRed as Red, XianLingModel } from './XianLingModel'

/** effect of the waiting spirit */
const SPIRIT = 51001079
const HUNDRED = 100
/** tab of the packs on the page with the egg */
const PACKS = 1
/** tab on the page of rankings */
const RANK_TAB = 7

/** Calls spirits. */
export class XianLingWin extends DailyDrawWin {
  /**
   * The class sets no `play`, so the base class sends the request at once, whatever the check box
   * says.
   */
  protected override readonly kind: DailyDraw = {
    model: XianLingModel.ins,
    award: ResAwardType.Xianling,
    words: { once: 'hatch.xl_once', many: 'hatch.xl_ten' },
    skipKey: StorageKey.XianLingAnimJump,
    guide: 'XianLingPage',
    ask: (count) => zq.proxy.activity.reqXianLing(count),
  }

  override initEvents(): void {
    super.initEvents()
    // Checks again when this window closes, as the draw before it may have used up the last item.
    this.addEvent('CommonGainWinClose', () => this.reportNone())
    this.setOnClickButton('btnGifts', () => zq.module.open(UIID.XianLingPage, { tabIdx: PACKS }))
    this.setOnClickButton('btnRank', () => zq.module.openModule(`${uiidOf('RakingActPage')}#${RANK_TAB}`))
  }

  override initView(): void {
    super.initView()
    this.bindRed([Red.pack, Red.target], undefined, 'btnGifts')
    this.keepDrawn(this.drawRank)
    this.reportNone()
    if (!GlobalVar.notUseEgg) {
      zq.display.addSkeleton(SPIRIT, this.get('nwEffNode'), { isAutoPlay: true, loop: true, actName: 'idle' })
    }
  }

  protected override get many(): number {
    // The step is from ten straight to a hundred: 99 items give 10 draws, and 250 give 100. The
    // base class reads this for the cost, the text and the press.
    return GameUtils.isEnoughItem(this.kind.model.token, HUNDRED) ? HUNDRED : super.many
  }

  private drawRank(): void {
    drawLoopRank(this, LoopEvent.spirits, 'richRank')
  }

  /** Reports that the player has run out of the item, since the server may offer a gift then. */
  private reportNone(): void {
    const { token } = this.kind.model
    // The item is counted inside the callback, so the stock at that later moment decides.
    this.scheduleOnce(() => {
      if (!GameUtils.isEnoughItem(token, 1)) {
        zq.proxy.activity.reqNoItem(token)
      }
    })
  }
}

register('XianLingWin', XianLingWin)
