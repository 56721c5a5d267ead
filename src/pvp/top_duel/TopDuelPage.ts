import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { PanelPage, type PanelTab } from '../PanelPage'
import './TopDuelHallPanel'
import { TopDuelModel } from './TopDuelModel'
import './TopDuelPredictPanel'
import './TopDuelRacePreviewPanel'
import './TopDuelSelfRacePanel'
import { TabRed, TopDuelStage } from './TopDuelVal'

/** Whether anybody fights yet whom one could guess about. */
function hasBegun(): boolean {
  const isOpen = TopDuelModel.ins.stage >= TopDuelStage.choose
  if (!isOpen) {
    zq.module.toast('peakDuel.weizaijingcaiqijian', true)
  }
  return isOpen
}

/** The contest of two servers, a panel for each side of it. */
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

  /** Places of tabs don't count here: nobody guesses before the contest. */
  protected override get wanted(): ViewName | undefined {
    return this._vdata?.panel
  }

  protected firstPanel(): ViewName {
    return TopDuelModel.ins.stage < TopDuelStage.choose ? 'TopDuelHallPanel' : 'TopDuelPredictPanel'
  }
}
