import { Ask } from '../../../proto'
import { GameEvent, models } from '../../app/registry'
import { BaseWinComp } from '../../ui'
import type { ItemVO } from '../ItemVO'
import { fitScroll } from './fitScroll'
import { allGifts, type GiftOrWay, materialPacks, pushedGifts } from './gifts'
import { fill } from './ItemGetWayWin'
import './wayCells'

const TALLEST = 775
const CHARGED = [Ask.echo, Ask.hatch] as const

/** Everything that can be bought to get an item. */
export class ItemGetWayRecommendedWin extends BaseWinComp<ItemVO> {
  override initEvents(): void {
    this.addEvent(GameEvent.GiftUpdateEvent, this.updateView)
    this.addEvent(GameEvent.PushGiftUpdate, this.updateTimed)
    for (const request of CHARGED) {
      this.onResActionSuc(request, this.updateView)
    }
  }

  override initView(): void {
    this.updateView()
    fitScroll(this, 'scrollView', 0, TALLEST)
  }

  private updateView(): void {
    const row = this._vdata.cfg ?? { id: this._vdata.code }
    this.updateTimed()
    this.section('Gift', allGifts(row))
    this.section('Charge', row.get_charge ?? [])
    this.section('Pack', materialPacks(row))
  }

  private updateTimed(): void {
    const { cfg } = this._vdata
    this.section('Time', cfg && models.WelfareModel.isHasPushGift() ? pushedGifts(cfg) : [])
  }

  private section(name: string, entries: readonly GiftOrWay[]): void {
    this.setShown(`node${name}`, entries.length > 0)
    fill(this, `list${name}`, entries)
  }
}
