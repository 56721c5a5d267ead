import type { Node } from '../engine'

declare module '../app/registry' {
  interface GameEvents {
    /** something that flew has reached this node */
    HatchPickUpScale: Node
    /** UI id of a page whose tab is to look chosen */
    UpdateMainTabSelection: number
    CloseLeftMenu: undefined
    /** pages cover the idle battle, or no longer */
    ExploreCoverChange: { is_cover: boolean }
    /** true shows the bar */
    ShowOrHideTopMenu: boolean
    ShowOrHideBottomBar: boolean
    /** codes of the currencies that the top bar shows */
    UpdateTopCurrency: readonly number[] | undefined
    /** windows that hide the idle battle although they leave the page in place */
    ExpPageDoPause: undefined
    ExpPageDoResume: undefined
    /** number of a tab of the welfare page that is open */
    WelfareJump: number
    GuildPkStarEff: undefined
  }
}
