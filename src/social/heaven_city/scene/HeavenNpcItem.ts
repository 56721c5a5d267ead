/*
 * Places and draws one feature figure from its table row, and opens the row's module on a tap. The
 * row may come before or after the item is shown: initCfg and initShow both end in redraw, and
 * whichever comes second does the drawing.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import type { CityFigureRow } from '../tables'

/** A figure of the city that opens a feature. */
export class HeavenNpcItem extends BaseViewComp {
  private npcCfg: CityFigureRow | null = null

  override initEvents(): void {
    this.setOnClickButton('npcBtn', () => this.npcCfg && zq.module.openModule(this.npcCfg.module))
  }

  override initShow(): void {
    this.redraw()
  }

  initCfg(row: CityFigureRow): this {
    this.npcCfg = row
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  private redraw(): void {
    // initShow can run before a row has been handed over, and then there is nothing to draw.
    if (!this.npcCfg) {
      return
    }
    const { pos, name, model_id, img_name } = this.npcCfg
    const figure = this.get('npc')
    this.node.setPosition(...pos)
    this.updateLabel('labName', name)
    this.updateImg('nameBg', `picture@heaven/${img_name}`, false)
    // The size is taken without its sign, so a second redraw doesn't turn the figure back: scale 1
    // at x = 205 becomes -1, and -1 stays -1.
    if (figure) {
      // both sides look to the middle
      figure.scaleX = Math.abs(figure.scaleX) * (pos[0] >= 0 ? -1 : 1)
      zq.display.addSkeleton(model_id, figure, { isAutoPlay: true, loop: true, tag: UIID.HeavenFigure })
    }
  }
}

register('HeavenNpcItem', HeavenNpcItem)
