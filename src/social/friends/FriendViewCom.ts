import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BtnColorType, XButton } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { FriendInfoVO } from './FriendInfoVO'
import { FriendListCom } from './FriendListCom'
import { inOrder, PlayerRow } from './rows'

type Player = FriendInfoVO | undefined

/** The friends. */
export class FriendViewCom extends FriendListCom {
  override initEvents(): void {
    super.initEvents()
    for (const event of [
      'UpdateFriendListByOneKeyAgree',
      'UpdateFriendListByOnekeyGiveReceive',
      'UpdateFriendListByDel',
    ] as const) {
      this.addEvent(event, () => this.change(FriendModel.ins.getData('friendList')))
    }
    for (const event of ['UpdateFriendListByAgree', 'UpdateFriendListByOtherAgree'] as const) {
      this.addEvent(event, (_, player) => player && this.change([...this.without(player), player]))
    }
    for (const event of ['UpdateFriendListByOtherDel', 'UpdateBlackListByAdd'] as const) {
      this.addEvent(event, (_, player) => this.change(this.without(player)))
    }
    for (const event of [
      'UpdateFriendListByGive',
      'UpdateFriendListByReceive',
      'UpdateFriendListByReceivePush',
    ] as const) {
      this.addEvent(event, (_, player) => this.replace(player))
    }
    this.addEvent('UpdateFriendList', this.rebuild)
  }

  protected override rebuild(): void {
    this.show(inOrder(FriendModel.ins.getData('friendList')))
  }

  private replace(player: Player): void {
    if (player) {
      this.change([...this.without(player), player])
    }
  }

  private change(rows: readonly FriendInfoVO[]): void {
    this.show(inOrder(rows))
    this.dispatchEvent('FriendListChange')
  }

  protected override countText(): string {
    return `${this.localized('friend.haoyoushangxian')}${this.rows.length}/${FriendModel.ins.numLimit}`
  }
}

/** A friend, with what can be given to him or taken from him. */
export class FriendViewItem extends PlayerRow {
  override initEvents(): void {
    this.setOnClickButton('btnGift', this.onGift)
  }

  override dataChanged(): void {
    super.dataChanged()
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
    if (this.isWaiting) {
      zq.proxy.friendProxy.reqReceive(this.uid)
    } else if (this.isOwed) {
      zq.proxy.friendProxy.reqGive(this.uid)
    }
  }
}

register('FriendViewCom', FriendViewCom)
register('FriendViewItem', FriendViewItem)
