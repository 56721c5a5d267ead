/*
 * Shows the friends in order, each with a gift button that has three states. A row reads two flags
 * of its record to choose the button's word and colour, and a tap sends the matching request. The
 * row changes no flag itself; that is left to the store.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BtnColorType, XButton } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { FriendInfoVO } from './FriendInfoVO'
import { FriendListCom } from './FriendListCom'
import { inOrder, PlayerRow } from './rows'

/** The friends. */
export class FriendViewCom extends FriendListCom {
  protected override get rows(): FriendInfoVO[] {
    return inOrder(FriendModel.ins.getData('friendList'))
  }

  protected override countText(count: number): string {
    // With 12 friends and a limit of 50 the text ends in "12/50".
    return `${this.localized('friend.haoyoushangxian')}${count}/${FriendModel.ins.numLimit}`
  }
}

/** A friend, with a button for gifts. */
export class FriendViewItem extends PlayerRow {
  override initEvents(): void {
    this.setOnClickButton('btnGift', this.onGift)
  }

  override dataChanged(): void {
    super.dataChanged()
    // A waiting gift comes before one that is still to be given. If both are open, the button says
    // receive, then give, and at last a grey given.
    const { isWaiting, isOwed } = this
    const word = isWaiting ? 'friend.receive' : isOwed ? 'friend.give' : 'friend.given'
    this.get('btnGift', XButton)
      ?.setDefaultBgByType(isWaiting ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .setBtnLabel(this.localized(word))
      .setGrayScale(!isWaiting && !isOwed)
  }

  private get isWaiting(): boolean {
    return !!this.data.getMeta('gift_receive')
  }

  private get isOwed(): boolean {
    return !this.data.getMeta('give_life')
  }

  private onGift(): void {
    // Keeps the order of `dataChanged`, so that the tap does what the label says. In the grey
    // state nothing is sent.
    if (this.isWaiting) {
      zq.proxy.friendProxy.reqReceive(this.uid)
    } else if (this.isOwed) {
      zq.proxy.friendProxy.reqGive(this.uid)
    }
  }
}

register('FriendViewCom', FriendViewCom)
register('FriendViewItem', FriendViewItem)
