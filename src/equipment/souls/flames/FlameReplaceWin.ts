/*
 * Gives MoveQuestion what it needs to confirm that a flame leaves one soul for another. Each side
 * is represented by the partner who wears the soul, or by the soul itself if nobody wears it.
 */
import { zq } from '../../../app/zq'
import type { FlameVO } from '../../FlameVO'
import { MoveQuestion } from '../../MoveQuestion'
import type { SoulVO } from '../../SoulVO'

export interface FlameMove {
  /** soul that gets the flame */
  readonly vo: SoulVO
  readonly other: { readonly flame: FlameVO }
}

/** Asks before a flame moves from one soul to another. */
export class FlameReplaceWin extends MoveQuestion<FlameMove> {
  protected override get words(): string {
    const soul = this.piece.owner
    // A soul B worn by partner A reads "A/B"; without a wearer it reads just "B".
    const wearer = soul?.owner ? `${soul.owner.name}/` : ''
    return this.localized('equip.flame_replace_prompt', [`${wearer}${soul?.name ?? ''}`])
  }

  protected override get piece(): FlameVO {
    return this._vdata.other.flame
  }

  protected override get from() {
    return this.piece.owner?.owner ?? this.piece.owner
  }

  protected override get to() {
    return this._vdata.vo.owner ?? this._vdata.vo
  }

  protected override move(): void {
    zq.proxy.partner.reqWearSoulFire(this.piece.uid, this._vdata.vo.soul_id)
  }
}
