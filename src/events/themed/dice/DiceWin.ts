import { models } from '../../../app/registry'
import { BaseWinComp } from '../../../ui'
import type { LabaDiceModel } from './LabaDiceModel'

export interface DiceWinData {
  readonly actId: number
  /** opened by the player, not by what happened on a cell */
  readonly isPra?: boolean
  /** type of what happened, and which one it is */
  readonly event_id?: number
  readonly cid?: number
  /** what the server says besides */
  readonly result?: number
  /** for the high die, whose face the player chooses */
  throwDie?(face: number): void
}

export const diceModel = (actId: number): LabaDiceModel => models.YunModel.getModel<LabaDiceModel>(actId)

/** Base of windows over the board, which goes on when what has happened there was seen. */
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
