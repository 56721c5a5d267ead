/*
 * Fills in a confirmation about moving a treasure: the window data `{ vo, other }` yields the
 * piece, its present owner and the new wearer, and `twinOf` picks the artifact or relic side for
 * both the words and the move.
 */
import { MoveQuestion } from '../../equipment/MoveQuestion'
import type { CardVO } from '../../partners/CardVO'
import type { TreasureVO } from '../TreasureVO'
import { twinOf } from '../twins'

export interface TreasureMove {
  readonly vo: TreasureVO
  /** the new wearer */
  readonly other: { readonly curPartner: CardVO }
}

/** An artifact or relic goes from one partner to another. */
export class ArtifaceReplaceWin extends MoveQuestion<TreasureMove> {
  protected override get words(): string {
    return this.localized(twinOf(this.piece).words.move, [this.from?.name ?? ''])
  }

  protected override get piece(): TreasureVO {
    return this._vdata.vo
  }

  protected override get from() {
    return this.piece.owner
  }

  protected override get to(): CardVO {
    return this._vdata.other.curPartner
  }

  /**
   * A piece without an owner is moved from code 0.
   */
  protected override move(): void {
    twinOf(this.piece).move(this.from?.code ?? 0, this.to.code)
  }
}
