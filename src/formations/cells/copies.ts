import { register, Sprite } from '../../engine'
import { PartnerFormatImage } from './PartnerFormatImage'
import { PartnerFormatItem } from './PartnerFormatItem'

/** A unit that carries its HP from fight to fight. */
export class PartnerFormatCopyItem extends PartnerFormatItem {
  override dataChanged(): void {
    super.dataChanged()
    const unit = this.data?.vo?.getValid()
    this.showLife(unit ? (unit.getHpRate?.() ?? 0) : 1)
  }

  showLife(rate: number): void {
    this.get('imgProgress', Sprite, { fill: rate })
    this.get('imgDead', rate <= 0)
  }
}

export class PartnerFormatCopyImage extends PartnerFormatImage {
  protected override redraw(): void {
    super.redraw()
    this.get('nodeLife', this.unit !== null)
    this.updateImg('imgProgress', `partner3#prog_xuel${this.side + 1}`, false)
    this.showLife(this.unit?.getHpRate() ?? 0)
  }

  showLife(rate: number): void {
    this.get('imgProgress', Sprite, { fill: rate })
  }
}

register('PartnerFormatCopyItem', PartnerFormatCopyItem)
register('PartnerFormatCopyImage', PartnerFormatCopyImage)
