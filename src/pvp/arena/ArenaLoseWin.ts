import { GameUtils } from '../../app/items/GameUtils'
import { ComLoseWin } from '../../battle_view/result/ComLoseWin'
import { ArenaModel } from './ArenaModel'
import { openStatistics, outcomeOf, showFighters, showRankNow, showScores } from './results'

/** whatever sign the server sends: who has lost has less now, and the other one more */
const change = (sign: '-' | '+', amount = 0): string => (amount ? `(${sign}${Math.abs(amount)})` : '(无变化)')

/** A lost fight of either arena. */
export class ArenaLoseWin extends ComLoseWin {
  override updateView(): void {
    super.updateView()
    showFighters(this, this.fight)
    const outcome = outcomeOf(this._vdata)
    showScores(this, outcome, [change('-', outcome.scores[1]), change('+', outcome.scores[3])])
    const { rank: now, lastRank: before = 0 } = ArenaModel.ins
    showRankNow(this, outcome.isLocal ? { ...outcome, now, before } : outcome)
    this.get('imgChange', false)
  }

  /** What it has brought all the same, or else how to get stronger. */
  override showAwards(): void {
    const awards = GameUtils.createProps(this._vdata.awards, 1)
    this.get('bAwardGroup', awards.length > 0)
    this.get('bGroup', awards.length === 0)
    this.updateXList('aBox', awards)
  }

  override clickFn(name: string): void {
    if (name === 'playBtn') {
      openStatistics(this.fight)
    } else {
      super.clickFn(name)
    }
  }
}
