/*
 * Connects the general forge to stones. The base class keeps the chosen material and redraws, and
 * this class opens the picker, sends the request and builds the preview. The choice comes back
 * from the picker as the event named in `choice`.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { PlaidVO } from '../PlaidVO'
import { PieceForge } from '../pieces/PieceForge'

/** Raises the level of a stone with a second stone of the same kind. */
export class PlaidForgeWin extends PieceForge<PlaidVO> {
  protected override readonly choice = 'PlaidSelected'
  /**
   * Success of either request clears the material and redraws the window.
   */
  protected override readonly forged = [Ask.forgeWornPlaid, Ask.raisePlaid]

  protected override get canForge(): boolean {
    return models.BagModel.checkPlaidCanUp(this.piece)
  }

  protected override openPicker(selected: PlaidVO | null): void {
    zq.module.open(UIID.PlaidSelectedWin, { cur: this.piece, selected })
  }

  protected override forge(material: PlaidVO): void {
    const { piece: plaid } = this
    const costs = [{ key: material.slot, value: material.plaid_id }]
    // A worn stone is addressed by its owner and slot, a loose one by itself.
    if (plaid.owner) {
      GameUtils.reqPlaidUpgrade(plaid.owner, costs, plaid.slot)
    } else {
      GameUtils.reqPlaidUpgrade(plaid, costs)
    }
  }

  protected override best(): PlaidVO {
    const { piece: plaid } = this
    const last = zq.cfg.get('Equip').get('EquipPlaid').get(plaid.code)?.getLast()
    // Changes a clone, so the stone in the window keeps its level. Without a last entry in the
    // table, the preview stays at the present level.
    return plaid.clone(null).update({ level: last?.cid ?? plaid.level, plaid_id: 0 }, true)
  }
}
