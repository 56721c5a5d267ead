/*
 * Supplies the question window with a beast soul, its present wearer and the next one. The present
 * wearer is the owner of the soul, and the next one comes from the window's data.
 */
import type { Views } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Holder } from '../../items/headOf'
import type { CardVO } from '../../partners/CardVO'
import type { BeastSoulVO } from '../BeastSoulVO'
import { MoveQuestion } from '../MoveQuestion'

/** Asks before a beast soul moves from one partner to another. */
export class BeastSoulReplaceWin extends MoveQuestion<Views['BeastSoulReplaceWin']> {
  protected override get words(): string {
    return this.localized('equip.beast_replace_prompt', [(this.from as CardVO | null)?.name ?? ''])
  }

  protected override get piece(): BeastSoulVO {
    return this._vdata.other.itemBeastSoul
  }

  protected override get from(): Holder | null {
    return this.piece.owner as Holder | null
  }

  protected override get to(): CardVO {
    return this._vdata.vo
  }

  protected override move(): void {
    // The hole is the soul's own, so it keeps its number when the wearer changes.
    zq.proxy.partner.reqBeastSoulWear(this.to.code, this.piece.realId, this.piece.beast)
  }
}
