import { register } from '../../engine'
import { UiListItem, XButton } from '../../ui'

export class TestListItem extends UiListItem<number> {
  override dataChanged(): void {
    this.updateLabel('count', this.data)
  }
}

/** Lists tell it an entry and the entry's place, which is no colour. */
export class TestTab extends XButton {
  override setBtnLabel(entry: string | number | { id?: number; text?: string }): this {
    return super.setBtnLabel(typeof entry === 'object' ? (entry.id ?? '') : entry)
  }
}

register('TestListItem', TestListItem)
register('TestTab', TestTab)
