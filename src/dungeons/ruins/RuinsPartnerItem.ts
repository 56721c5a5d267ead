import { register } from '../../engine'
import { PartnerFormatCopyItem } from '../../formations/cells/copies'

/** A member of the run, with the remaining HP. */
export class RuinsPartnerItem extends PartnerFormatCopyItem {
  override dataChanged(): void {
    super.dataChanged()
    this.setShown('nodeLife', !!this.data?.vo?.getValid())
  }
}

register('RuinsPartnerItem', RuinsPartnerItem)
