/*
 * Switches between the panels for looks, dress and backgrounds, and tells the top bar which one is
 * open. The click handler has to be set before `initView` clicks the first tab, because
 * `onSelectTab` does the drawing.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { type BasePanelComp, BaseWinComp, TAB_CORNER, TabBarCom } from '../../../ui'
import { RoleVal } from '../../RoleVal'
import type { LookPageData } from '../LooksPanel'
import './RoleDressSetPanel'
import './RoleImageSetBgPanel'
import './RoleImageSetPanel'

const { Red } = RoleVal
/**
 * `mod` serves twice: it is checked for whether the tab is open to the player, and sent to the top
 * bar.
 */
const TABS = [
  { img: 'xx', rdID: Red.image, mod: '1117#1', bg: 'role7_bg#bg1', panel: 'RoleImageSetPanel' },
  { img: 'zb', rdID: Red.dress, mod: '1117#2', bg: 'role7_bg#bg2', panel: 'RoleDressSetPanel' },
  { img: 'cj', rdID: Red.bg, mod: '1117#3', bg: 'role7_bg#bg2', panel: 'RoleImageSetBgPanel' },
] as const
const NONE = -1

/** All looks of the hero and of his pages. */
export class RoleImagePage extends BaseWinComp<LookPageData | undefined> {
  private tabIdx = NONE
  private system = '1100'

  override initEvents(): void {
    this.addEvent('PushGiftClose', this.tellTop)
    this.get('tabs', TabBarCom)?.setClick(({ index }: { index: number }) => this.onSelectTab(index))
  }

  override initView(): void {
    this.get('tabs', TabBarCom)
      ?.setTabData(TABS.map((tab) => ({ offset: TAB_CORNER, ...tab })))
      .tab.setClickIndex(this._vdata?.tabIdx ?? 0)
  }

  override onResume(data?: LookPageData): void {
    super.onResume(data)
    this.tellTop()
  }

  /** The top bar takes the look of the chosen tab. */
  private tellTop(): void {
    this.dispatchEvent('ChangeTopTitile', this.system)
  }

  private onSelectTab(index: number): void {
    const { tabIdx } = this
    const tab = TABS[index]
    if (!tab || index === tabIdx) {
      return
    }
    // The first tab is let in unchecked, as there is none to return to. Later, a closed tab clicks
    // the old one again, and that call ends at the comparison above.
    if (tabIdx !== NONE && !GameUtils.checkOpenLimit(tab.mod)) {
      this.get('tabs', TabBarCom)?.tab.setClickIndex(tabIdx)
      return
    }
    this.tabIdx = index
    this.system = tab.mod
    this.updateImg('imgPage', tab.bg, false)
    for (const { panel } of TABS) {
      this.setShown(panel, panel === tab.panel)
    }
    // A panel gets the page's opening data whenever its tab is chosen, not just the first time.
    this.partAt<BasePanelComp>(tab.panel, tab.panel)?.setData(this._vdata)
    this.tellTop()
  }
}
