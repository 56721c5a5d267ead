/*
 * Draws one cell of the dice ring and answers taps on it. The owner passes the row and the event
 * id through setData; drawing then reads the tickets from the model of that event. A tap opens
 * help, a hint, the card window or item tips, depending on the incident of the cell.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { diceModel } from './DiceWin'
import { type CellRow, LabaDiceVal } from './LabaDiceModel'

const { normal, shop, juan } = LabaDiceVal.EventType
const TICKETS = 51060508
/** scale of items on the cells */
const THING_SCALE = 0.7

interface Cell {
  readonly cfg: CellRow
  readonly actId: number
}

/** Shows a cell of the ring: an award or an incident. */
export class LabaDiceLat extends BaseViewComp<Cell> {
  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  override initShow(): void {
    this.keepDrawn(this.drawCell)
  }

  /**
   * May come before or after the cell is shown: drawCell does nothing until both the view and its
   * data are there, and initShow draws again.
   */
  setData(cell: Cell): this {
    this.setViewData(cell)
    this.keepDrawn(this.drawCell)
    return this
  }

  private drawCell(): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const { cfg, actId } = this._vdata
    const { id, incident = 0, award = [] } = cfg
    const [thing] = award
    // With tickets in hand, an effect replaces the icon of a juan cell.
    const hasTickets = incident === juan && diceModel(actId).tickets > 0
    this.updateLabel('labLat', id)
    this.updateImg('imgGround', `yunying16_1#${incident === juan ? 'img_dikuai02' : 'img_dikuai'}`)
    // Incident 2 gives icon_daoju02; a cell without an incident takes the icon of its first award.
    this.updateImg('imgIcon', incident ? `yunying16_1#icon_daoju0${incident}` : CfgUtils.getIconByCode(thing?.[0] ?? 0))
    // Set in both cases, because the node may still have the scale of an earlier row.
    this.get('imgIcon')?.setScale(incident ? 1 : THING_SCALE)
    this.setShown('imgIcon', !hasTickets)
    this.updateLabel('labCount', !incident && thing ? MathUtls.toOneSimple(thing[1]) : '')
    shine(this.get('nodeEff'), hasTickets ? TICKETS : 0)
  }

  private onTap(): void {
    const { cfg, actId } = this._vdata
    if (cfg.incident === normal) {
      const dec = diceModel(actId).textOf('incident') ?? ''
      zq.module.open(UIID.HelpWin, { name: this.localized('act.smshijian'), dec })
    } else if (cfg.incident === shop) {
      zq.module.toast('act.kegoos', true)
    } else if (cfg.incident === juan) {
      zq.module.open(UIID.LabaDiceCardWin, { actId, isPra: true })
    } else {
      const thing = GameUtils.createOneProp(cfg.award?.[0])
      if (thing) {
        zq.display.openTips(thing)
      }
    }
  }
}

register('LabaDiceLat', LabaDiceLat)
