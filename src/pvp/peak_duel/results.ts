/*
 * Adds the fighters and the change of points to the result windows of a peak duel. Both windows
 * let their base class draw first and then fill in the rest from the same result data. The window
 * for a lost match also replaces how awards are shown.
 */
import { localized } from '../../app/items/texts'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { ComLoseWin } from '../../battle_view/result/ComLoseWin'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import type { BaseViewComp } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { showFighters, showLostAwards } from '../arena/results'

/** Shows the changes of both players' points. */
function showPoints(view: BaseViewComp, { fightType, extData }: ResultData): void {
  const changes: readonly number[] = extData?.res?.score ?? []
  // Other fight types keep the boxes hidden, though the labels are still written.
  const isShown = !!extData && fightType === BattleType.PEAKDUEL
  for (const [at, side] of ['L', 'R'].entries()) {
    const change = changes[at] ?? 0
    view.setShown(`boxScoll${side}`, isShown)
    // Zero, also used for a missing entry, takes the bad colour: [20, -10] gives good on the left,
    // bad on the right.
    const colour = change > 0 ? COLOUR.lightGood : COLOUR.lightBad
    view.updateLabel(`labScore${side}`, { text: localized('peakDuel.points', [change]), colour })
  }
}

/** The result of a won match in the qualification. */
export class PeakDuelBattleSuccWin extends ComSucWin {
  override updateView(): void {
    super.updateView()
    showFighters(this, this.fight)
    showPoints(this, this._vdata)
  }
}

export class PeakDuelBattleLoseWin extends ComLoseWin {
  override updateView(): void {
    super.updateView()
    showFighters(this, this.fight)
    showPoints(this, this._vdata)
  }

  override showAwards(): void {
    showLostAwards(this, this._vdata)
  }
}
