/*
 * Raises a spirit by one level at the cost of another, and holds the picker for that other one.
 * The picker's choice reaches the forge through the event that both classes name in `choice`, so
 * the two names must stay equal. After a success the forge starts again with the raised spirit, or
 * gives way to the window for several materials.
 */
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { PieceForge, type PiecePick, PiecePicker } from '../../equipment/pieces/PieceForge'
import type { SpiritVO } from '../SpiritVO'
import { openForge, takesMany } from './openForge'

/** A spirit gains a level by its like. */
export class SpiritForgeWin extends PieceForge<SpiritVO> {
  protected override readonly choice = 'SpiritSelected'
  protected override readonly forged = [Ask.raiseSpirit]
  protected override readonly firstStrip = 0

  protected override get canForge(): boolean {
    return models.BagModel.checkSpiritCanUp(this.piece)
  }

  protected override openPicker(selected: SpiritVO | null): void {
    zq.module.open(UIID.SpiritSelectedWin, { cur: this.piece, selected })
  }

  protected override forge({ hole, spirit_id }: SpiritVO): void {
    // The material is sent as one pair of its hole and its id, while `uid` names the spirit that
    // rises.
    const cost_list = [{ key: hole, value: spirit_id }]
    zq.proxy.partner.reqSpiritUpgrade({ uid: this.piece.spirit_id, cost_list })
  }

  protected override best(): SpiritVO {
    const { piece: spirit } = this
    const last = zq.cfg.get('Equip').get('EquipSpirit').get(spirit.code)?.getLast()
    return spirit.clone(null).update({ level: last?.cid ?? spirit.level, spirit_id: 0 }, true)
  }

  /**
   * The bag is read again because the level has changed, and this comes before the base class
   * starts anew so that it works with the new spirit. If the next level costs 3 instead of 1, the
   * other window opens and this one closes.
   */
  protected override startAnew(): void {
    this.setViewData(models.BagModel.getSpirit(this.piece.spirit_id) ?? this.piece)
    super.startAnew()
    if (takesMany(this.piece)) {
      openForge(this.piece)
      this.close()
    }
  }
}

export type SpiritPick = PiecePick<SpiritVO>

/** Which spirit a forge uses up. */
export class SpiritSelectedWin extends PiecePicker<SpiritVO> {
  protected override readonly choice = 'SpiritSelected'

  protected override likes(): SpiritVO[] {
    return models.BagModel.getSimilarSpiritsInBag(this._vdata.cur, true)
  }

  protected override idOf(spirit: SpiritVO | null): number | undefined {
    return spirit?.spirit_id
  }
}
