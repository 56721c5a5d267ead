import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { ClaimButton, XListItem } from '../../../ui'

export interface Target {
  readonly words: string
  readonly award: readonly ItemPair[]
  readonly state: Claim
  /** opens the draws, or claims the award */
  press(): void
}

const ORDER: readonly Claim[] = [Claim.ready, Claim.pending, Claim.claimed]

/** Sorts targets: claimable ones first, then open ones, then claimed ones. */
export const dueFirst = <Row>(rows: readonly Row[], stateOf: (row: Row) => Claim): Row[] =>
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
    this.updateLabel('labDec', words)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.get('btnGet', ClaimButton, { state })
  }
}

register('TargetItem', TargetItem)
