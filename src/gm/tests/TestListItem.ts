import { register } from '../../engine'
import { UiListItem } from '../../ui'

export class TestListItem extends UiListItem<number> {
  override dataChanged(): void {
    this.updateLabel('count', this.data)
  }
}

register('TestListItem', TestListItem)
