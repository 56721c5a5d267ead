import type { HomeEntry } from '../app/homeEntries'
import type { Node, Vec2 } from '../engine'
import type { Challenge } from './idle/challenge'
import type { Pool } from './lottery/pools'

/** An enemy of the idle battle has fallen: the place from which its loot falls. */
export interface ExploreDropPlace {
  parent: Node
  pos: Vec2
  is_boss: boolean
  /** runs after the hop of each drop */
  cb?: () => void
}

declare module '../app/registry' {
  interface GameEvents {
    /** a flying item has reached this node */
    HatchPickUpScale: Node
    /** UI id of the page whose tab looks chosen */
    UpdateMainTabSelection: number
    CloseLeftMenu: undefined
    /** menus that close with a tap beside them have opened or closed */
    ExploreActShowLeft: boolean
    ExploreRBottomTime: boolean
    /** the list of offers may have changed */
    ExploreActChange: undefined
    /** the column of offers, or the strip of events, was folded or unfolded; the first icon always stays */
    ExploreActShow: [isOpen: boolean, top: HomeEntry | undefined]
    ExploreActShowTop: [isOpen: boolean, top: HomeEntry | undefined]
    /** the tutorial needs an icon of a list that may be folded */
    OpenRightList: undefined
    OpenMiddleList: undefined
    OpenLeftList: undefined
    /** the player has tapped an egg of the lottery, or its contents */
    ExpLotteryTap: Pool
    /** the drawer of all systems */
    GoOpenLeftMenu: undefined
    /** the developers' window is available */
    SecretGmOpen: undefined
    /** pages cover the idle battle, or no longer */
    ExploreCoverChange: { is_cover: boolean }
    /** true shows the bar */
    ShowOrHideTopMenu: boolean
    ShowOrHideBottomBar: boolean
    /** codes of the currencies that the top bar shows */
    UpdateTopCurrency: readonly number[] | undefined
    /** a window hides the idle battle although the page stays open */
    ExpPageDoPause: undefined
    ExpPageDoResume: undefined
    /** number of the welfare page's open tab */
    WelfareJump: number
    /** starts the wave of the idle battle again */
    ExpForceFight: undefined
    /** a wave of the idle battle begins */
    ExploreStartFight: Challenge
    /** the player has reached a higher stage */
    ShowExpAwardTips: { pre: number; cur: number }
    /** an enemy has fallen; its loot is added to the sum, then shown */
    ExpCollectOnce: ExploreDropPlace
    /** the loot falls from the enemy */
    ShowExploreDropReal: ExploreDropPlace
    /** the last wave of a stage is won */
    ExpCollectSave: undefined
  }
}
