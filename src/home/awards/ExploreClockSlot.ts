/*
 * Draws one place in the list of friends and reacts to a tap on it. The slot's role_info decides
 * both: with a friend, the picture, frame and name are shown and a tap asks for that player's
 * details; without one, the place is drawn empty and a tap starts a share.
 */
import type { Message } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { shared } from '../../app/registry'
import { MINUTE } from '../../app/spans'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { ExploreModel } from '../ExploreModel'

const SHARE = { mode: 1, addClock: 3 }
const NOBODY = { head: 'common1#player1_di', frame: 'common1#player1_kuang' }

/** A place for a friend who joins through the player's share. */
export class ExploreClockSlot extends XListItem<Message<'Explore_Clock_Slot'>> {
  override initEvents(): void {
    // The pause between taps keeps a quick double tap from sharing twice.
    this.setOnClickButton('btnSlot', this.onTap)?.addCoolTimer()
  }

  override dataChanged(): void {
    const friend = this.data.role_info
    const seconds = ExploreModel.ins.getCfg('Config').add_friend ?? 0
    // The setting is in seconds and the text in minutes: 1800 is shown as 30.
    this.updateLabel('labTime2', this.localized('explore.moreMinutes', [seconds / MINUTE]))
    this.updateLabel('labName', friend?.name ?? '')
    this.updateImg('imgHead', friend ? CfgUtils.getIconByCode(friend.head) : NOBODY.head)
    this.updateImg('imgFrame', friend ? CfgUtils.getIconByCode(friend.head_frame) : NOBODY.frame)
    this.setShown('imgBg', !!friend)
    this.setShown('imgAdd', !friend)
  }

  private onTap(): void {
    const friend = this.data.role_info
    if (friend) {
      GameUtils.checkPlayerInfo(friend.role_id)
    } else {
      shared.SdkUtils?.wxShare(SHARE.mode, SHARE.addClock)
    }
  }
}
register('ExploreClockSlot', ExploreClockSlot)
