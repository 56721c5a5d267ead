/*
 * Lets the player pay for an ad gift with a ticket or by watching an ad. The row handed over on
 * opening supplies the awards and the id for both ways. A check each second keeps the watch button
 * locked until the pause after the last ad is over.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton, XButton } from '../../ui'
import { AdModel } from '../AdModel'
import type { AdGiftRow } from '../tables'
import { AdGift } from '../WelfareVal'

/** Offers a gift for watching an ad or for a ticket. */
export class AdvertAlertWin extends BaseWinComp<AdGiftRow> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.countDown())
    this.setOnClickButton('btnUse', this.onUse)
    this.setOnClickButton('btnWatch', this.onWatch)
  }

  override initView(): void {
    this.updateXList('listAward', GameUtils.createProps(this._vdata.award ?? []))
    this.get('btnUse', ComBuyButton)?.setActionText(this.localized('welfare.shiyong')).setCost(this.price)
    this.setShown('btnWatch', shared.SdkUtils?.adEnable() ?? false)
    this.countDown()
  }

  private get price(): ItemPair[] {
    const { award } = zq.cfg.get('Video').get('Config')
    // The price is one ticket, or an empty list if the config names no ticket item.
    return award ? [[award, 1]] : []
  }

  private countDown(): void {
    const { watch_cd = 0 } = zq.cfg.get('Video').get('Config')
    const last = Number(models.WelfareModel.advertData?.last_watch_time ?? 0)
    // With a pause of 30 and the last ad 12 seconds ago, 18 remain and the button is locked.
    // Without ad data the last time is 0, so the button is free at once.
    const left = watch_cd - (zq.timer.getServerTime() - last)
    this.get('btnWatch', XButton)
      ?.setBtnLabel(left > 0 ? this.localized('welfare.miao', [left]) : this.localized('welfare.guankan'))
      .setClickEnable(left <= 0, true)
  }

  private onUse(): void {
    if (GameUtils.isEnoughItem(this.price, true)) {
      zq.proxy.activity.reqAdvertBuy(AdGift.ticket, this._vdata.id)
    }
    // The window closes even if the ticket was missing and no request was sent.
    this.close()
  }

  private onWatch(): void {
    AdModel.ins.watchForGift(this._vdata.id)
    this.close()
  }
}
