import type { AttrLine } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'

/** An attribute of a companion: its icon and value, and its name where there is room. */
export class CompanionAttrItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    const { key, name, showValue } = this.data
    this.updateImg('imgAttr', `common1_attr#attr_${key}`)
    this.updateLabel('labName', name)
    this.updateLabel('labValue', showValue)
  }
}

register('CompanionAttrItem', CompanionAttrItem)
