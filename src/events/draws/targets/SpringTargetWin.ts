import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../../ui'
import type { YunActModel } from '../../YunActModel'
import { YunActId } from '../../YunyingConst'
import { type TargetRow, TargetState } from '../tables'
import { dueFirst, type Target } from './TargetItem'

const CLAIM = 2
const SECONDS = 0.3
/** where the models keep the number of draws */
const DRAWS = 1
const YUANXIAO_DRAWS = 5

/** An event's model with targets for its draws. */
export interface TargetsModel extends YunActModel {
  /** name of the table with its targets */
  readonly Achieve: string
  getTargetState(row: TargetRow): TargetState
}

export interface TargetsData {
  readonly actId: number
  readonly model: TargetsModel
  /** language key below a featured prize; takes the number of draws */
  readonly decKey: string
}

/** Awards for so many draws of an event, below a strip of the best of them. */
export class SpringTargetWin extends BaseWinComp<TargetsData> {
  private featured: readonly TargetRow[] | null = null
  private shown: readonly TargetRow[] = []

  /** Hook: what tells a row apart. */
  protected keyOf({ id }: TargetRow): number {
    return id
  }

  /** Hook: all targets. */
  protected get rows(): readonly TargetRow[] {
    const { model } = this._vdata
    return model.getCfg()?.get(model.Achieve)?.values ?? []
  }

  private get progress(): number {
    const { model, actId } = this._vdata
    return model.get(actId === YunActId.Yuanxiao ? YUANXIAO_DRAWS : DRAWS) ?? 0
  }

  private stateOf(row: TargetRow): TargetState {
    return this._vdata.model.getTargetState(row)
  }

  override initEvents(): void {
    this.onModelEvent(this._vdata.model.type, this.updateView)
  }

  override initView(): void {
    this.updateView()
  }

  private updateView(): void {
    this.shown = dueFirst(this.rows, (row) => this.stateOf(row))
    this.updateXList(
      'listView',
      this.shown.map((row) => this.targetOf(row)),
    )
    this.featured ??= this.rows.filter(({ show }) => show)
    const strip = this.updateXList(
      'listBigAward',
      this.featured.map((row): FeaturedPrize => this.prizeOf(row)),
    )
    const { firstShown } = this
    this.scheduleOnce(() => strip.scrollTo(firstShown))
  }

  private targetOf(row: TargetRow): Target {
    const { schedule, dec = '', reward1 = [] } = row
    const words = `${dec}（${Math.min(schedule, this.progress)}/${schedule}）`
    return { words, award: reward1, state: this.stateOf(row), press: () => this.press(row) }
  }

  private prizeOf(row: TargetRow): FeaturedPrize {
    return {
      thing: row.show?.[0] as ItemPair,
      words: this.localized(this._vdata.decKey, [row.schedule]),
      isClaimed: this.stateOf(row) === TargetState.claimed,
      choose: () => this.find(row),
    }
  }

  /** Of the strip: what can be claimed, else the last one when all were, or the first. */
  private get firstShown(): number {
    const states = (this.featured ?? []).map((row) => this.stateOf(row))
    const due = states.indexOf(TargetState.due)
    const areClaimed = states.every((state) => state === TargetState.claimed)
    return due >= 0 ? due : areClaimed ? states.length - 1 : 0
  }

  private find(row: TargetRow): void {
    const at = this.shown.findIndex((one) => this.keyOf(one) === this.keyOf(row))
    this.get('listView', XList)?.scrollTo(at, SECONDS)
  }

  private press(row: TargetRow): void {
    const state = this.stateOf(row)
    if (state === TargetState.due) {
      zq.proxy.yunProxy.reqAction({ id: this._vdata.actId, action: CLAIM, key: this.keyOf(row) })
    } else if (state === TargetState.open) {
      this.close()
    }
  }
}

interface FeaturedPrize {
  readonly thing: ItemPair
  readonly words: string
  readonly isClaimed: boolean
  choose(): void
}

export class FeaturedPrizeItem extends XListItem<FeaturedPrize> {
  override initEvents(): void {
    this.setOnClickButton(this.node, () => this.data.choose(), undefined, undefined, true)
  }

  override dataChanged(): void {
    const { thing, words, isClaimed } = this.data
    this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(thing), canClick: false })
    this.get('imgGot', isClaimed)
    this.updateLabel('labCount', words)
  }
}

register('FeaturedPrizeItem', FeaturedPrizeItem)
