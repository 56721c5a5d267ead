/*
 * Shows the law trial as a page with a single tab, whose selection loads the panel, and closes
 * itself when a new day begins.
 */
import { BasePanelComp, BaseWinComp, XList } from '../../ui'
import '../PictureTab'
import { TrialRuleVal } from './TrialRuleVal'
import './TrialRulePanel'

/** The page of the law trial. */
export class TrialRulePage extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalCrossDay', () => this.close())
  }

  override initView(): void {
    const tabs = this.updateXList('tabPages', [{ img: 'dfdj', red: TrialRuleVal.Red.hint }])
    // Set before tab 0 is selected, so that this first selection reaches it.
    tabs.setSelectHandler(() => this.get('viewNode', BasePanelComp)?.loadPanel())
    this.get('tabPages', XList, { selectedId: 0 })
  }
}
