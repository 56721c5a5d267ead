import type { ViewName } from '../../app/registry'
import { PanelPage, type PanelTab } from '../PanelPage'
import './PeakDuelGuessPanel'
import { PeakDuelModel } from './PeakDuelModel'
import './PeakDuelRacePanel'
import './PeakDuelRankPanel'
import './PeakDuelSignUpPanel'
import { PeakDuelStage, PeakDuelVal } from './PeakDuelVal'

/** The contest from the first match to the champion, a panel for each part of it. */
export class PeakDuelPage extends PanelPage {
  protected readonly panels: readonly PanelTab[] = [
    { panel: 'PeakDuelSignUpPanel', image: 'peakDuel#dfzg', red: Object.values(PeakDuelVal.Red) },
    { panel: 'PeakDuelRacePanel', image: 'peakDuel#dfdj' },
    { panel: 'PeakDuelGuessPanel', image: 'peakDuel#dfjc' },
    { panel: 'PeakDuelRankPanel', image: 'peakDuel#dfzq' },
  ]

  /** What happens at the moment. */
  protected firstPanel(): ViewName {
    const { stage, isTopRaceOver } = PeakDuelModel.ins
    if (stage === PeakDuelStage.guess) {
      return 'PeakDuelGuessPanel'
    }
    if (stage === PeakDuelStage.champion && !isTopRaceOver) {
      return 'PeakDuelRacePanel'
    }
    return stage > PeakDuelStage.identity && isTopRaceOver ? 'PeakDuelRankPanel' : 'PeakDuelSignUpPanel'
  }
}
