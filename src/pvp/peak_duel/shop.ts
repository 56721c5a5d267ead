import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import { type BaseViewComp, uiidOf } from '../../ui'

const SHOP = 9006

/** Leads to the contest's shop, once there are shops. */
export function offerShop(view: BaseViewComp, button: string): void {
  view.setOnClickButton(button, () => zq.module.showShop(SHOP))
  view.get(button, hasView(uiidOf('ShopWin')))
}
