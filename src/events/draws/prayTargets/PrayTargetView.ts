import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { EventConfig } from '../../tables'
import { YunBasePanel } from '../../YunBasePanel'
import { TargetState } from '../tables'
import { dueFirst, type Target, TargetItem } from '../targets/TargetItem'
import type { PrayTargetModel, PrayTargetRow } from './PrayTargetModel'

const SHOWS_THINGS = 1
const [WORDS, NUMBERS] = ['ebeae7', 'c2ff87'] as const

/** Awards for points that draws of other events bring. */
export class PrayTargetView extends YunBasePanel<PrayTargetModel> {
  override initEvents(): void {
    this.onModelEvent(this.actId, this.updateView)
  }

  override initShow(): void {
    const config = this.config as EventConfig & { readonly show_way?: number; readonly [field: string]: unknown }
    const isShown = config.show_way === SHOWS_THINGS
    this.get('listAward', isShown)
    if (isShown) {
      const things = (config[this.actModel.show] ?? []) as readonly ItemPair[]
      this.updateXList('listAward', GameUtils.createProps(things, undefined, { HideCount: true }))
    }
    this.updateView()
  }

  private updateView(): void {
    const { actModel: model } = this
    const rows = dueFirst(model.rows, (row) => model.getState(row))
    this.updateXList(
      'listView',
      rows.map((row): PrayTarget => ({ row, model, skip: this.config.skip })),
    )
    model.checkCanGetRed()
    this.onSecond()
  }

  override onSecond(): void {
    const left = models.YunModel.getActLeftTime(this.actId)
    if (left <= 0) {
      this.close()
      return
    }
    this.updateRichText('labTime', [
      { text: this.localized('welfare.huodongshengyushijian'), textColor: WORDS },
      { text: DateUtils.getFormatBySecond3_2(left), textColor: NUMBERS },
    ])
  }
}

interface PrayTarget {
  readonly row: PrayTargetRow
  readonly model: PrayTargetModel
  readonly skip: string | undefined
}

export class PrayTargetItem extends TargetItem<PrayTarget> {
  protected override get target(): Target {
    const { row, model } = this.data
    const { dec = '', schedule } = row
    return {
      words: `${dec}（${model.pro}/${schedule}）`,
      award: row[model.reward] ?? [],
      state: model.getState(row),
      press: () => this.press(),
    }
  }

  private press(): void {
    const { row, model, skip } = this.data
    const state = model.getState(row)
    if (state === TargetState.due) {
      zq.proxy.yunProxy.reqAction({ id: model.type, key: row.id })
    } else if (state === TargetState.open && skip) {
      zq.module.open(Number(skip))
    }
  }
}

register('PrayTargetItem', PrayTargetItem)
