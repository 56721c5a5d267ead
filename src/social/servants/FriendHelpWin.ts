import type { Message } from '../../../proto'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { FriendCatchWin } from './FriendCatchWin'
import type { Team } from './ServantFightWin'
import { fightToRescue } from './servantFights'

/** Answers the call of a guild mate: the player frees the mate by a victory over the mate's overlord. */
export class FriendHelpWin extends FriendCatchWin {
  protected override readonly title = 'friend.jiejiu'
  protected override readonly caption = 'friend.jiejiu'

  protected override drawTip(master = ''): void {
    this.updateRichText('labTip', this.localized('friend.jiejiutishi', master))
  }

  /** Another player may have freed the mate while the window was open. */
  protected override show(info: Message<'Res_Player'>): void {
    if (info.master) {
      super.show(info)
    } else {
      zq.module.toast(Tip.servantIsFree)
      this.close()
    }
  }

  protected override begin(info: Message<'Res_Player'>, team: Team): void {
    fightToRescue(info, team)
  }
}
