import { models } from '../app/registry'
import { register } from '../engine'
import { type BaseViewComp, XListItem } from '../ui'

/** For `ServersBubble`: `labArea` shows which servers' players meet here, and hides them again. */
export function listenToServers(view: BaseViewComp, servers = () => models.ServerModel.serverList): void {
  view.setOnClickButton('labArea', () => {
    view.setShown('boxArea', !view.get('boxArea')?.active)
    view.updateXList('listArea', servers())
  })
  view.setOnClickButton('boxArea', () => view.setShown('boxArea', false))
}

/** A server whose players meet: its number, or the id of a player who lives there. */
export class ArenaServerItem extends XListItem<number> {
  override dataChanged(): void {
    this.updateLabel(
      'lbArea',
      this.getServerNameById(this.data, () => this.dataChanged()),
    )
  }
}

register('ArenaServerItem', ArenaServerItem)
