/*
 * Writes one attribute into `labAttr` as a name and a value with a full-width colon between them,
 * whenever the data changes.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'

/** Shows an attribute with its name and value. */
export class EquipAttrItem extends XListItem<Pick<AttrLine, 'name' | 'showValue'>> {
  override dataChanged(): void {
    const { name, showValue } = this.data
    this.updateLabel('labAttr', `${name}：${showValue}`)
  }
}

register('EquipAttrItem', EquipAttrItem)
