import { Ask, Tell } from '../../../proto'
import { GmsMgr } from '../../app/GmsMgr'
import { GameUtils } from '../../app/items/GameUtils'
import { type MessageBody, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { RoleInfoVO } from '../../role/RoleInfoVO'
import type { RoleId } from '../friends/FriendData'

type Info = MessageBody<typeof Tell.player>

const ASK = Ask.player
const TOLD = Tell.player

/**
 * Requests a player's record, and then opens the window that fits. Other views send the same request, so answers about other
 * players are ignored.
 */
class Lookup {
  private asked: RoleId | null = null
  /** the page at the time of the request: on another page the player no longer expects the window */
  private page = 0

  constructor(private readonly found: (info: Info) => void) {}

  reqSlaveInfo(roleId: RoleId): void {
    this.forget()
    this.asked = roleId
    this.page = zq.layerMgr.topPage
    zq.proxy.module.onMsg(TOLD, this.onInfo, this)
    GmsMgr.on(`ResUserActionFail_${ASK}`, this.forget, this)
    zq.proxy.main.reqRoleInfo({ role_id: String(roleId), server_nid: 0 })
  }

  private forget(): void {
    if (this.asked !== null) {
      this.asked = null
      zq.proxy.module.offMsg(TOLD, this.onInfo, this)
      GmsMgr.off(`ResUserActionFail_${ASK}`, this.forget, this)
    }
  }

  private onInfo(_: string, info: Info): void {
    if (String(info.role_id) === String(this.asked)) {
      this.forget()
      if (zq.layerMgr.topPage === this.page) {
        this.found(info)
      }
    }
  }
}

/** Opens the fight against the present overlord of a lost servant. */
function openRevenge({ role_id, master }: Info): void {
  if (master) {
    zq.module.open(UIID.FriendRevengeWin, { id: role_id, info: new RoleInfoVO(master) })
  } else {
    zq.module.toast('friend.fuchouduixiangbucunzai', true)
  }
}

/** Guild mates can free a servant who has called for help; the servant can only revolt. */
function openHelp(info: Info): void {
  const { role_id, master } = info
  const me = String(models.RoleModel.role_id)
  if (!master) {
    zq.module.toast(Tip.servantIsFree)
  } else if (String(role_id) === me) {
    if (models.FriendModel.getData('Bazhu')) {
      zq.module.open(UIID.FriendResistWin)
    }
  } else if (String(master.role_id) === me) {
    GameUtils.releasePlayer(models.FriendModel.getSlaveById(role_id)?.getMeta())
  } else {
    zq.module.open(UIID.FriendHelpWin, info)
  }
}

export const FriendUtils = {
  FriendGetCatchObj: { ins: new Lookup((info) => zq.module.open(UIID.FriendCatchWin, info)) },
  FriendGetRevengeObj: { ins: new Lookup(openRevenge) },
  FriendGetHelpObj: { ins: new Lookup(openHelp) },
} as const
