import { models } from '../app/registry'
import { register } from '../engine'
import { type BaseViewComp, XListItem } from '../ui'

/** For `ServersBubble`: a tap on `labArea` shows or hides the servers whose players meet here. */
export function listenToServers(view: BaseViewComp, servers = () => models.ServerModel.serverList): void {
  view.setOnClickButton('labArea', () => {
    view.setShown('boxArea', !view.get('boxArea')?.active)
    view.updateXList('listArea', servers())
  })
  view.setOnClickButton('boxArea', () => view.setShown('boxArea', false))
}

/** A server whose players meet: its number, or the id of one of its players. */
export class ArenaServerItem extends XListItem<number> {
  override dataChanged(): void {
    this.updateLabel(
      'lbArea',
      this.getServerNameById(this.data, () => this.dataChanged()),
    )
  }
}

register('ArenaServerItem', ArenaServerItem)
