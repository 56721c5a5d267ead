import type { CardVO } from '../CardVO'

/** How a partner is shown when nothing may be changed; without one everything is there. */
export const HideShowTypeEnum = {
  normalHide: 1,
  /** also an empty place for its artifact */
  showTreasure: 2,
  /** keeps the arrows to the next partner */
  showLeftRight: 3,
} as const
export type HideShowType = (typeof HideShowTypeEnum)[keyof typeof HideShowTypeEnum]

/** The data that the partner windows and their panels share; `vo` is always the partner on the screen. */
export interface PartnerViewData {
  vo: CardVO
  hideBtn?: HideShowType | undefined
  tabIdx?: number | undefined
  /** a skin to present */
  skinId?: number | undefined
}
