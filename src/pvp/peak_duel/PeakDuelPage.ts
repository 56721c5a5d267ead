/*
 * Lists the four panels of the contest and picks the one to open first from the stage in
 * PeakDuelModel. The panel files are imported for their effect alone: loading them registers the
 * panels under the names used here.
 */
import type { ViewName } from '../../app/registry'
import { PanelPage, type PanelTab } from '../PanelPage'
import './PeakDuelGuessPanel'
import { PeakDuelModel } from './PeakDuelModel'
import './PeakDuelRacePanel'
import './PeakDuelRankPanel'
import './PeakDuelSignUpPanel'
import { PeakDuelStage, PeakDuelVal } from './PeakDuelVal'

/** The page of the contest, with a panel for each of its parts. */
export class PeakDuelPage extends PanelPage {
  protected readonly panels: readonly PanelTab[] = [
    { panel: 'PeakDuelSignUpPanel', image: 'peakDuel#dfzg', red: Object.values(PeakDuelVal.Red) },
    { panel: 'PeakDuelRacePanel', image: 'peakDuel#dfdj' },
    { panel: 'PeakDuelGuessPanel', image: 'peakDuel#dfjc' },
    { panel: 'PeakDuelRankPanel', image: 'peakDuel#dfzq' },
  ]

  /** The panel for the present part of the contest. */
  protected firstPanel(): ViewName {
    const { stage, isTopRaceOver } = PeakDuelModel.ins
    if (stage === PeakDuelStage.guess) {
      return 'PeakDuelGuessPanel'
    }
    // When the last round is over, the champion stage no longer opens the bracket but falls
    // through to the ranking below.
    if (stage === PeakDuelStage.champion && !isTopRaceOver) {
      return 'PeakDuelRacePanel'
    }
    return stage > PeakDuelStage.identity && isTopRaceOver ? 'PeakDuelRankPanel' : 'PeakDuelSignUpPanel'
  }
}
