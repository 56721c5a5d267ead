/*
 * Turns the config of a single skin into the offer that the base panel sells. The content is kept
 * drawn from the start, the name follows with the figure, and the banner waits for the message
 * with the charges.
 */
import type { SkinBuyConfig, SkinBuyModel } from './SkinModels'
import { type SkinOffer, SkinSalePanel } from './SkinSalePanel'

/** Sells one skin. */
export class SkinBuyWin extends SkinSalePanel<SkinBuyModel> {
  protected override get offer(): SkinOffer {
    const { recharge_id, move, effect, fight_id, preview } = this.config as SkinBuyConfig
    return { charge: recharge_id, skin: move, effect, fightId: fight_id, dec: preview }
  }

  override initShow(): void {
    this.keepDrawn(this.drawContent)
    this.openWith(this.offer)
  }

  protected override showFigure(): void {
    super.showFigure()
    this.drawName()
  }

  protected override onCharges(): void {
    this.drawBanner()
  }
}
