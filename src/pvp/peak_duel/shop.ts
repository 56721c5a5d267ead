import { ShopEnum } from '../../app/items/ShopEnum'
import { zq } from '../../app/zq'
import { ShopModel } from '../../commerce/shops/ShopModel'
import type { BaseViewComp } from '../../ui'

const { PeakDuel } = ShopEnum.ID

/** Shows a button to the contest's own shop while the shop is open. */
export function offerShop(view: BaseViewComp, button: string): void {
  view.setOnClickButton(button, () => zq.module.showShop(PeakDuel))
  view.setShown(button, ShopModel.ins.checkLimit(PeakDuel))
}
