import type { GoodsRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { nameOfGoods } from '../../commerce/shops/cells'
import { goodsById } from '../../commerce/shops/goods'
import { CountStepper } from '../../items/use/CountStepper'
import { BaseItem, type BaseViewComp, ComBuyButton } from '../../ui'
import type { ExChangeShopModel } from './ExChangeShopModel'

export interface ExchangeData {
  /** id of the goods */
  readonly id: number
  readonly actId: number
}

interface Controls {
  readonly steps: ConstructorParameters<typeof CountStepper>[1]['controls']
  readonly title: string
  readonly buy: string
}

/** Handles the choice of a number of exchanges in a window, and shows the goods and their price. */
export class ExchangeCount {
  private readonly stepper: CountStepper

  constructor(
    private readonly view: BaseViewComp,
    private readonly offer: () => ExchangeData,
    private readonly controls: Controls,
  ) {
    this.stepper = new CountStepper(view, {
      controls: controls.steps,
      most: () => this.most,
      changed: () => this.show(),
    })
  }

  get count(): number {
    return this.stepper.count
  }

  private get goods(): GoodsRow | null {
    return goodsById(this.offer().id) ?? null
  }

  private get most(): number {
    const { id, actId } = this.offer()
    const model = models.YunModel.getModel<ExChangeShopModel>(actId)
    return Math.max(0, model.getLimitBuyCnt(id))
  }

  start(): void {
    this.stepper.start()
  }

  /** Shows goods and price. If the player can't pay, the price of one exchange is shown. */
  private show(): void {
    const { view, goods, controls } = this
    if (!goods) {
      return
    }
    const times = Math.max(1, this.count)
    const { cost: [code, price] = [0, 0], item, number = 1 } = goods
    view.updateLabel(controls.title, view.localized('shop.buy', [nameOfGoods(goods)]))
    view.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([item, number * times]) })
    view
      .get(controls.buy, ComBuyButton)
      ?.setActionText(view.localized('shop.buy', ['']))
      .setCost([[code, price * times]])
  }

  /** Tells whether the bag covers the price. If not, the player is told so; with `leads` the ways to the item open. */
  canPay(count: number, leads = false): boolean {
    const { cost: [code, price] = [0, 0] } = this.goods ?? {}
    return GameUtils.isEnoughItem(code, price * count, true, leads)
  }
}
