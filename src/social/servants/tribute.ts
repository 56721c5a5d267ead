import { alertRemembers } from '../../app/items/alerts'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { FriendModel } from '../FriendModel'

/** Takes all tribute; `asks`: shows first what each servant brings, unless the player is tired of that. */
export function collectTribute(asks: boolean): void {
  if (!FriendModel.ins.checkCanGetEarn()) {
    zq.module.toast('friend.wushouyi', true)
  } else if (asks && !alertRemembers[StorageKey.FriendServantEarnPrompt]) {
    zq.module.open(UIID.FriendServantEarnWin)
  } else {
    zq.proxy.friendProxy.reqSlaveEarn({ one_keys: 1 })
  }
}
