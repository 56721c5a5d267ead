import { localized } from '../../app/items/texts'
import { ComLoseWin } from '../../battle_view/result/ComLoseWin'
import { ArenaModel } from './ArenaModel'
import { outcomeOf, showFighters, showLostAwards, showRankNow, showScores } from './results'

/** whatever sign the server sends: who has lost has less now, and the other one more */
const change = (sign: '-' | '+', amount = 0): string =>
  amount ? `(${sign}${Math.abs(amount)})` : localized('arena.unchanged')

/** A lost fight of either arena. */
export class ArenaLoseWin extends ComLoseWin {
  override updateView(): void {
    super.updateView()
    showFighters(this, this.fight)
    const outcome = outcomeOf(this._vdata)
    showScores(this, outcome, [change('-', outcome.scores[1]), change('+', outcome.scores[3])])
    // after a replay the window tells it again
    const { rank: now, lastRank: before = outcome.before } = ArenaModel.ins
    showRankNow(this, outcome.isLocal ? { ...outcome, now, before } : outcome)
    if (outcome.isLocal) {
      // the arena tells of what happened elsewhere
      ArenaModel.ins.lastRank = undefined
    }
    this.setShown('imgChange', false)
  }

  override showAwards(): void {
    showLostAwards(this, this._vdata)
  }
}
