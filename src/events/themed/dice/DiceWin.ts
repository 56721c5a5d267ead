import { models } from '../../../app/registry'
import { BaseWinComp } from '../../../ui'
import type { LabaDiceModel } from './LabaDiceModel'

export interface DiceWinData {
  readonly actId: number
  /** opened by the player, not by an incident on a cell */
  readonly isPra?: boolean
  /** type and number of the incident */
  readonly event_id?: number
  readonly cid?: number
  /** further result of the server */
  readonly result?: number
  /** called with the face that the player has chosen for the high die */
  throwDie?(face: number): void
}

export const diceModel = (actId: number): LabaDiceModel => models.YunModel.getModel<LabaDiceModel>(actId)

/** Base of windows above the board. The board goes on when the window has closed. */
export class DiceWin extends BaseWinComp<DiceWinData> {
  protected get model(): LabaDiceModel {
    return diceModel(this._vdata.actId)
  }

  override onDispose(): void {
    const { isPra, event_id } = this._vdata
    if (!isPra) {
      this.dispatchEvent('CloseDiceEventWin', { event_id })
    }
  }
}
