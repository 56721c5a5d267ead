/*
 * Asks before a spirit is moved out of the treasure that holds it, and sends the move once it is
 * confirmed. The base class gets the text, the piece and both holders from the getters here.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { MoveQuestion } from '../../equipment/MoveQuestion'
import type { Holder } from '../../items/headOf'
import type { SpiritVO } from '../SpiritVO'
import type { TreasureVO } from '../TreasureVO'

export interface SpiritMove {
  /** the treasure that gets it */
  readonly vo: TreasureVO
  readonly other: { readonly itemSpirit: SpiritVO }
}

/** A spirit goes from one treasure to another. */
export class SpiritReplaceWin extends MoveQuestion<SpiritMove> {
  protected override get words(): string {
    return this.localized('equip.spirit_replace_prompt', [this.piece.owner?.name ?? ''])
  }

  protected override get piece(): SpiritVO {
    return this._vdata.other.itemSpirit
  }

  protected override get from(): Holder | null {
    return this.piece.seenWith
  }

  protected override get to(): Holder {
    const { vo } = this._vdata
    // A treasure that someone wears is represented by its wearer, an unworn one by itself.
    return vo.owner ?? vo
  }

  protected override move(): void {
    // The spirit keeps its own hole number in the new treasure.
    GameUtils.reqSpiritUp(this.piece, this.piece.hole, this._vdata.vo)
  }
}
