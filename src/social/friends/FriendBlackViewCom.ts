import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { FriendModel } from '../FriendModel'
import { FriendListCom } from './FriendListCom'
import { PlayerRow } from './rows'

/** Whom the player doesn't want to hear of. */
export class FriendBlackViewCom extends FriendListCom {
  override initEvents(): void {
    super.initEvents()
    this.addEvent('UpdateBlackList', this.rebuild)
    this.addEvent('UpdateBlackListByAdd', (_, player) => player && this.show([...this.without(player), player]))
    const ends = ['UpdateBlackListByRemove', 'UpdateFriendListByAgree', 'UpdateFriendListByOtherAgree'] as const
    for (const event of ends) {
      this.addEvent(event, (_, player) => this.show(this.without(player)))
    }
    this.addEvent('UpdateFriendListByOneKeyAgree', this.rebuild)
  }

  protected override rebuild(): void {
    this.show([...FriendModel.ins.getData('blackList')])
  }

  protected override countText(): string {
    return `${this.localized('friend.heimingdanshangxian')}${this.rows.length}`
  }
}

/** The black list by itself, as a panel for any window. */
export class FriendBlackView extends BasePanelComp {
  override initEvents(): void {
    this.get('banned', FriendBlackViewCom, { isShowList: true })
  }
}

/** Asks, and lets somebody out of the black list. */
export function pardon(uid: number | string, name: string, after?: () => void): void {
  GameUtils.openAlertWin({
    content: localized('friend.yichuheimingdan', name),
    sureObj: {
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
