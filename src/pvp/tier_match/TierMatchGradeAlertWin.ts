import { BaseWinComp } from '../../ui'
import { type GradeChange, TierMatchModel } from './TierMatchModel'

/** Base of windows that show two grades with their classes and stars. */
abstract class GradeAlert extends BaseWinComp<GradeChange> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', () => this.close())
  }

  override initView(): void {
    const { from, to } = this._vdata
    for (const [at, grade] of [from, to].entries()) {
      const image = TierMatchModel.ins.getGradeImg(grade)
      this.updateImg(`imgGrade${at}`, image && `picture@tier/${image}`)
    }
  }

  protected gradeText(grade: number): string {
    const { getGradeStr, getGradeStar } = TierMatchModel.ins
    return `${getGradeStr(grade)} ${this.localized('equip.xing', [getGradeStar(grade)])}`
  }
}

/** Shows the change of the player's grade after a match. */
export class TierMatchGradeAlertWin extends GradeAlert {
  override initView(): void {
    super.initView()
    const { from, to } = this._vdata
    const key = to > from ? 'tierMatch.upgradeStar' : 'tierMatch.lossStar'
    const change = to === from ? '' : `   ${this.localized(key, [Math.abs(to - from)])}`
    this.updateLabel('labFrom', this.gradeText(from))
    this.updateLabel('labTo', `${this.gradeText(to)}${change}`)
  }
}

/** With which grade the new season begins. */
export class TierMatchInheritAlertWin extends GradeAlert {
  override initView(): void {
    super.initView()
    const { from, to } = this._vdata
    this.updateLabel('labGrade0', this.gradeText(from))
    this.updateLabel('labGrade1', this.gradeText(to))
  }
}
