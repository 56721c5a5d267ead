/*
 * Draws one sector of the wheel and answers taps on it. `RotaryView` hands in a prize row and the
 * activity's id through `setData`; the numbers of draws and wins are read from the model at
 * drawing time. The finger, the light and the prize are separate: the view switches the first two
 * on from outside.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { PrizeClass } from '../tables'
import { CANDIDATE, type RotaryModel, type TurntableRow } from './RotaryModel'

/**
 * Also the name by which `hideHint` finds the finger's node again.
 */
const HERE = 51000202

interface Prize {
  readonly cfg: TurntableRow | undefined
  readonly actId: number
}

/** Shows the prize of a sector. The sector of the wish is empty until the player has chosen one. */
export class RotaryTableItem extends BaseViewComp<Prize> {
  override initShow(): void {
    this.makeButton(this.node, this.onTap)
    this.showEff(false)
    this.keepDrawn(this.drawPrize)
  }

  setData(data: Prize): this {
    this.setViewData(data)
    this.keepDrawn(this.drawPrize)
    return this
  }

  private drawPrize(): void {
    const { cfg, actId } = this._vdata ?? {}
    this.setShown('imgAdd', !cfg)
    // A chosen prize makes the finger needless.
    if (cfg) {
      this.hideHint()
    }
    const isSure = cfg?.radio === PrizeClass.biggest
    this.setShown('bar', isSure)
    // The rest needs a shown sector and an activity id to find the model. `initShow` and `setData`
    // both ask for a drawing, so either may come first.
    if (!this.isShow || !actId) {
      return
    }
    const model = models.YunModel.getModel<RotaryModel>(actId)
    const { award, award_num = 1, radio, left_num, id = 0 } = cfg ?? {}
    this.updateImg('imgIcon', award ? CfgUtils.getIconByCode(award) : '')
    this.updateLabel('labCount', award ? MathUtls.toOneSimple(award_num) : '')
    this.setShown('imgMark', !!radio)
    this.updateImg('imgMark', radio ? `yunying23_1#img_dj${radio}` : '')
    const { baodi = 1 } = model.config
    // Counts within the current round: 130 draws with a `baodi` of 50 give 30/50 and a bar at 0.6.
    // At exactly 100 draws it starts again from 0.
    const toGo = model.draws % baodi
    this.updateLabel('labSure', isSure ? `${toGo}/${baodi}` : '')
    this.get('bar', ProgressBar, { progress: toGo / baodi })
    // With a `left_num` of 5 and 2 wins, the text gets 3 and 5. Prizes without a limit get no
    // text.
    this.updateLabel(
      'labLimit',
      left_num ? this.localized('yunying.limitedOf', [left_num - model.getCount(id), left_num]) : '',
    )
  }

  private onTap(): void {
    const { cfg, actId } = this._vdata
    // An empty sector has no award and so leads to the wishes, as does a chosen wish, which can be
    // changed this way. Fixed prizes show their tip.
    if (!cfg?.award || cfg.show === CANDIDATE) {
      zq.module.open(UIID.RotaryWishSelectedWin, actId)
    } else {
      const thing = GameUtils.createOneProp([cfg.award, 1])
      thing && zq.display.openTips(thing)
    }
    this.hideHint()
  }

  private hideHint(): void {
    this.node.getChild(String(HERE))?.destroy()
  }

  /** Shows a finger, since the player has to choose here first. */
  pointHere(): void {
    zq.display.addSkeletonNode(HERE, this.node, { isAutoPlay: true, loop: true })
  }

  /**
   * Works through opacity, so the image keeps its place; a sector without the image is left alone.
   */
  showEff(isOn: boolean): void {
    const light = this.get('imgLight')
    if (light) {
      light.opacity = isOn ? 255 : 0
    }
  }
}

register('RotaryTableItem', RotaryTableItem)
