/*
 * Shows the sets of fish with their points and a bar for how many kinds have been caught. drawSets
 * orders the sets by state and passes each with the model to an item, which looks its state up in
 * the model whenever it is needed. A tap on a complete set requests its activation; for the other
 * states the item only shows a hint.
 */
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { XButton, XListItem } from '../../ui'
import type { FishCell } from './FishItem'
import './FishItem'
import { FetterState, type FishingModel } from './FishingModel'
import { FishingPanel } from './FishingPanel'
import type { FetterRow } from './tables'

const ORDER = [FetterState.ready, FetterState.open, FetterState.active] as const
/**
 * Width counted for one fish, and the widest the row may get: three fish need 270 and fit, four
 * need 360 and make the row scroll.
 */
const [FISH, WIDEST] = [90, 285] as const

interface FetterEntry {
  readonly row: FetterRow
  readonly model: FishingModel
}

/** Lists sets of fish: a complete set pays points. */
export class FishingTujianView extends FishingPanel {
  override initShow(): void {
    this.updateLabel('titleTxt', this.text('dytj'))
    this.updateLabel('tipsTxt', this.text('sjjd'))
    this.keepDrawn(this.drawSets)
  }

  private drawSets(): void {
    const model = this.actModel
    // One pass for each state puts complete sets first, unfinished ones next and active ones last.
    // Within a state the model's order remains.
    const rows = ORDER.flatMap((state) => model.fetters.filter(({ id }) => model.getTujianState(id) === state))
    this.updateXList(
      'listView',
      rows.map((row): FetterEntry => ({ row, model })),
    )
    // At least 1, so an empty table doesn't lead to a division by zero. The cap on the next line
    // keeps the bar from passing its end.
    const kinds = Math.max(1, model.fishCategoryCount)
    const caught = Math.min(kinds, model.fishPackageArr.length)
    this.get('bar', ProgressBar, { progress: caught / kinds })
    this.updateLabel('barTxt', `${caught}/${kinds}`)
  }
}

export class FishingFetterItem extends XListItem<FetterEntry> {
  override initEvents(): void {
    this.setOnClickButton('btn', this.onTap)
  }

  private get state(): number {
    return this.data.model.getTujianState(this.data.row.id)
  }

  override dataChanged(): void {
    const { row, model } = this.data
    const { state } = this
    this.updateLabel('title', row.name)
    this.updateLabel('jifen', `${model.text('dyjf')}+${row.integral}`)
    this.setShown('sign', state === FetterState.active)
    this.setShown('btn', state !== FetterState.active)
    this.get('btn', XButton)
      ?.setBtnLabel(this.localized('role.jh'))
      .setGrayScale(state === FetterState.open)
      .showRed(state === FetterState.ready)
    this.updateXList(
      'listFish',
      row.group_id.map((id) => this.cellOf(id)),
    ).setScrollMaxSize(WIDEST, row.group_id.length * FISH > WIDEST)
  }

  /**
   * A fish not yet caught is drawn grey with 0 percent and place 0, and its tips offer neither
   * rank nor sharing.
   */
  private cellOf(id: number): FishCell {
    const { model } = this.data
    const own = model.getPackageFishInfo(id)
    const tips = { tipsShowRank: !!own, tipsShowShare: !!own }
    const { perfect: percent = 0, order = 0 } = own ?? {}
    return { actId: model.type, id, percent, rankTag: order, showName: true, isGray: !own, ...tips }
  }

  private onTap(): void {
    const { row, model } = this.data
    if (this.state === FetterState.active) {
      zq.module.toast('explore.yijihuo', true)
    } else if (this.state === FetterState.ready) {
      model.reqActiveFetter(row.id)
    } else {
      zq.module.toast(model.text('tjwmz'))
    }
  }
}

register('FishingFetterItem', FishingFetterItem)
