// Cells that several windows of the shops share.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { GoodsRow, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { register } from '../../engine'
import { BaseItem, type BaseViewComp, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'

const FULL_PRICE = 10

export const priceText = ([, count]: ItemPair): string =>
  count > 0 ? MathUtls.toOneSimple(count) : GameUtils.localized('common.free')

export const canPay = ([code, count]: ItemPair): boolean => models.BagModel.getItemCount(code) >= count

/** Shows icon and amount of a price. The amount is red if the bag lacks it. */
export function showPrice(view: BaseViewComp, cost: ItemPair, bad: string = COLOUR.bad): void {
  view.setShown('imgMoney', cost[1] > 0)
  view.updateImg('imgMoney', cost[1] > 0 ? CfgUtils.getIconByCode(cost[0]) : '')
  const label = view.updateLabel('labCost', priceText(cost))
  if (label) {
    label.colour = canPay(cost) ? COLOUR.ink : bad
  }
}

export function showGoods(view: BaseViewComp, { item, number = 1 }: GoodsRow): void {
  view.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([item, number]) })
}

export const nameOfGoods = ({ item }: GoodsRow): string => CfgUtils.getCfgByCode(item)?.name ?? ''

/** Shows a flag with the discount. */
export function showDiscount(view: BaseViewComp, { discount = FULL_PRICE }: GoodsRow, isOpen = true): void {
  const isShown = isOpen && discount > 0 && discount < FULL_PRICE
  view.setShown('imgDiscount', isShown)
  if (isShown) {
    view.updateImg('imgDiscount', `shop1_zh#${discount}z`)
  }
}

/** A shop in a row of tabs. */
export class ShopTabItem extends XListItem<{ readonly txt: string; readonly rdID?: number }> {
  override dataChanged(): void {
    this.updateLabel('labText', this.data.txt)
    this.bindRed(this.data.rdID ?? 0)
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', `shop1#ben_yeqian${this.selected ? 1 : 2}`)
    this.updateLabel('labText', { colour: this.selected ? '#441b0a' : COLOUR.tab })
  }
}

/** A tab that is a picture, in one look when selected and in another one when not. */
export class BottomButton extends XListItem<{ readonly img: string; readonly rdID?: number }> {
  tabImg = ''

  override dataChanged(): void {
    this.tabImg = this.data.img
    this.bindRed(this.data.rdID ?? 0, [2, 2])
    this.selectChange()
  }

  override selectChange(): void {
    if (this.tabImg) {
      this.updateImg('imgIcon', `shop#btn_yq_${this.tabImg}${this.selected ? 2 : 1}`)
    }
  }
}

register('ShopTabItem', ShopTabItem)
register('BottomButton', BottomButton)
