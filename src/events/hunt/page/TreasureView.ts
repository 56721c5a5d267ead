import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { huntConfig, tokenOf } from '../kinds'
import type { TreasureRules } from '../tables'
import { VESSELS } from '../VesselPanel'
import { TanBaoView } from './TanBaoView'

const BOUGHT = 10801
/** draws after which the opening can be skipped */
const SKIPS_FROM = 10

/** Opens the one window that sells a thing of the common shop. */
export function buyThing(item: number): void {
  const shopItem = models.ShopModel.getShopDataByItem(item)
  if (shopItem) {
    zq.module.open(UIID.ShopBuyWin, { shopItem })
  } else {
    zq.display.openWayOrShop(item)
  }
}

/** The older look of 探宝阁, which other pages hold. */
export class TreasureView extends TanBaoView {
  /** how many are there: the count that a player has picked goes to one of them */
  static alive = 0
  protected override readonly vessel = VESSELS.chest
  protected override readonly numbers = { '0': 1, '1': 10 }
  protected override readonly paid = '172d35'

  override initEvents(): void {
    super.initEvents()
    TreasureView.alive++
    this.addEvent('TreasureDrawData', (_, { type, cont }) => this.findPicked(type, cont))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.FindBabyInfoWin, { tabIdx: 0 }))
    this.onResActionSuc(BOUGHT, () => this.drawCosts())
  }

  protected override get rules(): TreasureRules {
    return huntConfig()
  }

  protected override get freeWords(): string {
    return `${this.localized('act.bcmf')}\n${this.localized('act.ptxb', [1])}`
  }

  protected override refresh(): void {
    super.refresh()
    this.get('checkNode', this.made >= SKIPS_FROM)
    this.updateLabel('labBigscore', String(this.untilSure))
  }

  private findPicked(type: 1 | 2, count: number): void {
    const { com_cost, high_cost } = huntConfig()
    models.Xunbao2Model.againItemId = type === 1 ? com_cost[0] : tokenOf(high_cost)
    this.find(count, type)
  }

  protected override lacks(): void {
    buyThing(this.item)
  }

  override onDispose(): void {
    super.onDispose()
    TreasureView.alive--
  }
}

register('TreasureView', TreasureView)
