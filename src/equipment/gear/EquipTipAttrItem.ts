/*
 * Draws a tempered line as its name and its value with a plus sign, and empties both labels when
 * the place has no line.
 */
import { getAttr } from '../../app/attributes/attrLine'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import type { ShownLine } from './lines'

/** Shows a tempered line, or nothing for an empty place. */
export class EquipTipAttrItem extends XListItem<ShownLine | null> {
  override dataChanged(): void {
    const { attr, color = '' } = this.data ?? {}
    const { name, showValue } = attr ? getAttr(attr.key, attr.value) : { name: '', showValue: '' }
    for (const [place, text] of [
      ['lbName', name],
      ['lbValue', attr ? `+${showValue}` : ''],
    ] as const) {
      // Without a colour the key is left out altogether, so the label isn't given an empty one.
      this.updateLabel(place, { text, ...(color && { colour: color }) })
    }
  }
}

register('EquipTipAttrItem', EquipTipAttrItem)
