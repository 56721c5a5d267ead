/*
 * Each draw hands truthy data to the `BaseItem` child; with null or undefined the child is left
 * untouched.
 */
import { register } from '../../engine'
import { BaseItem } from '../widgets/BaseItem'
import { XListItem } from './XListItem'

/** The smallest cell: one item. */
export class XBaseItem extends XListItem {
  override dataChanged(): void {
    if (this.data) {
      this.get('BaseItem', BaseItem, { data: this.data })
    }
  }
}

register('XBaseItem', XBaseItem)
