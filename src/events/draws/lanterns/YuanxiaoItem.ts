/*
 * Draws the cells of the lantern event: the prizes of a layer and the tabs that lead to the
 * layers. A prize receives its row and model through `setData` and derives the remaining number
 * from the draws counted in the model. `leftOf` is exported because the main view writes the
 * number for the big award in the same way.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register, Sprite } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import type { RichSegment } from '../../../ui/display/richText'
import { CommonTabItem2 } from '../../../ui/lists/tabCells'
import type { LanternRow, YuanxiaoModel } from './YuanxiaoModel'

const [SOME, NONE, ALL] = ['8aff92', 'ff4e4e', 'ffffff'] as const
const OUTLINE = { outlineColor: '2c5734', outlineSize: 2 }

/** Gives the remaining number of a prize, and the text with the total number. */
export function leftOf(model: YuanxiaoModel, { id, cid, left_num }: LanternRow): { left: number; text: RichSegment[] } {
  // With a `left_num` of 5 and 2 draws counted for this layer and `cid`, 3 are left and the text
  // is "3/5". At 0 the first number changes its colour.
  const left = left_num - model.getCount(id, cid)
  return {
    left,
    text: [
      { text: left, textColor: left === 0 ? NONE : SOME, props: OUTLINE },
      { text: `/${left_num}`, textColor: ALL, props: OUTLINE },
    ],
  }
}

interface Prize {
  readonly row: LanternRow
  readonly model: YuanxiaoModel
}

/** Shows a prize of a layer. */
export class YuanxiaoItem extends BaseViewComp<Prize> {
  override initShow(): void {
    this.makeButton(this.node, this.showTips)
    this.keepDrawn(this.drawPrize)
  }

  setData(data: Prize): this {
    this.setViewData(data)
    this.keepDrawn(this.drawPrize)
    return this
  }

  private drawPrize(): void {
    // Showing the view and `setData` can come in either order. Both ask for a drawing, and the one
    // that comes too early ends here.
    if (!this.isShow || !this._vdata) {
      return
    }
    const { row, model } = this._vdata
    const [code] = row.award
    const { left, text } = leftOf(model, row)
    const icon = this.updateImg('imgItem', code ? CfgUtils.getIconByCode(code) : '')
    if (icon) {
      // Set both ways, since the same node shows prizes of other layers after a change of tab.
      icon.grey = left === 0
    }
    this.updateLabel('labCount', code ? MathUtls.toOneSimple(row.award_num[0] ?? 1) : '')
    this.updateRichText('labLeftCount', text)
  }

  private showTips(): void {
    const [code] = this._vdata?.row.award ?? []
    // The tips describe a single piece, whatever number the label shows.
    const thing = code ? GameUtils.createOneProp([code, 1]) : null
    if (thing) {
      zq.display.openTips(thing)
    }
  }
}

interface LayerTab {
  readonly text: string
  /** the layer is completed */
  readonly isPassed: boolean
}

/** Shows the tab of a layer. Completed layers can't be selected. */
export class YuanxiaoTabItem extends CommonTabItem2 {
  override initEvents(): void {
    // The result tells whether the change may go ahead, so a tap on a completed layer brings only
    // the toast.
    this.setChanging((data) => {
      const { isPassed } = data as LayerTab
      if (isPassed) {
        zq.module.toast('act.yxlinwan', true)
      }
      return !isPassed
    })
  }

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    const ground = this.get(this.face, Sprite)
    if (ground) {
      // The data may still be null here; the comparison with true then leaves the ground in
      // colour.
      ground.grey = (this.data as LayerTab | null)?.isPassed === true
    }
  }
}

register('YuanxiaoItem', YuanxiaoItem)
register('YuanxiaoTabItem', YuanxiaoTabItem)
