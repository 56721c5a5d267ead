/*
 * Runs the gallery window: in a DevLocal package it fills the tab bar and shows one panel at a
 * time, in others it closes before any tab is set. A tab's index ties together TABS, the numbered
 * holders of the prefab and the optional tab in the window's data.
 */
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { TabBarCom } from '../lists/TabBarCom'
import { BasePanelComp } from '../views/BasePanelComp'
import { BaseWinComp } from '../views/BaseWinComp'
import './panels'

const TABS = ['buttons', 'items', 'lists', 'costs', 'effects', 'mixed'] as const

/** Every widget in its states, with live controls. For developers: other packages close it at once. */
export class GalleryWin extends BaseWinComp<{ tab?: number } | undefined> {
  override initView(): void {
    if (GlobalVar.pkgType !== GamePkgType.DevLocal) {
      this.close()
      return
    }
    const tabs = this.get('tabs', TabBarCom)
    tabs?.setTabData(TABS.map((name) => ({ text: this.localized(`gallery.${name}`) })))
    // Set before a starting tab is chosen below, so that the choice finds its handler in place.
    tabs?.setClick(({ index }: { index: number }) => this.showPanel(index))
    // A tab of 0 is falsy and skips this, just like missing data.
    if (this._vdata?.tab) {
      tabs?.tab.setClickIndex(this._vdata.tab)
    }
  }

  private showPanel(index: number): void {
    TABS.forEach((_, i) => {
      this.setShown(`panel${i}`, i === index)
    })
    // Loads the chosen panel only now, so panels that nobody looks at cost nothing on opening.
    this.get(`panel${index}`, BasePanelComp)?.loadPanel()
  }
}
