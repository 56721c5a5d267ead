import type { AttrLine } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'

/** An attribute in a few letters. */
export class EquipAttrItem extends XListItem<Pick<AttrLine, 'name' | 'showValue'>> {
  override dataChanged(): void {
    const { name, showValue } = this.data
    this.updateLabel('labAttr', `${name}：${showValue}`)
  }
}

register('EquipAttrItem', EquipAttrItem)
