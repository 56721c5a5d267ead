/*
 * Supplies the general bag of pieces with a partner's stones. The base class keeps the selected
 * slot and draws the lists, while the getters here read the partner and the models again at each
 * use. Putting on and taking off send a request, and a stone worn by another partner goes through
 * a question window first.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import type { PlaidVO } from '../PlaidVO'
import { PieceBag, type PieceSlot, type PlaceOf } from '../pieces/PieceBag'
import { plaidName } from './plaidName'

export type PlaidSlot = PlaceOf<CardVO>

/** Lets the player choose the stones for a partner's slots. */
export class PlaidBagWin extends PieceBag<CardVO, PlaidVO> {
  protected override readonly hint = 'equip.gogetSx'

  protected override get ways() {
    return zq.cfg.get('Equip').get('Config').skip_module2
  }

  private get partner(): CardVO {
    return this._vdata.vo
  }

  override get inside(): PlaidVO {
    return this.partner.getPlaid(this.slot, true) as PlaidVO
  }

  protected override slots(): PieceSlot[] {
    // The base class matches the entry at index 0 with slot 1, so the stones have to come in slot
    // order, with an entry for empty slots too.
    return this.partner.getPlaids().map((piece) => ({ piece, name: plaidName(this, piece) }))
  }

  protected override free(): PlaidVO[] {
    return models.BagModel.getPlaidsInBagBySlot(this.slot)
  }

  protected override taken(): PlaidVO[] {
    return models.CardModel.getWearedPlaids(false, this.slot, this.partner.code)
  }

  override isInside({ plaid_id }: PlaidVO): boolean {
    // The piece of an empty slot isn't real, so its id must not count as a match.
    return this.inside.isReal && plaid_id === this.inside.plaid_id
  }

  override takeOut(): void {
    zq.proxy.partner.reqPlaidTakeOff(this.partner.code, this.slot)
  }

  override putIn({ plaid_id }: PlaidVO): void {
    zq.proxy.partner.reqPlaidWear(this.partner.code, plaid_id, this.slot)
  }

  override move(itemPlaid: PlaidVO): void {
    zq.module.open(UIID.PlaidReplaceWin, { vo: this.partner, other: { itemPlaid } })
  }
}
