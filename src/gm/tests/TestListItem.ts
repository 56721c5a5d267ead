import { register } from '../../engine'
import { UiListItem, XButton } from '../../ui'

export class TestListItem extends UiListItem<number> {
  override dataChanged(): void {
    this.updateLabel('count', this.data)
  }
}

/** A tab of the demo. Lists call `setBtnLabel` with an entry and its index, which must not become the text's colour. */
export class TestTab extends XButton {
  override setBtnLabel(entry: string | number | { id?: number; text?: string }): this {
    return super.setBtnLabel(typeof entry === 'object' ? (entry.id ?? '') : entry)
  }
}

register('TestListItem', TestListItem)
register('TestTab', TestTab)
