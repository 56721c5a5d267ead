/*
 * Offers a trader's goods, lets the player mark one and passes the choice on as a slot number.
 * Each cell tells a short touch, which chooses, from a long one, which shows details; the window
 * remembers the index of the chosen cell. Buying checks the price before the proxy is called, and
 * the window closes when the server has confirmed the trade. At a lattice that is not open, the
 * goods can be looked at but not chosen.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { game, register, TouchEventName } from '../../engine'
import type { GoodVO } from '../../items/GoodVO'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

const [ENOUGH, TOO_FEW] = ['#5E3A28', '#CC332F']
/** milliseconds after which a touch shows the item's details instead of choosing it */
const LONG = 300

interface Ware {
  readonly vo: GoodVO
  /** the item can be taken now */
  readonly isOpen: boolean
}

/** An item of the trader. */
export class RuinsTraderItem extends XListItem<Ware> {
  /**
   * Before the first touch the elapsed time is infinite, which counts as long.
   */
  private touchedAt = Number.NEGATIVE_INFINITY

  override initEvents(): void {
    this.node.on(TouchEventName.Start, () => this.onTouchStart(), this)
    this.setChanging(() => this.isToChoose())
  }

  private onTouchStart(): void {
    this.touchedAt = game.clock.now()
  }

  private isToChoose(): boolean {
    // With LONG at 300, a touch of 120 ms chooses an open item, and one of 450 ms shows its
    // details and leaves the choice unchanged.
    const isShort = game.clock.now() - this.touchedAt <= LONG
    if (!isShort) {
      zq.display.openTips(this.data.vo.good)
    }
    return isShort && this.data.isOpen
  }

  override dataChanged(): void {
    const { good, cost } = this.data.vo
    // A good without a cost gets code 0 and price 0, and with them an empty icon.
    const [code, price] = [cost?.code ?? 0, Number(cost?.count ?? 0)]
    this.get('BaseItem', BaseItem, { data: good })
    this.updateImg('imgMoney', code ? CfgUtils.getIconByCode(code) : '', false)
    const label = this.updateLabel('labCost', MathUtls.toOneSimple(price))
    if (label) {
      label.colour = models.BagModel.getItemCount(code) >= price ? ENOUGH : TOO_FEW
    }
    // New data in a cell does not change the mark by itself, so it is drawn again to match
    // `selected`.
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelected', this.selected)
  }
}

/** A trader, who gives the player one of the items. */
export class RuinsTraderWin extends BaseWinComp<{ readonly relationId: number }> {
  private chosen = -1

  override initEvents(): void {
    this.setOnClickButton('btnReturn', this.close)
    // Slot 0 passes the trader by without taking a good.
    this.setOnClickButton('btnGo', () => zq.proxy.ruins.onReqGoodsBuy(this.lattice, 0))
    this.setOnClickButton('btnBuy', this.buy)
    this.onResActionSuc(Ask.tradeInRuins, this.close)
  }

  private get lattice(): number {
    return this._vdata.relationId
  }

  override initView(): void {
    const isOpen = RuinsModel.ins.getItemState(this.lattice) === RuinsEnum.ItemState.Undecided
    this.setShown('btnGo', isOpen)
    this.setShown('btnBuy', isOpen)
    this.setShown('btnReturn', !isOpen)
    const wares = RuinsModel.ins.getGoods(this.lattice).map((vo): Ware => ({ vo, isOpen }))
    this.updateXList('listGoods', wares)?.setSelectHandler((_: unknown, index: number) => {
      this.chosen = index
    })
  }

  private buy(): void {
    // With nothing chosen, index -1 finds no good, so -1 goes to the proxy, which shows the
    // prompt. Index 2 finds the third good and, if the player can pay, is sent as slot 3.
    const { cost } = RuinsModel.ins.getGoods(this.lattice)[this.chosen] ?? {}
    if (!cost || GameUtils.isEnoughItem(cost.code, Number(cost.count), true, true)) {
      zq.proxy.ruins.onReqGoodsBuy(this.lattice, cost ? this.chosen + 1 : -1)
    }
  }
}

register('RuinsTraderItem', RuinsTraderItem)
