import { alertRemembers } from '../../app/items/alerts'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { FriendModel } from '../FriendModel'

/** Collects all tribute; `asks` first shows the tribute of each servant, unless the player has switched that off. */
export function collectTribute(asks: boolean): void {
  if (!FriendModel.ins.checkCanGetEarn()) {
    zq.module.toast('friend.wushouyi', true)
  } else if (asks && !alertRemembers[StorageKey.FriendServantEarnPrompt]) {
    zq.module.open(UIID.FriendServantEarnWin)
  } else {
    zq.proxy.friendProxy.reqSlaveEarn({ one_keys: 1 })
  }
}
