/*
 * Asks for confirmation before a piece breaks, showing it beside a preview of itself after the
 * break. The plan of the piece tells whether a break is still due and what it costs. Both pieces
 * go through the same calculations, which gives a list of values before and after. Confirming
 * first tells other views through an event, then sends the request and closes the window.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, ComBuyButton, XListItem } from '../../ui'
import { EquipVO } from '../EquipVO'
import { codeAfterBreak } from '../rules'
import { mainAttribute } from './lines'
import { ownerOf, partOf, planOf } from './plan'

export interface BreakGain {
  readonly name: string
  readonly val1: string
  readonly val2: string
}

/** Gives a copy of the piece after its next break. */
export function brokenPiece(piece: EquipVO): EquipVO {
  const preview = new EquipVO(piece.toJSON(), piece.owner)
  // The next upgrade row holds the break level it needs, and that becomes the new one. Without
  // such a row the break level stays. The update merges into the new object, so the worn piece
  // keeps its code and break level.
  return preview.update(
    {
      code: codeAfterBreak(zq.cfg.get('Equip'), piece),
      break_level: piece.getLvCfg(1)?.break_limit ?? piece.break_level,
    },
    true,
  )
}

/** Asks before a piece breaks through, and shows the gains. */
export class EquipBreakLvWin extends BaseWinComp<EquipVO> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancal', this.close)
  }

  override initView(): void {
    this.keepDrawn(this.drawBreak)
  }

  /** Draws the gains, or closes the window if the piece was reset in the meantime. */
  private drawBreak(): void {
    const piece = this._vdata
    const plan = planOf(piece)
    if (!plan.isBreakDue) {
      this.close()
      return
    }
    const next = brokenPiece(piece)
    this.get('item1', BaseItem, { data: piece })
    this.get('item2', BaseItem, { data: next })
    this.updateXList('listGain', this.gains(piece, next))
    this.get('btnSure', ComBuyButton)?.setCost(plan.cost)
  }

  private gains(piece: EquipVO, next: EquipVO): BreakGain[] {
    const limits = zq.cfg.get('Equip').get('Config').equip_limit
    const [before, after] = [mainAttribute(piece), mainAttribute(next)]
    // Level caps are listed by break level. One beyond the list gives an empty text.
    const cap = ({ break_level }: EquipVO) => String(limits[break_level] ?? '')
    return [
      { name: after?.name ?? '', val1: before?.showValue ?? '0', val2: after?.showValue ?? '0' },
      { name: this.localized('equip.levelCap'), val1: cap(piece), val2: cap(next) },
    ]
  }

  private onSure(): void {
    const piece = this._vdata
    // Sent before the request, while the piece still has its old code and its break is due.
    // EquipItem compares this code and picks the break effect from that state, so the order
    // matters.
    zq.gms.dispatchEvent('EquipBreakUpdate', piece.code)
    zq.proxy.partner.Req_Sub_Equipment_Break({ uid: ownerOf(piece).code, index: partOf(piece) })
    this.close()
  }
}

/** Shows a value before and after the break. */
export class EquipBreakLvItem extends XListItem<BreakGain> {
  override dataChanged(): void {
    const { name, val1, val2 } = this.data
    // Splitting by spread counts whole characters. A name of two gets six spaces between them,
    // which widens it towards the longer names.
    const letters = [...name]
    this.updateLabel('labName', letters.length === 2 ? letters.join(' '.repeat(6)) : name)
    this.updateLabel('labNow', val1)
    this.updateLabel('labNext', val2)
    // Every second row has a background, starting with the one at position 1.
    this.setShown('imgBg', (this.listId ?? 0) % 2 === 1)
  }
}

register('EquipBreakLvItem', EquipBreakLvItem)
