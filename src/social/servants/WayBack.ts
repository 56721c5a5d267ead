import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BaseWinComp } from '../../ui'
import type { RoleId } from '../friends/FriendData'

/** The windows that open again after a fight, in this order. */
const WINDOWS = ['ChatWin', 'FriendMainWin', 'FriendRecordWin', 'PlayerInfoWin', 'FriendDetailsView'] as const
/** windows that show one player */
const CARDS: readonly ViewName[] = ['PlayerInfoWin', 'FriendDetailsView']
/** until the fight has left the screen */
const AFTER_FIGHT = 0.6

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
    this.left = WINDOWS.filter((view) => zq.module.has(UIID[view])).map((view) => ({ view, data: this.dataOf(view) }))
  }

  private dataOf(view: ViewName): unknown {
    const data = this.nodeOf(UIID[view])?.getComponent(BaseWinComp)?._vdata
    return CARDS.includes(view) ? { ...(data as object), role_id: this.viewed } : data
  }

  private nodeOf(uiid: number): Node | null {
    const { ui, popup } = zq.layerMgr
    return ui.getByUuid(uiid) ?? popup.getByUuid(uiid)
  }

  /** Opens the windows again, except pages that the fight has only covered. */
  comeBack(): void {
    const { left } = this
    this.left = []
    zq.timer.scheduleOnce(() => {
      for (const { view, data } of left) {
        if (!zq.module.has(UIID[view])) {
          zq.module.open(UIID[view], data)
        }
      }
    }, AFTER_FIGHT)
  }
}
