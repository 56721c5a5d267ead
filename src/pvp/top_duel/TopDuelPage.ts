import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { PanelPage, type PanelTab } from '../PanelPage'
import './TopDuelHallPanel'
import { TopDuelModel } from './TopDuelModel'
import './TopDuelPredictPanel'
import './TopDuelRacePreviewPanel'
import './TopDuelSelfRacePanel'
import { TabRed, TopDuelStage } from './TopDuelVal'

/** Whether there are matches to bet on; if not, a toast tells so. */
function hasBegun(): boolean {
  const isOpen = TopDuelModel.ins.stage >= TopDuelStage.choose
  if (!isOpen) {
    zq.module.toast('peakDuel.weizaijingcaiqijian', true)
  }
  return isOpen
}

/** The page of the contest between two servers, with its panels. */
export class TopDuelPage extends PanelPage {
  protected readonly panels: readonly PanelTab[] = [
    { panel: 'TopDuelRacePreviewPanel', image: 'topDuel#race', red: TabRed.race },
    { panel: 'TopDuelPredictPanel', image: 'topDuel#guess', red: TabRed.guess, mayOpen: hasBegun },
    { panel: 'TopDuelHallPanel', image: 'topDuel#hall', red: TabRed.hall },
    { panel: 'TopDuelSelfRacePanel', image: 'topDuel#own' },
  ]

  override initEvents(): void {
    this.addEvent('UpdateSelfTopDuelViewIndex', (_, at) => this.choose(at))
  }

  /** The number of a tab isn't used here: before the contest the panel for guesses is closed. */
  protected override get wanted(): ViewName | undefined {
    return this._vdata?.panel
  }

  protected firstPanel(): ViewName {
    return TopDuelModel.ins.stage < TopDuelStage.choose ? 'TopDuelHallPanel' : 'TopDuelPredictPanel'
  }
}
