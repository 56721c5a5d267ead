import { localized } from '../../app/items/texts'
import { ComLoseWin } from '../../battle_view/result/ComLoseWin'
import { ArenaModel } from './ArenaModel'
import { outcomeOf, showFighters, showLostAwards, showRankNow, showScores } from './results'

/** the sign of the server's number is ignored: the loser has fewer points now, the winner more */
const change = (sign: '-' | '+', amount = 0): string =>
  amount ? `(${sign}${Math.abs(amount)})` : localized('arena.unchanged')

/** A lost fight of either arena. */
export class ArenaLoseWin extends ComLoseWin {
  override updateView(): void {
    super.updateView()
    showFighters(this, this.fight)
    const outcome = outcomeOf(this._vdata)
    showScores(this, outcome, [change('-', outcome.scores[1]), change('+', outcome.scores[3])])
    // after a replay `lastRank` is undefined, and the fight's own data are shown
    const { rank: now, lastRank: before = outcome.before } = ArenaModel.ins
    showRankNow(this, outcome.isLocal ? { ...outcome, now, before } : outcome)
    if (outcome.isLocal) {
      // this change has been shown: the arena's page reports only other ones
      ArenaModel.ins.lastRank = undefined
    }
    this.setShown('imgChange', false)
  }

  override showAwards(): void {
    showLostAwards(this, this._vdata)
  }
}
