import type { Message } from '../../../proto'
import { FriendCatchWin } from './FriendCatchWin'
import type { Team } from './ServantFightWin'
import { fightToRescue } from './servantFights'

/** A guild mate has called: whoever beats his overlord sets him free. */
export class FriendHelpWin extends FriendCatchWin {
  protected override readonly title = 'friend.jiejiu'
  protected override readonly caption = 'friend.jiejiu'

  protected override drawTip(master = ''): void {
    this.updateRichText('labTip', this.localized('friend.jiejiutishi', master))
  }

  protected override begin(info: Message<'Res_Player'>, team: Team): void {
    fightToRescue(info, team)
  }
}
