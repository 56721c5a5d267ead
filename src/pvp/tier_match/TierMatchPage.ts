/*
 * Sets up a page with a single tab, whose panel is named by a string; the bare import is needed so
 * that the panel registers itself under that name.
 */
import { XList } from '../../ui'
import { PanelPage, type PanelTab } from '../PanelPage'
import './TierMatchMainPanel'

/** Seasons of matches between three teams each. */
export class TierMatchPage extends PanelPage {
  protected readonly panels: readonly PanelTab[] = [{ panel: 'TierMatchMainPanel', image: 'tierMatch#tab' }]

  override initEvents(): void {
    this.addEvent('UpdateSelfTopDuelViewIndex', (_, at) => this.get('listTab', XList, { selectedId: at }))
  }

  protected firstPanel(): 'TierMatchMainPanel' {
    return 'TierMatchMainPanel'
  }
}
