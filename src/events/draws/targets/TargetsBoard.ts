import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BaseItem, type BaseViewComp, XList, XListItem } from '../../../ui'
import type { TargetRow } from '../tables'
import { dueFirst, type Target } from './TargetItem'

const SECONDS = 0.3

/** Data and actions of a list of targets. */
export interface TargetSource {
  readonly rows: readonly TargetRow[]
  /** number of draws so far */
  readonly progress: number
  /** text key below a large prize; the parameter is the number of draws */
  readonly decKey: string
  stateOf(row: TargetRow): Claim
  claim(row: TargetRow): void
  /** closes the window, so that the player can draw */
  leave(): void
}

/** Draws the targets in `listView`, and a strip of their best prizes above in `listBigAward`. */
export class TargetsBoard {
  private featured: readonly TargetRow[] | null = null
  private shown: readonly TargetRow[] = []
  /** prize to which the strip was last scrolled; it doesn't scroll again, since the player may look at others */
  private ledTo: number | undefined

  constructor(
    private readonly view: BaseViewComp,
    private readonly source: () => TargetSource,
  ) {}

  /** draws the list; for `keepDrawn` */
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

  /** Handles the button of a target by its present state, which may have changed since the drawing. */
  private press(row: TargetRow): void {
    const source = this.source()
    const state = source.stateOf(row)
    if (state === Claim.ready) {
      source.claim(row)
    } else if (state === Claim.pending) {
      source.leave()
    }
  }

  private prizeOf(row: TargetRow, { decKey, stateOf }: TargetSource): FeaturedPrize {
    const choose = () => this.view.get('listView', XList)?.scrollTo(this.shown.indexOf(row), SECONDS)
    return {
      thing: row.show?.[0] as ItemPair,
      words: this.view.localized(decKey, [row.schedule]),
      isClaimed: stateOf(row) === Claim.claimed,
      choose,
    }
  }
}

/**
 * Gives the place of the first claimable target. If there is none, the first target is given, or the last one once all are
 * claimed.
 */
function firstShown(states: readonly Claim[]): number {
  const due = states.indexOf(Claim.ready)
  const areClaimed = states.every((state) => state === Claim.claimed)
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
