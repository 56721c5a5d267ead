/*
 * Fills the window of a won fight: the fighters, then the scores and the rank from one outcome.
 * Items 1 and 3 of its scores are the changes, shown in brackets, and imgChange appears only if
 * the rank moved.
 */
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { outcomeOf, showFighters, showRankNow, showScores } from './results'

/** "(+15)"; without a number for 0 */
const change = (amount = 0): string => `(${amount > 0 ? '+' : ''}${amount || ''})`

/** A won fight of either arena. */
export class ArenaSucWin extends ComSucWin {
  override updateView(): void {
    super.updateView()
    showFighters(this, this.fight)
    const outcome = outcomeOf(this._vdata)
    showScores(this, outcome, [change(outcome.scores[1]), change(outcome.scores[3])])
    showRankNow(this, outcome)
    this.setShown('imgChange', outcome.now !== outcome.before)
  }
}
