import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BaseItem, type BaseViewComp, XList, XListItem } from '../../../ui'
import { type TargetRow, TargetState } from '../tables'
import { dueFirst, type Target } from './TargetItem'

const SECONDS = 0.3

/** Where targets come from, and what becomes of them. */
export interface TargetSource {
  readonly rows: readonly TargetRow[]
  /** draws so far */
  readonly progress: number
  /** language key below a featured prize; takes the number of draws */
  readonly decKey: string
  stateOf(row: TargetRow): TargetState
  claim(row: TargetRow): void
  /** back to the draws */
  leave(): void
}

/** Targets of a draw in `listView`, below a strip of the best of what they bring in `listBigAward`. */
export class TargetsBoard {
  private featured: readonly TargetRow[] | null = null
  private shown: readonly TargetRow[] = []
  /** the prize to which the strip was led: who looks at others stays there */
  private ledTo: number | undefined

  constructor(
    private readonly view: BaseViewComp,
    private readonly source: () => TargetSource,
  ) {}

  /** for `keepDrawn` */
  readonly draw = (): void => {
    const source = this.source()
    const { rows } = source
    this.shown = dueFirst(rows, (row) => source.stateOf(row))
    this.view.updateXList(
      'listView',
      this.shown.map((row) => this.targetOf(row, source)),
    )
    this.featured ??= rows.filter(({ show }) => show)
    const strip = this.view.updateXList(
      'listBigAward',
      this.featured.map((row) => this.prizeOf(row, source)),
    )
    const first = firstShown(this.featured.map((row) => source.stateOf(row)))
    if (first !== this.ledTo) {
      this.ledTo = first
      strip.scrollTo(first)
    }
  }

  private targetOf(row: TargetRow, { progress, stateOf }: TargetSource): Target {
    const { schedule, dec = '', reward1, reward = [] } = row
    const words = `${dec}（${Math.min(schedule, progress)}/${schedule}）`
    return { words, award: reward1 ?? reward, state: stateOf(row), press: () => this.press(row) }
  }

  /** The row may stand otherwise than when it was drawn. */
  private press(row: TargetRow): void {
    const source = this.source()
    const state = source.stateOf(row)
    if (state === TargetState.due) {
      source.claim(row)
    } else if (state === TargetState.open) {
      source.leave()
    }
  }

  private prizeOf(row: TargetRow, { decKey, stateOf }: TargetSource): FeaturedPrize {
    const choose = () => this.view.get('listView', XList)?.scrollTo(this.shown.indexOf(row), SECONDS)
    return {
      thing: row.show?.[0] as ItemPair,
      words: this.view.localized(decKey, [row.schedule]),
      isClaimed: stateOf(row) === TargetState.claimed,
      choose,
    }
  }
}

/** What can be claimed, else the last one when all were, or the first. */
function firstShown(states: readonly TargetState[]): number {
  const due = states.indexOf(TargetState.due)
  const areClaimed = states.every((state) => state === TargetState.claimed)
  return due >= 0 ? due : areClaimed ? states.length - 1 : 0
}

interface FeaturedPrize {
  readonly thing: ItemPair
  readonly words: string
  readonly isClaimed: boolean
  choose(): void
}

export class FeaturedPrizeItem extends XListItem<FeaturedPrize> {
  override initEvents(): void {
    this.makeButton(this.node, () => this.data.choose())
  }

  override dataChanged(): void {
    const { thing, words, isClaimed } = this.data
    this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(thing), canClick: false })
    this.setShown('imgGot', isClaimed)
    this.updateLabel('labCount', words)
  }
}

register('FeaturedPrizeItem', FeaturedPrizeItem)
