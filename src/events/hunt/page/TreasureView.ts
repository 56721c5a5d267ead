import { register } from '../../../engine'
import { perClient } from '../../../framework/client'
import { lastDraw } from '../../../items/gain/lastDraw'
import { huntConfig, tokenOf } from '../kinds'
import type { TreasureRules } from '../tables'
import { VESSELS } from '../VesselPanel'
import { OlderTreasureView } from './OlderTreasureView'

/** 探宝阁 as a panel in other pages. */
export class TreasureView extends OlderTreasureView {
  /** number of open views, since only one of them may handle the number that the player has chosen */
  static alive = 0
  protected override readonly vessel = VESSELS.chest
  protected override readonly pool = 0

  override initEvents(): void {
    super.initEvents()
    TreasureView.alive++
    this.addEvent('TreasureDrawData', (_, { type, cont }) => this.findPicked(type, cont))
  }

  protected override get rules(): TreasureRules {
    return huntConfig()
  }

  private findPicked(type: 1 | 2, count: number): void {
    const { com_cost, high_cost } = huntConfig()
    lastDraw().againItemId = type === 1 ? com_cost[0] : tokenOf(high_cost)
    this.find(count, type)
  }

  override onDispose(): void {
    super.onDispose()
    TreasureView.alive--
  }
}

perClient(TreasureView, 'alive')

register('TreasureView', TreasureView)
