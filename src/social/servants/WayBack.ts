import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BaseWinComp } from '../../ui'
import type { RoleId } from '../friends/FriendData'

const PAGES: readonly ViewName[] = ['ChatWin', 'FriendMainWin']
/** windows that show one player */
const CARDS: readonly ViewName[] = ['PlayerInfoWin', 'FriendDetailsView']
/** The views that open again after a fight, in this order. */
const VIEWS: readonly ViewName[] = [...PAGES, 'FriendRecordWin', ...CARDS]

interface Left {
  readonly view: ViewName
  readonly data: unknown
}

/** Opens the windows again that were open before a fight. */
export class WayBack {
  /** the player whose card was shown last */
  viewed: RoleId = 0
  private left: Left[] = []

  leave(): void {
    this.left = VIEWS.filter((view) => zq.module.has(UIID[view])).map((view) => ({ view, data: this.dataOf(view) }))
  }

  private dataOf(view: ViewName): unknown {
    const data = this.nodeOf(UIID[view])?.getComponent(BaseWinComp)?._vdata
    return CARDS.includes(view) ? { ...(data as object), role_id: this.viewed } : data
  }

  private nodeOf(uiid: number): Node | null {
    const { ui, popup } = zq.layerMgr
    return ui.getByUuid(uiid) ?? popup.getByUuid(uiid)
  }

  /**
   * Opens the views again, except pages that the fight has only covered. `goesOn`: the player is on the way to another page, which
   * windows would cover.
   */
  comeBack(goesOn: boolean): void {
    const { left } = this
    this.left = []
    for (const { view, data } of left) {
      if (!(zq.module.has(UIID[view]) || (goesOn && !PAGES.includes(view)))) {
        zq.module.open(UIID[view], data)
      }
    }
  }
}
