import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BtnColorType, XButton, XListItem } from '../../../ui'
import { TargetState } from '../tables'

const BADGE = [-7, -2] as const

export interface Target {
  readonly words: string
  readonly award: readonly ItemPair[]
  readonly state: TargetState
  /** opens the draws, or claims the award */
  press(): void
}

const ORDER: readonly TargetState[] = [TargetState.due, TargetState.open, TargetState.claimed]

/** Sorts targets: claimable ones first, then open ones, then claimed ones. */
export const dueFirst = <Row>(rows: readonly Row[], stateOf: (row: Row) => TargetState): Row[] =>
  ORDER.flatMap((state) => rows.filter((row) => stateOf(row) === state))

/** Shows a target of an event with its award, and a button to claim it or to open the draws. */
export class TargetItem<Data = Target> extends XListItem<Data> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => this.target.press())
  }

  /** Hook: gives the target of an entry, for lists with other data. */
  protected get target(): Target {
    return this.data as unknown as Target
  }

  override dataChanged(): void {
    const { words, award, state } = this.target
    const isDue = state === TargetState.due
    this.updateLabel('labDec', words)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.setShown('imgGot', state === TargetState.claimed)
    this.setShown('btnGet', state !== TargetState.claimed)
    this.get('btnGet', XButton)
      ?.setBtnLabel(this.localized(isDue ? 'common.claim' : 'common.go'))
      .setDefaultBgByType(isDue ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .showRed(isDue, BADGE)
  }
}

register('TargetItem', TargetItem)
