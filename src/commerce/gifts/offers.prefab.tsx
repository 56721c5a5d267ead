/*
 * Declares three offer windows with one shared layout; the one for progress names `ProgressTier`
 * for its tiers.
 */
import { prefab } from '../../engine/jsx/prefab'
import { OfferWindow } from '../blocks'

export default [
  prefab('gui/recharge/LimitGiftWin', () => <OfferWindow title="shop.limited" />),
  prefab('gui/recharge/JuebanGiftWin', () => <OfferWindow title="shop.newSystem" />),
  prefab('gui/recharge/ActPushGiftWin', () => <OfferWindow title="shop.progress" tier="ProgressTier" />),
]
