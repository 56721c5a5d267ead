import { Ask } from '../../../../proto'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { ExChangeShopItem, ExChangeShopView } from '../../sales/ExChangeShopView'
import { ExchangeCount, type ExchangeData } from '../../sales/ExchangeCount'
import { YunBasePanel } from '../../YunBasePanel'
import { COUNT_CONTROLS } from '../controls'
import type { WeekOffer, Yunying37Model } from './Yunying37Model'

const COUNT_WINDOW = 1
const BUY = Ask.buyForThings

/** Shows the goods of the weekly exchange. */
export class Yunying37View extends ExChangeShopView<Yunying37Model> {
  protected override readonly list = 'listView'
  protected override readonly time = 'labelTime'
}

/** Shows goods of the shop. A tap on goods that aren't open yet explains them. */
export class WeekExChangeShopItem extends ExChangeShopItem {
  override onClick(): void {
    if (this.left <= 0) {
      zq.module.toast('shop.cont_limit', true)
      return
    }
    const { actId, row } = this.data
    const { id, cid } = row as WeekOffer
    models.YunModel.openOperateExtra(actId, COUNT_WINDOW, { id, actId, cid })
  }
}

interface WeekExchangeData extends ExchangeData {
  /** number of the place in the shop */
  readonly cid: number
}

/** Lets the player choose how many of the weekly goods he takes. */
export class WeekExChangeShopBuyWin extends YunBasePanel<Yunying37Model, WeekExchangeData> {
  private choice!: ExchangeCount

  /** Does nothing, since the window has no banner. */
  override updateBg(): void {}

  override initEvents(): void {
    this.choice = new ExchangeCount(this, () => this._vdata, COUNT_CONTROLS)
    this.setOnClickButton('BuyButton', this.buy)
    this.onResActionSuc(BUY, () => this.close())
  }

  override initShow(): void {
    this.choice.start()
    this.keepDrawn(this.closeOnceGone)
  }

  /** On later days the place has other goods. */
  private closeOnceGone(): void {
    const { id, cid } = this._vdata
    if (!this.actModel.rows.some((row) => row.id === id && row.cid === cid)) {
      this.closeWin()
    }
  }

  private buy(): void {
    const { count } = this.choice
    const { actId: id, cid: key } = this._vdata
    if (count <= 0) {
      zq.module.toast('bag.budeweiling', true)
    } else if (this.choice.canPay(count)) {
      zq.proxy.yunProxy.reqAction({ id, key, value: String(count) })
      this.closeWin()
    }
  }
}

register('WeekExChangeShopItem', WeekExChangeShopItem)
