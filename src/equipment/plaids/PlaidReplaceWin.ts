/*
 * Supplies the words, the stone and both partners for the question about a move, and sends the
 * request that carries it out. The giver is read from the stone's owner, the receiver from the
 * window's data.
 */
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { MoveQuestion } from '../MoveQuestion'
import type { PlaidVO } from '../PlaidVO'

export interface PlaidMove {
  /** partner that gets the stone */
  readonly vo: CardVO
  readonly other: { readonly itemPlaid: PlaidVO }
}

/** Asks before a stone moves from one partner to another. */
export class PlaidReplaceWin extends MoveQuestion<PlaidMove> {
  protected override get words(): string {
    return this.localized('equip.palid_replace_prompt', [this.from?.name ?? ''])
  }

  protected override get piece(): PlaidVO {
    return this._vdata.other.itemPlaid
  }

  protected override get from() {
    return this.piece.owner
  }

  protected override get to(): CardVO {
    return this._vdata.vo
  }

  protected override move(): void {
    const { plaid_id, slot } = this.piece
    // The request names the receiver and not the giver. The stone keeps its slot number.
    zq.proxy.partner.reqPlaidWear(this.to.code, plaid_id, slot)
  }
}
