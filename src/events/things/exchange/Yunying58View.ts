/*
 * Shows the layers of an exchange from the top down, each with its goods and, while it is closed,
 * with the condition and the amount that is still missing. The data goes down in steps: the view
 * makes an entry for each layer, and the layer's cell makes an offer for each of its goods and
 * adds whether the layer is open. A tap on goods that are for sale opens the window for the
 * exchange, which gets the ids of the goods and the event.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { YunUtils } from '../../../app/events/YunUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { canPay, nameOfGoods, priceText } from '../../../commerce/shops/cells'
import { goodsById } from '../../../commerce/shops/goods'
import { register } from '../../../engine'
import { BaseItem, XButton, XList, XListItem } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { YunBasePanel } from '../../YunBasePanel'
import type { Layer, LayerGoods, Yunying58model } from './Yunying58model'

/**
 * Limit for the scroll size of a layer's row of goods.
 */
const WIDEST = 534
const LONGEST_NAME = 8

interface LayerEntry {
  readonly layer: Layer
  readonly model: Yunying58model
}

/** Shows layers of goods, the highest one at the top. */
export class Yunying58View extends YunBasePanel<Yunying58model> {
  override initShow(): void {
    this.keepDrawn(this.drawLayers)
    this.showTimeLeft('labelTime')
    const layers = this.layers.map(({ number }) => this.actModel.checkLayerOpen(number))
    // The list is reversed, so the last open entry is the one furthest down. With false, false,
    // true, true the result is 3. If no layer is open, -1 becomes 0, the top.
    const lowestOpen = Math.max(0, layers.lastIndexOf(true))
    this.get('listView', XList)?.scrollTo(lowestOpen)
  }

  private get layers(): readonly Layer[] {
    // The copy matters, since `reverse` works in place and would turn the model's own list round.
    return [...this.actModel.shopListCfg].reverse()
  }

  private get entries(): LayerEntry[] {
    const { actModel: model } = this
    return this.layers.map((layer) => ({ layer, model }))
  }

  private drawLayers(): void {
    this.updateXList('listView', this.entries)
  }
}

/** Shows a layer with its goods, or with the condition that opens it. */
export class LayerItem extends XListItem<LayerEntry> {
  override dataChanged(): void {
    const { layer, model } = this.data
    const { number, goods } = layer
    const isOpen = model.checkLayerOpen(number)
    const price = model.priceOf(number)
    const skin = YunUtils.getActCfg(model.type)?.skin ?? 1
    this.updateImg('imgIcon', `yunying58_0#img_icon_${skin}_${isOpen ? 'l' : 'g'}`)
    this.updateLabel('labelLayer', this.localized('copy.ceng', [number]))
    // Values for the text in their order: the layer below, the price, this layer. For layer 3
    // these are 2, the price and 3.
    const condition = [number - 1, price, number]
    this.updateLabel('labelCond', isOpen ? '' : this.localized('yunying.duihuantiaojian', condition))
    const missing = [model.missingFor(number)]
    this.updateLabel('labelCost', isOpen ? '' : this.localized('yunying.haixuxiaofei', missing))
    const offers = goods.map((row): LayerOffer => ({ row, model, isOpen }))
    this.updateXList('listAward', offers).setScrollMaxSize(WIDEST, false)
  }
}

interface LayerOffer {
  readonly row: LayerGoods
  readonly model: Yunying58model
  readonly isOpen: boolean
}

/** Shows goods of a layer. The whole cell is a button. */
export class LayerGoodsItem extends XListItem<LayerOffer> {
  override initEvents(): void {
    this.setOnClickButton(this.node, this.toExchange)
  }

  private get left(): number {
    const { row, model } = this.data
    const { limit } = goodsById(row.id) ?? {}
    // A limit of 5 with 2 taken leaves 3. Goods without a limit, or with 0 as the limit, never run
    // out.
    return limit ? limit - (model.get(row.id) ?? 0) : Number.POSITIVE_INFINITY
  }

  override dataChanged(): void {
    const { row, isOpen } = this.data
    const goods = goodsById(row.id)
    // Without a row for the goods the cell is left as it is.
    if (!goods) {
      return
    }
    const { item, number = 1, cost = [0, 0], limit } = goods
    const { left } = this
    // The price plays no part here: goods that the player can't pay for still open the window, and
    // just the colour of the cost tells him.
    const isForSale = isOpen && left > 0
    // a tap on the icon explains goods that can't be exchanged yet
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([item, number]), canClick: !isForSale })
    // The cover means sold out. Goods of a closed layer don't get it as long as some are left.
    this.get('BaseItem', BaseItem)?.setShown('img_zhezhao', left <= 0)
    this.updateLabel('labelName', StringUtils.sub(nameOfGoods(goods), LONGEST_NAME))
    this.updateImg('imgCost', CfgUtils.getIconByCode(cost[0]))
    this.updateLabel('labelCost', { text: priceText(cost), colour: canPay(cost) ? COLOUR.ink : COLOUR.bad })
    // The number left is shown as 0 at least, even if more were taken than the limit allows.
    this.updateLabel('labelLimit', limit ? this.localized('welfare.xiangou2', [Math.max(0, left), limit]) : '')
    // Turned off together with the icon's own tap being turned on, so that one of the two answers.
    this.getComponent(XButton)?.setClickEnable(isForSale)
  }

  private toExchange(): void {
    // The data is read at the tap, so a cell that has got other goods since `initEvents` opens the
    // right ones.
    const { row, model } = this.data
    zq.module.open(UIID.ExChangeShopBuyWin, { id: row.id, actId: model.type })
  }
}

register('LayerItem', LayerItem)
register('LayerGoodsItem', LayerGoodsItem)
