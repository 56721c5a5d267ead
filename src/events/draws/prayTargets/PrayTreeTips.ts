/*
 * Shows how far a target has come and leads to its event on a tap. Data may arrive before or after
 * the display starts: initShow draws what is stored, and setViewData draws later data at once. A
 * tap opens the event, closes the windows in COVERED and removes the notice.
 */
import { YunUtils } from '../../../app/events/YunUtils'
import { YunActId, YunType } from '../../../app/events/YunyingConst'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseViewComp, CostTipMgr } from '../../../ui'
import type { PrayProgress } from '../../../ui/tips/PrayTips'
import type { TargetsModel } from '../targets/SpringTargetWin'

const [PLAIN, REACHED] = ['#FBFAC7', '#8aff92'] as const
/** windows that a tap on the notice closes */
const COVERED = ['PrayTreeGainWin', 'WeekPrayTreeGainWin', 'CommonGainWin'] as const

/**
 * The skin is part of the atlas name: skin 2 gives yunying34_2 for the weekly targets and
 * yunying14_2 for the others.
 */
const looksOf = (id: number, skin: number | string): readonly [reached: string, open: string] =>
  id === YunActId.WeekTargets
    ? [`yunying34_${skin}#img_jindi`, `yunying34_${skin}#img_lvdi`]
    : [`yunying14_${skin}#img_tistips_yidabiao`, `yunying14_${skin}#img_tistips_weidabiao`]

/** Shows the progress of a target in a notice at the upper edge. A tap opens the target's event. */
export class PrayTreeTips extends BaseViewComp<PrayProgress> {
  override initShow(): void {
    this.makeButton(this.node, this.onTap)
    this.showProgress()
  }

  override setViewData(data: PrayProgress): this {
    super.setViewData(data)
    if (this.isShow) {
      this.showProgress()
    }
    return this
  }

  private showProgress(): void {
    const { id, task_id, value, target } = this._vdata
    // Compares as numbers, so that "10" and 10 count as equal.
    const isReached = Number(value) === Number(target)
    const config = models.YunModel.getModel(id)?.getCfg()?.get('Config') as
      | { readonly tips_name?: { readonly [task: number]: string } }
      | undefined
    const [reached, open] = looksOf(id, YunUtils.getActCfg(id)?.skin ?? 1)
    this.updateLabel('labName', config?.tips_name?.[task_id] ?? '')
    this.updateImg('imgBg', isReached ? reached : open)
    this.updateRichText('labContent', [
      { text: this.localized('yunying.pointsSoFar'), textColor: PLAIN },
      { text: value, textColor: isReached ? REACHED : PLAIN },
      { text: `/${target}`, textColor: PLAIN },
    ])
  }

  private onTap(): void {
    const { id } = this._vdata
    // A Spring event opens in SpringTargetWin, which is handed the model; the others open by their
    // own number.
    if (YunUtils.getChildType(id) === YunType.Spring) {
      const model = models.YunModel.getModel<TargetsModel>(id)
      zq.module.open(UIID.SpringTargetWin, { actId: id, model, decKey: 'act.zhuanp' })
    } else {
      zq.module.open(id)
    }
    for (const view of COVERED) {
      zq.module.remove(UIID[view])
    }
    this.node.removeFromParent()
    // Goes together with the removal of the node: left true, the flag would still report a notice
    // that is gone.
    CostTipMgr.ins.prayPlaying = false
  }
}
