/*
 * Draws one point of the talent tree from a fairy and a talent row. The panel hands over both with
 * `setData` and a handler with `setClick`, and later asks for the scale to size its mark. Level 0
 * or above decides between the two looks of frame and icon.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Handler } from '../../app/Handler'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { FairyVO } from '../FairyVO'
import type { FairyTalentRow } from '../tables'
import { TalentType } from './talents'

export interface TalentPoint {
  readonly fairyVo: FairyVO
  readonly pointCfg: FairyTalentRow
}

/** a great talent is larger than the others */
const SCALE = { great: 1.2, other: 1 } as const

/** Shows a talent in the tree: its attribute, its level, and whether the player can raise it. */
export class FairyTalentPoint extends BaseViewComp<TalentPoint> {
  setData(data: TalentPoint): void {
    this.setViewData(data)
    // Redraws at once if the point is already visible. Otherwise the data just waits for
    // `initShow`.
    if (this.isShow) {
      this.initShow()
    }
  }

  setClick(handler: Handler): void {
    this.setOnClickButton('imgBg', handler)
  }

  getScale(): number {
    return this.get('imgBg')?.scale ?? 1
  }

  override initShow(): void {
    // The view may be shown before it has data.
    if (!this._vdata) {
      return
    }
    const { fairyVo, pointCfg } = this._vdata
    const { id, type } = pointCfg
    const level = fairyVo.getTalentLv(id)
    this.setShown('boxLv', level > 0)
    this.updateLabel('lbLv', `${level}/${fairyVo.getTalentPointMaxLv(id)}`)
    this.setShown('imgUp', fairyVo.talentIsCanUp(id).can)
    // The size goes on the background, the same node that `getScale` reads, so the point must be
    // drawn before the panel asks.
    this.get('imgBg')?.setScale(type === TalentType.great ? SCALE.great : SCALE.other)
    this.drawFace(this._vdata, level > 0)
  }

  private drawFace({ fairyVo, pointCfg: { type, attribute } }: TalentPoint, isLearnt: boolean): void {
    const state = isLearnt ? 2 : 1
    this.setShown('imgFrame', type !== TalentType.great)
    // Unlearnt talents use frame 1, learnt ones frame 2, except that a learnt attribute talent has
    // frame 3. Great talents hide the frame.
    this.updateImg('imgFrame', `fairy1#btn_putong_0${isLearnt && type === TalentType.attribute ? 3 : state}`)
    switch (type) {
      case TalentType.plain:
        return void this.updateImg('imgIcon', `fairy1#icon_linshi0${state}`)
      case TalentType.great:
        return void this.updateImg('imgIcon', `fairy1#btn_datianfu0${state}`)
      case TalentType.attribute: {
        const [first] = Object.keys(attribute?.[1] ?? {})
        // Unlearnt talents take the icon whose name has the extra `g`.
        return void this.updateImg('imgIcon', `common1_attr#tf${isLearnt ? '' : 'g'}_${first}`)
      }
      default:
        // the talent raises the fairy's support skill
        this.updateImg('imgIcon', CfgUtils.getIconByCode(fairyVo.cfg?.skill_help ?? 0))
    }
  }
}

register('FairyTalentPoint', FairyTalentPoint)
