/*
 * Two list cells fill the same kind of attribute line into their nodes: one shows the icon from
 * AttrEnum with the value, the other builds its image path from the key and adds the name.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import type { AttrLine } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'

/** An attribute by its icon. */
export class PartnerAllAttrItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(this.data.key))
    this.updateLabel('labValue', this.data.showValue)
  }
}

/** An attribute by its name. */
export class PartnerAttrItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    this.updateImg('imgAttr', `common1_attr#stat_${this.data.key}`)
    this.updateLabel('labValue', this.data.showValue)
    this.updateLabel('labName', this.data.name)
  }
}

// Prefabs refer to these components by the registered text, as AttributeCell does with
// PartnerAttrItem.
register('PartnerAllAttrItem', PartnerAllAttrItem)
register('PartnerAttrItem', PartnerAttrItem)
