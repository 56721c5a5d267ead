import { models } from '../../app/registry'
import { BaseWinComp } from '../../ui'
import type { ItemVO } from '../ItemVO'
import { fitScroll } from './fitScroll'
import { allGifts, type GiftOrWay, materialPacks, pushedGifts } from './gifts'
import { fill } from './ItemGetWayWin'
import './wayCells'

const TALLEST = 775

/** Everything that can be bought to get an item. */
export class ItemGetWayRecommendedWin extends BaseWinComp<ItemVO> {
  override initView(): void {
    this.keepDrawn(this.drawTimed)
    this.keepDrawn(this.drawGifts)
    fitScroll(this, 'scrollView', 0, TALLEST)
  }

  private drawGifts(): void {
    const row = this._vdata.cfg ?? { id: this._vdata.code }
    this.section('Gift', allGifts(row))
    this.section('Charge', row.get_charge ?? [])
    this.section('Pack', materialPacks(row))
  }

  private drawTimed(): void {
    const { cfg } = this._vdata
    this.section('Time', cfg && models.WelfareModel.isHasPushGift() ? pushedGifts(cfg) : [])
  }

  private section(name: string, entries: readonly GiftOrWay[]): void {
    this.setShown(`node${name}`, entries.length > 0)
    fill(this, `list${name}`, entries)
  }
}
