/*
 * Builds a tab bar from the shared tabs table and shows one panel at a time. The window's own
 * tabIdx guards against choosing the same tab twice and tells openHelp which help to show, while
 * the static lastTab outlives the window.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { type BasePanelComp, BaseWinComp, TabBarCom, TabBarComItem, type TabRecord } from '../../ui'
import { tabs } from './tabs'
import './FriendView'
import '../spirit_treasures/SpiritTreasureView'
import '../servants/FriendErrandsView'

const NONE = -1

export interface FriendsData {
  readonly tabIdx?: number
  readonly fromFight?: boolean
}

interface LockedTab extends TabRecord {
  readonly isLocked: boolean
}

/** The window of friends, servants and treasures. Each has a panel, which keeps its state while another one is shown. */
export class FriendMainWin extends BaseWinComp<FriendsData | undefined> {
  /** the tab that was shown last: the player returns to it after a fight */
  private static lastTab = 0
  /**
   * No tab has index -1, so the first choice, even of tab 0, isn't taken for a repeat.
   */
  private tabIdx = NONE

  private get bar(): TabBarCom {
    return this.get('tabs', TabBarCom) as TabBarCom
  }

  override initEvents(): void {
    this.bar.setClick(({ index }: { readonly index: number }) => this.choose(index))
  }

  override initView(): void {
    const records = tabs.map(
      ({ text, control, isLocked }): LockedTab => ({
        text: this.localized(text),
        control,
        isLocked: isLocked?.() ?? false,
      }),
    )
    // Gives -1 if no tab has a red mark, which Math.max below turns into the first tab.
    const lit = tabs.findIndex(({ red }) => zq.rd.checkRedTimes(red))
    this.bar.setTabData(records).setRed(tabs.map(({ red }) => red))
    const { tabIdx, fromFight } = this._vdata ?? {}
    // An explicit tabIdx wins, then the last tab after a fight, then the first marked tab: with
    // marks on tabs 1 and 2 the window opens on 1.
    const first = tabIdx ?? (fromFight ? FriendMainWin.lastTab : Math.max(lit, 0))
    // Caps an index beyond the end at the last tab.
    this.bar.tab.selectedId = Math.min(first, tabs.length - 1)
  }

  private choose(index: number): void {
    const tab = tabs[index]
    if (!tab || index === this.tabIdx) {
      return
    }
    // Only an explicit false refuses the tab; one without isAllowed passes. The bar then goes back
    // to the tab still shown, or to tab 0 if none was chosen yet.
    if (tab.isAllowed?.() === false) {
      this.bar.tab.selectedId = Math.max(this.tabIdx, 0)
      return
    }
    this.tabIdx = index
    this.setViewData({ tabIdx: index })
    FriendMainWin.lastTab = index
    for (const { panel } of tabs) {
      this.setShown(panel, panel === tab.panel)
    }
    this.partAt<BasePanelComp>(tab.panel, tab.panel)?.setData(this._vdata)
    this.updateLabel('labTitle', this.localized(tab.text))
    this.setShown('btnHelp', !!tab.help)
  }

  override openHelp(): void {
    // Before the first choice the index is -1, the lookup gives undefined and no help opens.
    const help = tabs[this.tabIdx]?.help?.()
    if (help) {
      zq.module.showHelpWin(help)
    }
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }
}

export class FriendTabItem extends TabBarComItem {
  /**
   * The lock shows the state that initView read when it built the records; a later unlock appears
   * only once new records are set.
   */
  override dataChanged(): void {
    super.dataChanged()
    this.setShown('imgLock', (this.data as LockedTab).isLocked)
  }
}

register('FriendTabItem', FriendTabItem)
