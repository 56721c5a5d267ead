// No layout uses this component.
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { FormationVO } from '../../../formations/FormationVO'
import { BaseViewComp } from '../../../ui'

const SLOTS = [1, 2, 3, 4, 5] as const

/** Shows the divine powers of a line-up as small pictures. A tap opens their window. */
export class BeautyBattleComp extends BaseViewComp<FormationVO> {
  override initEvents(): void {
    const open = () => zq.module.open(UIID.BeautyBattleWin, { formation: this._vdata })
    this.makeButton(this.node, open)
  }

  override initShow(): void {
    this.keepDrawn(this.redraw)
  }

  setData(team: FormationVO): void {
    this.setViewData(team)
    if (this.isShow) {
      this.keepDrawn(this.redraw)
    }
  }

  private redraw(): void {
    for (const slot of SLOTS) {
      const power = this._vdata?.getBeauty(slot)
      const image = power ? `picture@beauty/bz_${power.code}` : 'partner3_zh#icon_xlv0'
      this.updateImg(`imgPower${slot}`, image, false)
    }
  }
}

register('BeautyBattleComp', BeautyBattleComp)
