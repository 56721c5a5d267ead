/*
 * Fills the panel of an event whose days are split into groups, with one tab for each group. When
 * it is shown, it takes the first group and draws the tabs, the days and the buy buttons; choosing
 * another tab then changes `group` and draws only the days and buttons anew. Each list entry
 * carries the model beside its own data, so the items work out claims and purchases from the model
 * and never ask the panel. The item classes are registered under the names that the prefab gives
 * as `is`.
 */
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { markedAward, markOf } from '../../../items/marked'
import { BaseItem, XButton, XList, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { awardOfColumn, COLUMNS, ColumnState, Kept, type OrderRow, type Yunying60Model } from './Yunying60Model'

/**
 * The position is the name of the label under `descNode`: 0 stands above the day numbers, 1 to 4
 * above the four awards.
 */
const HEADINGS = ['act.tianshu', 'act.cjjl', 'act.gjjl', 'act.gjjl', 'act.gjjl'] as const
interface Entry {
  readonly model: Yunying60Model
  readonly group: number
}
interface Day extends Entry {
  readonly row: OrderRow
  /** day of the next row */
  readonly next: number | undefined
}
interface Tier extends Entry {
  readonly chargeId: number
  readonly column: number
}

/** Shows the days of an event with up to four awards, depending on the columns that the player has bought. */
export class Yunying60View extends YunBasePanel<Yunying60Model> {
  private group = 0

  /** Does nothing, since each group has a banner of its own. */
  override updateBg(): void {}

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.select(at))
  }

  override initShow(): void {
    for (const [at, words] of HEADINGS.entries()) {
      this.updateLabel(`descNode.${at}`, this.localized(words))
    }
    // Must be set before the two draws below, since both read it. An event without groups falls
    // back to 0.
    this.group = this.actModel.groups[0] ?? 0
    this.keepDrawn(this.drawTabs)
    this.keepDrawn(this.drawGroup)
    this.setListScroll()
  }

  private select(at: number): void {
    // The list reports a position, not a group number. A position without a group keeps the
    // current one, so nothing is drawn again.
    const group = this.actModel.groups[at] ?? this.group
    if (group !== this.group) {
      this.group = group
      this.keepDrawn(this.drawGroup)
    }
  }

  private drawTabs(): void {
    const { actModel: model } = this
    const { groups } = model
    this.updateXList(
      'listTab',
      groups.map((group): Entry => ({ model, group })),
    ).selectedId = groups.indexOf(this.group)
  }

  private drawGroup(): void {
    const { actModel: model, group, actId } = this
    const rows = model.rowsOf(group)
    this.updateImg('bg_top', `picture@yunying/tag/bg_${actId}_${group}`)
    // The last row gets no `next`, which is how its item knows that no line leads on from it.
    this.updateXList(
      'listView',
      rows.map((row, at): Day => ({ model, group, row, next: rows[at + 1]?.cid })),
    )
    // Columns for sale count from 1: the first charge sells column 1, and column 0 has no button.
    this.updateXList(
      'listBtn',
      model.chargesOf(group).map((chargeId, at): Tier => ({ model, group, chargeId, column: at + 1 })),
    )
  }

  /** Scrolls to the first claimable day. Without one it scrolls to the first day with a column for sale, or to the end. */
  private setListScroll(): void {
    const { actModel: model, group } = this
    const rows = model.rowsOf(group)
    // `findIndex` gives -1 when no row has the state, so the test below is for 0 or more: position
    // 0 is a valid hit.
    const [due, locked] = [ColumnState.ready, ColumnState.locked].map((state) =>
      rows.findIndex(({ cid }) => model.hasState(group, cid, state)),
    ) as [number, number]
    const at = due >= 0 ? due : locked >= 0 ? locked : rows.length
    this.get('listView', XList)?.scrollTo(at)
  }
}

export class Yunying60TabItem extends XListItem<Entry> {
  override dataChanged(): void {
    const { model, group } = this.data
    // The picture depends on the data as well as on the selection, so `selectChange` is also run
    // by hand here.
    this.showRed(model.getGainStateById(group), [10, 10])
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      const { model, group } = this.data
      this.updateImg('imgIcon', `picture@yunying/tag/tab_${this.selected ? 'l' : 'h'}_${group}_${model.type}`)
    }
  }
}

export class Yunying60Item extends XListItem<Day> {
  override dataChanged(): void {
    const { model, group, row, next } = this.data
    this.updateLabel('labelIndex', row.cid)
    this.setShown('progressNode', next !== undefined)
    // The line is filled once the next row's day is reached. With rows for days 3 and 7, the line
    // of day 3 fills when `days` is 7.
    this.setShown('img_qitian_04', next !== undefined && model.days >= next)
    // The request names the group alone, without day or column, so the same function serves all
    // awards of the row.
    const claim = () => zq.proxy.yunProxy.reqAction({ id: model.type, key: group })
    for (const column of COLUMNS) {
      const state = model.getGainState(group, row.cid, column)
      const mark = markOf(state === ColumnState.ready, state === ColumnState.claimed)
      // Just the first award of a column is shown. A column without awards leaves `thing`
      // undefined.
      const [thing] = markedAward(awardOfColumn(row, column).slice(0, 1), mark, claim)
      this.get(`awardItem${column}`, BaseItem, { data: thing })
    }
  }
}

/** Sells a column. */
export class Yunying60BuyItem extends XListItem<Tier> {
  /**
   * The charge is read at the tap, not when the handler is set, so an item that gets new data
   * sells the right column.
   */
  override initEvents(): void {
    this.setOnClickButton('btnBuy', () => models.ChargeModel.getGiftByChargeId(this.data.chargeId, 0))
  }

  override dataChanged(): void {
    const { model, group, column, chargeId } = this.data
    const { money = 0 } = models.ChargeModel.getChargeCfg(chargeId) ?? {}
    // The button stays visible after the purchase, but with other words and no clicks. Before it,
    // the label carries the price, which is 0 if the charge has no config.
    const isBought = model.getState(group, column, Kept.isBought) === 1
    this.get('btnBuy', XButton)
      ?.setBtnLabel(isBought ? this.localized('welfare.yigoumai') : this.localized('act.ygm', [money]))
      .setClickEnable(!isBought, true)
  }
}

register('Yunying60TabItem', Yunying60TabItem)
register('Yunying60Item', Yunying60Item)
register('Yunying60BuyItem', Yunying60BuyItem)
