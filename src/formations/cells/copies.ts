/*
 * Adds life bars to the list cell and the standing figure of a line-up. Both draw through their
 * base class first and then fill the bar with a share of HP, and showLife lets a view set that
 * share directly.
 */
import { register, Sprite } from '../../engine'
import { PartnerFormatItem } from '../../partners/cells/PartnerFormatItem'
import { PartnerFormatImage } from './PartnerFormatImage'

/** Shows a unit that keeps its HP between fights. */
export class PartnerFormatCopyItem extends PartnerFormatItem {
  override dataChanged(): void {
    super.dataChanged()
    const unit = this.data?.vo?.getValid()
    // A cell without a valid unit counts as full, so imgDead stays hidden.
    this.showLife(unit ? (unit.getHpRate?.() ?? 0) : 1)
  }

  showLife(rate: number): void {
    this.get('imgProgress', Sprite, { fill: rate })
    this.setShown('imgDead', rate <= 0)
  }
}

export class PartnerFormatCopyImage extends PartnerFormatImage {
  /** share of HP that a view has set for this unit */
  private told: { readonly code: number; readonly rate: number } | null = null

  protected override redraw(): void {
    super.redraw()
    this.setShown('nodeLife', this.unit !== null)
    this.updateImg('imgProgress', `partner3#prog_xuel${this.side + 1}`, false)
    const { unit, told } = this
    // A share told through showLife outlasts redraws while the unit has the same code; another
    // unit falls back to its own HP.
    const rate = unit && told?.code === unit.code ? told.rate : (unit?.getHpRate() ?? 0)
    this.get('imgProgress', Sprite, { fill: rate })
  }

  showLife(rate: number): void {
    this.told = this.unit && { code: this.unit.code, rate }
    this.get('imgProgress', Sprite, { fill: rate })
  }
}

register('PartnerFormatCopyItem', PartnerFormatCopyItem)
register('PartnerFormatCopyImage', PartnerFormatCopyImage)
