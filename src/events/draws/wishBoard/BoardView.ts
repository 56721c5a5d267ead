/*
 * Connects a board's model to its view. Showing the view binds the red dot of the targets button,
 * registers the drawing of bubbles and next target, and starts the time label. Rows go from the
 * model to the bubble nodes, which draw themselves. The dots on the draw buttons are renewed along
 * with the costs.
 */
import { models } from '../../../app/registry'
import { ComBuyButton } from '../../../ui'
import { FEW } from '../DrawModel'
import { DrawPanel } from '../DrawPanel'
import type { TargetRow } from '../tables'
import { showNextTarget } from '../targets/nextTarget'
import { type BoardConfig, type BoardModel, BoardVal } from './BoardModel'
import { Yunying30Item } from './Yunying30Item'

const TARGETS = 1
const { Red } = BoardVal

/** Base of views with prizes in bubbles. The window of the award opens at once. */
export abstract class BoardView<
  Model extends BoardModel = BoardModel,
  Config extends BoardConfig = BoardConfig,
> extends DrawPanel<Model, Config> {
  override initEvents(): void {
    this.setOnClickButton('btnTarget', this.openTargets)
  }

  override initShow(): void {
    this.bindRed(this.setRedId(Red.target), undefined, 'btnTarget')
    this.keepDrawn(this.drawState)
    this.showTimeLeft('labTime', { words: 'act.leftTime' })
  }

  protected drawState(): void {
    const { actModel: model } = this
    this.drawBubbles()
    // The arrow function keeps the model as the receiver; a bare getTargetState would lose its
    // this.
    const stateOf = (row: TargetRow) => model.getTargetState(row)
    showNextTarget(this, { rows: model.targets, progress: model.getDrawCnt(), stateOf })
  }

  private drawBubbles(): void {
    for (const [at, cfg] of this.actModel.bubbles.entries()) {
      // Rows and nodes are matched by position: row 0 goes to item1, row 1 to item2.
      this.get(`item${at + 1}`, Yunying30Item)?.setData({ actId: this.actId, cfg })
    }
  }

  protected override drawCosts(): void {
    super.drawCosts()
    const { actModel: model } = this
    for (const [name, count] of [['btnOne', 1] as const, ['btnTen', FEW] as const]) {
      this.get(name, ComBuyButton)?.showRed(model.checkDrawRed(count))
    }
  }

  private openTargets(): void {
    models.YunModel.openOperateExtra(this.actId, TARGETS, { actId: this.actId, decKey: 'act.choujiang' })
  }
}
