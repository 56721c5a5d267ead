/*
 * Picks one piece from the partners in the main formation and hands it to the window
 * CuiLianMadeAttrWin. Each partner cell lists his pieces and checks a tap itself; a piece that
 * passes travels with its cell in the event 'CuiLianMade'. The window keeps that pair, so that it
 * can unmark the old cell later, and btnSure decides by the number of lines whether to refuse, ask
 * or go on.
 */
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, type ClickRecord, XList, XListItem } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { isAwake, linesOf } from '../gear/lines'
import { ask, temperConfig } from './tempering'

const ALL_LINES = 5

/** Lets the player choose the piece whose line he wants to replace. */
export class CuiLianMadeWin extends BaseWinComp {
  private piece: EquipVO | null = null
  private cell: { mark(isPicked: boolean): void } | null = null

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.addEvent('CuiLianMade', (_, [piece, cell]) => {
      // The old cell is unmarked before the new one is marked, so a second tap on the same cell
      // leaves it marked.
      this.cell?.mark(false)
      cell.mark(true)
      this.piece = piece
      this.cell = cell
    })
  }

  override initView(): void {
    const team = models.FormModel.getMain().getMembers(true) as CardVO[]
    // One awake piece is enough to list a partner. His other pieces appear too, and pick turns
    // them down.
    const ready = team.filter((card) => card.getEquips().some(isAwake))
    this.setShown('EmptyNode', ready.length === 0)
    this.setShown('lst', ready.length > 0)
    this.updateXList('lst', ready)
  }

  private onSure(): void {
    const { piece } = this
    if (!piece) {
      zq.module.toast('equip.chooseEquip', true)
    } else if (linesOf(piece).length === 0) {
      zq.module.toast(Tip.noLines)
    } else if (linesOf(piece).length === ALL_LINES) {
      this.goOn(piece)
    } else {
      // A piece with fewer lines, such as 3 of 5, goes on only after the player agrees.
      ask(this.localized('equip.cl5AttrTip'), () => this.goOn(piece))
    }
  }

  private goOn(piece: EquipVO): void {
    zq.module.open(UIID.CuiLianMadeAttrWin, piece)
    this.close()
  }
}

/** Shows a partner with his four pieces. */
export class CuiLianMadeItem extends XListItem<CardVO> {
  override initEvents(): void {
    const pieces = this.get('equipList', XList)
    // If the record has no node, pick gets undefined for the cell and sends no event.
    pieces?.setClickListener(({ itemData, itemNode }: ClickRecord<EquipVO>) =>
      this.pick(itemData, itemNode?.getComponent(ClMadeEquipItem)),
    )
  }

  override dataChanged(): void {
    const { cfg } = this.data
    this.updateImg('imgHead', `picture@head/${cfg?.head_id}`, false)
    this.updateLabel('lbName', cfg?.name ?? '')
    this.updateXList('equipList', this.data.getEquips())
  }

  private pick(piece: EquipVO, cell: ClMadeEquipItem | null | undefined): void {
    if (!isAwake(piece)) {
      zq.module.toast(Tip.gearIsLow, false, [temperConfig().quench_unlock])
    } else if (linesOf(piece).length === 0) {
      zq.module.toast(Tip.noLines)
    } else if (cell) {
      zq.gms.dispatchEvent('CuiLianMade', [piece, cell])
    }
  }
}

export class ClMadeEquipItem extends XListItem<EquipVO> {
  override dataChanged(): void {
    // canClick is carried by a clone, not by the piece that the event hands to the window.
    this.get('BaseItem', BaseItem, { data: this.data.clone().carry({ canClick: false }) })
    this.setShown('imgLock', !isAwake(this.data))
  }

  mark(isPicked: boolean): void {
    // The window holds on to the last cell, so mark can be called after that cell is gone.
    if (this.isValid) {
      this.setShown('imgSelect', isPicked)
    }
  }
}

register('CuiLianMadeItem', CuiLianMadeItem)
register('ClMadeEquipItem', ClMadeEquipItem)
