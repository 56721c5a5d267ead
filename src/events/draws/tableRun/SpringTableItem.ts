/*
 * Draws one cell of a table of prizes and controls its light. `TableDrawView` hands over the row
 * with `setData`, then calls `playSelectEff` on one cell after another to make the light run, and
 * `showEff` for a cell that keeps pulsing. Both go through `setLight`, which ends an earlier pulse
 * on the same node.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register, stopTweens, tween } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { PrizeClass, type PrizeRow } from '../tables'
import type { TableModel } from './TableModel'

const BIG = 51060604
/** seconds and lowest opacity of the pulsing highlight */
const [BREATH, FAINT] = [0.35, 110] as const

interface Cell {
  readonly cfg: PrizeRow
  readonly actId: number
}

/** Shows a prize on a table. A light runs around the table. */
export class SpringTableItem extends BaseViewComp<Cell> {
  override initShow(): void {
    this.makeButton(this.node, this.showTips)
    this.showEff(false)
    this.keepDrawn(this.drawPrize)
  }

  /**
   * Data may arrive before or after the cell is shown. `drawPrize` returns early until both have
   * happened, which is why it is registered here and in `initShow`.
   */
  setData(data: Cell): this {
    this.setViewData(data)
    this.keepDrawn(this.drawPrize)
    return this
  }

  private drawPrize(): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const { award, award_num = 1, left_num = 0, radio, id, cid = 0 } = this._vdata.cfg
    const model = models.YunModel.getModel<TableModel>(this._vdata.actId)
    // With a limit of 3 and 3 wins nothing is left, and the icon turns grey. Without a limit the
    // result is zero or below, so the lines that follow check `left_num` first.
    const left = left_num - model.getCount(id, cid)
    const icon = this.updateImg('imgItem', award ? CfgUtils.getIconByCode(award) : '')
    if (icon) {
      icon.grey = left_num > 0 && left <= 0
    }
    this.updateLabel('labCount', award ? MathUtls.toOneSimple(award_num) : '')
    this.setShown('imgLimit', left_num > 0)
    this.updateLabel('labLimit', left_num > 0 ? this.localized('yunying.limited', [left]) : '')
    const isBig = radio === PrizeClass.biggest
    this.setShown('nodeEff1', isBig)
    shine(this.get('nodeEff1'), isBig ? BIG : 0)
  }

  private showTips(): void {
    const { award } = this._vdata?.cfg ?? {}
    // The tip describes a single piece, whatever amount the cell gives.
    const thing = award ? GameUtils.createOneProp([award, 1]) : null
    if (thing) {
      zq.display.openTips(thing)
    }
  }

  /** Lights the cell for some seconds, then calls `done`. */
  playSelectEff<Value>(done: (value?: Value) => void, seconds: number, value?: Value): void {
    this.setLight(255)
    this.scheduleOnce(() => {
      // The light goes out before `done` is called, because `done` may light this very cell again,
      // as it does for the gate to the inner table. In the other order that light would be lost.
      this.setLight(0)
      done(value)
    }, seconds)
  }

  /** Lights the cell, or switches the light off. */
  showEff(isOn: boolean): void {
    this.setLight(isOn ? 255 : 0)
    const light = this.get('imgSelect')
    if (isOn && light) {
      tween(light).to(BREATH, { opacity: FAINT }).to(BREATH, { opacity: 255 }).repeatForever().start()
    }
  }

  private setLight(opacity: number): void {
    const light = this.get('imgSelect')
    if (light) {
      // A pulse still running would overwrite the new opacity on its next step.
      stopTweens(light)
      light.opacity = opacity
    }
  }
}

register('SpringTableItem', SpringTableItem)
