/*
 * Gives MoveQuestion what it needs to confirm that a soul leaves one partner for another: the
 * wording, the soul, both partners and the request. The giving partner is not passed in but read
 * from the soul's owner.
 */
import { zq } from '../../../app/zq'
import type { CardVO } from '../../../partners/CardVO'
import { MoveQuestion } from '../../MoveQuestion'
import type { SoulVO } from '../../SoulVO'

export interface SoulMove {
  /** partner that gets the soul */
  readonly vo: CardVO
  readonly other: { readonly index: number; readonly soul: SoulVO }
}

/** Asks before a soul moves from one partner to another. */
export class SoulReplaceWin extends MoveQuestion<SoulMove> {
  protected override get words(): string {
    return this.localized('equip.soul_replace_prompt', [this.from?.name ?? ''])
  }

  protected override get piece(): SoulVO {
    return this._vdata.other.soul
  }

  protected override get from() {
    return this.piece.owner
  }

  protected override get to(): CardVO {
    return this._vdata.vo
  }

  protected override move(): void {
    // The index is the slot of the receiving partner, not the slot that the soul leaves.
    zq.proxy.partner.reqSoulWear(this.to, this._vdata.other.index, this.piece)
  }
}
