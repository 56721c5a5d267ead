import type { AttrLine } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'

/** Shows an attribute of a companion: icon, value, and the name if the cell has a label for it. */
export class CompanionAttrItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    const { key, name, showValue } = this.data
    this.updateImg('imgAttr', `common1_attr#attr_${key}`)
    this.updateLabel('labName', name)
    this.updateLabel('labValue', showValue)
  }
}

register('CompanionAttrItem', CompanionAttrItem)
