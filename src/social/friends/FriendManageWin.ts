/*
 * Switches between three panels for adding, answering and deleting friends. The bare imports run
 * the register calls of these panels, and choose shows the selected one and hides the others.
 */
import { type BasePanelComp, BaseWinComp, TabBarCom } from '../../ui'
import type { Word } from '../../ui/blocks/texts'
import { FriendModel } from '../FriendModel'
import { FriendVal } from './FriendVal'
import './FriendApplyView'
import './FriendDeleteView'
import './FriendRecommendView'

const TABS: readonly { readonly text: Word; readonly panel: string; readonly red?: number }[] = [
  { text: 'friend.tianjiahaoyou', panel: 'FriendRecommendView' },
  { text: 'friend.haoyoushenqing', panel: 'FriendApplyView', red: FriendVal.Red.apply },
  { text: 'friend.shanchuhaoyou', panel: 'FriendDeleteView' },
]
/**
 * Positions in TABS; they have to change along with the order of its entries.
 */
const [ADD, APPLICATIONS] = [0, 1]
const NONE = -1

/** Lets the player add friends, answer applications and end friendships. */
export class FriendManageWin extends BaseWinComp<undefined> {
  /**
   * Matches no tab, so that the first choice gets past the check for a repeat.
   */
  private tabIdx = NONE

  override initEvents(): void {
    this.get('tabs', TabBarCom)?.setClick(({ index }: { readonly index: number }) => this.choose(index))
  }

  override initView(): void {
    // Waiting applications come first: a single one is enough to open their tab instead of the
    // recommendations.
    const first = FriendModel.ins.getData('friendApplyList').length > 0 ? APPLICATIONS : ADD
    const bar = this.get('tabs', TabBarCom)
      ?.setTabData(TABS.map(({ text }) => ({ text: this.localized(text) })))
      .setRed(TABS.map(({ red }) => red))
    if (bar) {
      bar.tab.selectedId = first
    }
  }

  private choose(index: number): void {
    const tab = TABS[index]
    // An unknown index, or the tab already shown, leaves the panels as they are.
    if (!tab || index === this.tabIdx) {
      return
    }
    this.tabIdx = index
    for (const { panel } of TABS) {
      this.setShown(panel, panel === tab.panel)
    }
    this.partAt<BasePanelComp>(tab.panel, tab.panel)?.setData(undefined)
  }
}
