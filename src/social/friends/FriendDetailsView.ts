/*
 * Extends the player card with buttons that fit the relationship: lift a ban, end a friendship or
 * chat. Both removals ask first, then send the request and close the card without waiting for an
 * answer. While no info is present, these buttons do nothing.
 */
import { openAlertWin } from '../../app/items/alerts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { PlayerInfoWin } from '../players/PlayerInfoWin'
import { pardon } from './FriendBlackViewCom'

/** The card of a friend, or of a player on the black list. */
export class FriendDetailsView extends PlayerInfoWin {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton(
      'btnRemoveBlack',
      () => this.info && pardon(this.info.role_id, this.info.role_name, this.leave),
    )
    this.setOnClickButton('btnDelFriend', this.onDelete)
    this.setOnClickButton('btnChat', this.onChat)
  }

  /**
   * An arrow function, because pardon calls it without an object and a plain method would lose its
   * this.
   */
  private readonly leave = (): void => this.close()

  private isIn(list: 'friendList' | 'blackList'): boolean {
    return !!this.fMod.updatePlayerByUid(this.fMod.getData(list), this._vdata.role_id)
  }

  protected override setView(): void {
    super.setView()
    // A ban outranks friendship: a player on both lists gets btnRemoveBlack but not btnDelFriend.
    const isBanned = this.isIn('blackList')
    this.setShown('btnAdd', false)
    this.setShown('btnBlack', !isBanned)
    this.setShown('btnRemoveBlack', isBanned)
    this.setShown('btnDelFriend', !isBanned && this.isIn('friendList'))
  }

  private onDelete(): void {
    // The local constant keeps question and request on the same player, even if the card's info
    // changes in between.
    const { info } = this
    if (info) {
      openAlertWin({
        content: this.localized('friend.shanchuhaoyoutishi', info.role_name),
        sureObj: {
          func: () => {
            zq.proxy.friendProxy.reqDel([info.role_id])
            this.close()
          },
        },
      })
    }
  }

  private onChat(): void {
    const { info } = this
    if (info) {
      const { role_id, role_name, vip_level, head, head_frame, refining, sex, title } = info
      this.close()
      models.ChatModel.openPersonChat({ role_id, role_name, vip_level, head, head_frame, refining, sex, title })
    }
  }
}
