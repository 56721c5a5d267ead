/*
 * Sells a chain of packs, one at a time, and lets the player pick items for their places. A tapped
 * place opens `CaiLiaoChooseWin`, which sends its result back as the event 'ChooseItem'; the view
 * then asks the server to save it, and the model's data decide what is drawn. The pack on sale is
 * the model's `current`, so the next one follows when that is bought, and the view closes once
 * none is left.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ChooseThingWin } from '../../commerce/gifts/ChooseThingWin'
import { tellOrderedChoice } from '../../commerce/gifts/orderedChoice'
import { placeKey } from '../../commerce/gifts/rules'
import { register } from '../../engine'
import { goldenPrice, stampGone, XButton, XListItem } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import type { CaiLiaoTeHuiModel, ChainRow } from './CaiLiaoTeHuiModel'

export interface PlaceData {
  readonly items: readonly ItemPair[]
  /** number of the place, from 0 */
  readonly index: number
  /** id of the pack */
  readonly idx: number
  readonly actId?: number
}
export interface Chosen {
  readonly choose: number
  readonly index: number
  readonly idx: number
}

/** Sells the next pack, with the items that the player has chosen. */
export class CaiLiaoTeHuiView extends YunBasePanel<CaiLiaoTeHuiModel> {
  override initEvents(): void {
    this.onModelEvent(this.actId, this.leaveWhenSold)
    this.setOnClickButton('btnBuy', this.buy)
    this.addEvent('ChooseClick', (_, data) => {
      const { items, index, idx } = data as PlaceData
      const { current } = this.actModel
      // Places without items, and taps after the last purchase, open nothing.
      if (items.length > 0 && current) {
        zq.module.open(UIID.CaiLiaoChooseWin, { actId: this.actId, items, index, idx })
        tellOrderedChoice(current.recharge_id)
      }
    })
    this.addEvent('ChooseItem', (_, { choose, index, idx }) => {
      // Saved counting from 1, so that 0 can mean no choice: the third item, `choose` 2, is saved
      // as '3', and `chosenAt` takes 1 off again.
      zq.proxy.yunProxy.reqAction({ id: this.actId, key: placeKey(idx, index), value: String(choose + 1) })
    })
  }

  override initShow(): void {
    this.keepDrawn(this.drawPack)
    this.showTimeLeft('labTime')
    // Covers a view that is opened when all packs are already sold, without waiting for a model
    // event.
    this.leaveWhenSold()
  }

  private leaveWhenSold(): void {
    if (!this.actModel.current) {
      this.close()
      zq.gms.dispatchEvent('ExploreActChange')
    }
  }

  private drawPack(): void {
    const { actModel: model } = this
    // After the last purchase the last pack stays drawn; only an empty table draws nothing.
    const row = model.current ?? model.rows.at(-1)
    if (!row) {
      return
    }
    this.updateLabel('labPack', this.localized('recharge.packOf', [row.id, model.rows.length]))
    this.updateXList('listAward', this.cells(row))
    this.updateXList(
      'listLater',
      model.rows.filter(({ id }) => id > row.id),
    )
    this.drawButton(row)
  }

  private cells(row: ChainRow): object[] {
    const { actModel: model } = this
    // An open place has no `vo` but keeps its items, which the window needs for the choice. The
    // fixed items follow after the places.
    const places = row.material.map((items, index) => {
      const chosen = model.chosenAt(row, index)
      return { vo: chosen ? GameUtils.createOneProp(chosen) : null, idx: row.id, index, items, canClick: true }
    })
    return [...places, ...GameUtils.createProps(row.props).map((vo) => ({ vo }))]
  }

  private drawButton({ recharge_id }: ChainRow): void {
    // A missing price counts as 0, so the pack is shown as free.
    const { money = 0 } = models.ChargeModel.getChargeCfg(recharge_id) ?? {}
    const isOver = !this.actModel.current
    this.setShown('btnBuy', !isOver)
    this.get('btnBuy', XButton)?.setBtnLabel(money > 0 ? goldenPrice(money) : '')
    this.setShown('freeLab', money === 0)
    stampGone(this, 'imgDone', isOver, { money })
  }

  private buy(): void {
    const { actModel: model } = this
    const row = model.current
    // Checked before the price, so a free pack needs its choices too. A pack without places counts
    // as chosen.
    if (row && !model.isChosen(row)) {
      zq.module.toast('bag.xuanzedaoju', true)
    } else if (row && models.ChargeModel.getChargeCfg(row.recharge_id)?.money) {
      shared.SdkUtils?.pay(row.recharge_id)
    } else if (row) {
      zq.proxy.activity.reqBuy(row.recharge_id, 1)
    }
  }
}

/** Shows a pack that can't be bought before the previous ones. */
export class LaterPackItem extends XListItem<ChainRow> {
  override dataChanged(): void {
    const { id, props, material } = this.data
    // Tells only the number of places to choose; the list below holds the fixed items.
    this.updateLabel('labPack', this.localized('recharge.laterPack', [id, material.length]))
    this.updateXList('listAward', GameUtils.createProps(props))
  }
}

register('LaterPackItem', LaterPackItem)

/** Lets the player choose the item for a place of the pack. */
export class CaiLiaoChooseWin extends ChooseThingWin<PlaceData> {
  protected override get things(): readonly ItemPair[] {
    return this._vdata.items
  }

  protected onChosen(choose: number): void {
    const { index, idx } = this._vdata
    // The window saves nothing itself; the view that listens adds the event's id and sends the
    // request.
    zq.gms.dispatchEvent('ChooseItem', { choose, index, idx })
  }
}
