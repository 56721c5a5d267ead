/*
 * Draws one milestone of the wheel and sends the claim when it is tapped. `RotaryView` builds the
 * data from neighbouring rows, so an item can measure the way to its successor. The state comes
 * from the model at each drawing.
 */
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { CLAIM } from '../rules'
import type { TargetRow } from '../tables'
import type { RotaryModel } from './RotaryModel'

const DUE = 50000005

export interface RotaryTarget {
  readonly row: TargetRow
  readonly next: TargetRow | undefined
  readonly model: RotaryModel
}

/** Shows an award for a number of draws. Its bar leads to the next award. */
export class RotaryTargetItem extends XListItem<RotaryTarget> {
  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  override dataChanged(): void {
    const { row, next, model } = this.data
    const { id, schedule, reward } = row
    const state = model.getState(row)
    const span = id === 1 ? schedule : (next?.schedule ?? 0) - schedule
    // For a later row at 50 with the next at 100, 70 draws give 20 / 50 = 0.4. Below 50 the share
    // is negative and is raised to 0 when the bar is set; `|| 1` avoids a division by 0.
    const share = Math.min(model.draws - schedule, span) / (span || 1)
    this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(reward?.[0]), canClick: false })
    this.updateLabel('labCount', schedule)
    this.setShown('imgDianS', model.draws >= schedule)
    // The last award leads nowhere, so its bar is hidden.
    this.setShown('bar', !!next)
    this.get('bar', ProgressBar, { progress: Math.max(0, share) })
    this.setShown('imgGot', state === Claim.claimed)
    const isDue = state === Claim.ready
    this.setShown('nodeEff', isDue)
    if (isDue) {
      shine(this.get('nodeEff'), DUE)
    }
  }

  private onTap(): void {
    const { row, model } = this.data
    const thing = GameUtils.createOneProp(row.reward?.[0])
    if (model.getState(row) === Claim.ready) {
      // The request carries key 0 and not the row's id, so it is not bound to the tapped award.
      zq.proxy.yunProxy.reqAction({ id: model.type, action: CLAIM, key: 0 })
    } else if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('RotaryTargetItem', RotaryTargetItem)
