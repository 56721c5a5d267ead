/*
 * Takes the groups from ServerModel once, at construction, so the lists must be fetched before the
 * window is created. Selecting a tab leads to showGroup, which fills the right list.
 */
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import './serverCells'
import { ServerModel } from './ServerModel'

/** Where the player picks a server: groups on the left, the servers of the chosen one on the right. */
export class ServerListWin extends BaseWinComp {
  private readonly groups = ServerModel.ins.getGroupInfo()

  override initView(): void {
    zq.gms.dispatchEvent('ShowOrHideGameClub', false)
    const tabs = this.groups.map(({ group_name, useVirtual }) => ({ name: group_name, useVirtual }))
    const listArea = this.updateXList('listArea', tabs)
    listArea.setSelectHandler((_: unknown, index: number) => this.showGroup(index))
    this.updateXList('listServer', [])
    this.scheduleOnce(() => {
      // Looks at own roles, then at recommended servers. With no roles but one recommended server
      // this gives 1; with neither it gives -1, and no tab is preselected.
      const first = this.groups.slice(0, 2).findIndex(({ listData }) => listData.list.length > 0)
      if (first >= 0) {
        listArea.selectedId = first
      }
    })
  }

  private showGroup(index: number): void {
    const group = this.groups[index]
    if (group) {
      const list = this.updateXList('listServer')
      list.virtual = group.useVirtual
      // A copy, so the list component does not hold the model's own array.
      list.data = [...group.listData.list]
    }
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('ShowOrHideGameClub', true)
  }
}
