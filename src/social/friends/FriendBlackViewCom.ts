/*
 * Fills the folding list of FriendListCom with banned players, and lifts a ban once the player has
 * confirmed it. A row's button leads to pardon, whose request goes out only from the confirm
 * handler of the alert. The player card uses pardon too, and passes a step of its own to run
 * afterwards.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { FriendInfoVO } from './FriendInfoVO'
import { FriendListCom } from './FriendListCom'
import { PlayerRow } from './rows'

/** The list of banned players. */
export class FriendBlackViewCom extends FriendListCom {
  protected override get rows(): FriendInfoVO[] {
    return [...FriendModel.ins.getData('blackList')]
  }

  protected override countText(count: number): string {
    return `${this.localized('friend.heimingdanshangxian')}${count}`
  }
}

/** The black list by itself, as a panel for any window. */
export class FriendBlackView extends BasePanelComp {
  override initEvents(): void {
    // FriendListCom starts folded unless isShowList is set, and here the list stands alone, so it
    // begins open.
    this.get('banned', FriendBlackViewCom, { isShowList: true })
  }
}

/** Asks the player, and takes another player off the black list. */
export function pardon(uid: number | string, name: string, after?: () => void): void {
  GameUtils.openAlertWin({
    content: localized('friend.yichuheimingdan', name),
    sureObj: {
      // The extra step runs as soon as the request is handed over; it doesn't wait for the
      // server's answer.
      func: () => {
        zq.proxy.friendProxy.reqRemoveBlack(uid)
        after?.()
      },
    },
  })
}

export class FriendBlackViewItem extends PlayerRow {
  override initEvents(): void {
    this.setOnClickButton('btnRemove', () => pardon(this.uid, this.data.getMeta('name') ?? ''))
  }
}

register('FriendBlackView', FriendBlackView)
register('FriendBlackViewCom', FriendBlackViewCom)
register('FriendBlackViewItem', FriendBlackViewItem)
