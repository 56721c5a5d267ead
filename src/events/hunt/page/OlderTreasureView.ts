import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { ComBuyButton } from '../../../ui'
import { TanBaoView } from './TanBaoView'

/** number of draws after which the opening can be skipped */
const SKIPS_FROM = 10
const LINES = { one: { size: 30, lineHeight: 36 }, two: { size: 23, lineHeight: 27 } } as const

/** Opens the window that sells an item of the common shop. */
export function buyThing(item: number): void {
  const shopItem = models.ShopModel.getShopDataByItem(item)
  if (shopItem) {
    zq.module.open(UIID.ShopBuyWin, { shopItem })
  } else {
    zq.display.openWayOrShop(item)
  }
}

/** Draws for treasures in their older look, with the number of draws until a guaranteed prize. Missing items are for sale. */
export abstract class OlderTreasureView extends TanBaoView {
  protected override readonly numbers = { '0': 1, '1': 10 }
  /** number of the list with the possible prizes */
  protected abstract readonly pool: 0 | 1

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.FindBabyInfoWin, { tabIdx: this.pool }))
  }

  protected override get freeWords(): string {
    return `${this.localized('act.bcmf')}\n${this.localized(this.words, [1])}`
  }

  /** Draws the prices. The label of the free draw has two lines. */
  protected override drawCosts(): void {
    super.drawCosts()
    this.get('btnRecruit0', ComBuyButton)?.setActionText(this.isFree ? LINES.two : LINES.one)
  }

  protected override drawState(): void {
    super.drawState()
    this.setShown('checkNode', this.made >= SKIPS_FROM)
    this.updateLabel('labBigscore', String(this.untilSure))
  }

  protected override lacks(): void {
    buyThing(this.item)
  }
}
