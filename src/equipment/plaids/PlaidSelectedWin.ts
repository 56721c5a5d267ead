import { models } from '../../app/registry'
import type { PlaidVO } from '../PlaidVO'
import { type PiecePick, PiecePicker } from '../pieces/PieceForge'

export type PlaidPick = PiecePick<PlaidVO>

/** Lets the player choose the stone that a forge uses up. */
export class PlaidSelectedWin extends PiecePicker<PlaidVO> {
  protected override readonly choice = 'PlaidSelected'

  protected override likes(): PlaidVO[] {
    return models.BagModel.getSimilarPlaidsInBag(this._vdata.cur, true)
  }

  protected override idOf(plaid: PlaidVO | null): number | undefined {
    return plaid?.plaid_id
  }
}
