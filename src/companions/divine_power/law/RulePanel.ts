/*
 * Presents the law of one divine power and raises it. `drawLaw` shows the present and next level
 * and hands the stage's steps to `RuleItem`; `drawButton` shows the price of the levels that can
 * be bought at once. A tap on the button notes in `rising` and `place` which nodes will be won,
 * then sends the request. When the law request succeeds, `playRise` uses these two fields for the
 * effects and resets `rising`.
 */
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BasePanelComp, ComBuyButton, XToggle } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import type { LawLvRow } from '../../tables'
import { lessonOf } from './lessons'
import { RuleItem, type RuleStep } from './RuleItem'

const LAW_UP = Ask.levelPowerLaw
const BETWEEN = 0.1

/** Shows the law of a rare divine power: the levels of its stage, and the price of the next ones. */
export class RulePanel extends BasePanelComp<BeautyVO> {
  /** number of requested law levels, and place of the first one */
  private rising = 0
  private place = 0

  private get steps(): RuleItem | null {
    return this.get('listRule', RuleItem)
  }

  override initEvents(): void {
    this.setOnClickButton('btnUp', this.onUp)
    this.setOnClickButton('btnPreview', () => zq.module.open(UIID.RuleTipsWin, this._vdata))
    this.get('checkRed', XToggle)?.setOnClickToggle(() => {
      BeautyModel.ins.oneyKeyCheck = !BeautyModel.ins.oneyKeyCheck
    })
    this.steps?.onTap((step) => this.tellLesson(step))
    this.onResActionSuc(LAW_UP, this.playRise)
  }

  override initShow(): void {
    this.get('checkRed', XToggle, { isChecked: BeautyModel.ins.oneyKeyCheck })
    this.onActive()
  }

  override onActive(): void {
    this.keepDrawn(this.drawLaw)
    this.keepDrawn(this.drawButton)
  }

  private drawLaw(): void {
    const { _vdata: vo } = this
    // A null here means the highest level: the button gives way to `imgFull`.
    const next = vo.getRuleLevelCfg(1)
    this.updateLabel('lbNow', vo.getRuleLevelCfg()?.lv_dec ?? '')
    this.setShown('nextNode', next !== null)
    this.updateLabel('lbNext', next?.lv_dec ?? '')
    this.setShown('btnUp', next !== null)
    this.setShown('imgFull', next === null)
    if (this.steps) {
      this.steps.data = this.stage()
    }
  }

  private drawButton(): void {
    const { upLevel, cost, limitStar } = BeautyModel.ins.getRuleUpByCode(this._vdata.code)
    this.get('btnUp', ComBuyButton)
      ?.setCost(cost)
      .setActionText(this.deed(upLevel, limitStar))
      .setBgImg(ComBuyButton.BgTypes.Big_Yellow)
      .showRed(false)
      .setGray(limitStar > 0 || !GameUtils.isEnoughItem(cost))
  }

  /**
   * A missing star comes before the number of levels, as no purchase helps until the star is
   * there.
   */
  private deed(levels: number, missingStar: number): string {
    if (missingStar > 0) {
      return this.localized('beauty.needsStar', missingStar)
    }
    return levels > 1 ? this.localized('cards.upLevels', levels) : this.localized('cards.up')
  }

  /**
   * Lists the levels of the present stage, and the first one of the next stage. At the highest level the last stage is listed.
   */
  private stage(): RuleStep[] {
    const { _vdata: vo } = this
    const rows = zq.cfg.get('Beauty').get('LawLv')
    // At the highest level `stage` steps back by one, so that the row isn't left empty.
    const stage = vo.rule_break - (vo.getRuleLevelCfg(1) ? 0 : 1)
    const own = rows.values.filter(({ lv_id }) => lv_id === stage)
    // This relies on ascending rows with consecutive ids: the level after the stage's last one
    // opens the next stage. It is missing after the very last level.
    const beyond = rows.get((own.at(-1)?.id ?? 0) + 1)
    const step = (cfg: LawLvRow, isBreak: boolean): RuleStep => ({ cfg, vo, isBreak })
    // The first row of a stage is left out because it was the closing step of the stage before. If
    // a stage has the ids 5 to 9, the steps are 6 to 9 and then 10 as the break.
    return [...own.slice(1).map((row) => step(row, false)), ...(beyond ? [step(beyond, true)] : [])]
  }

  // ---------------------------------------------------------------- taps

  private onUp(): void {
    const { code } = this._vdata
    const { upLevel } = BeautyModel.ins.getRuleUpByCode(code)
    this.rising = upLevel
    // The place has to be taken before the request, since `next` moves on as soon as the divine
    // power has its new level.
    this.place = this.steps?.next ?? 0
    this.whenAnswered(
      () => zq.proxy.beauty.reqUpgrade(code),
      (state) => {
        // Any outcome but `done` clears the number, so that a later success doesn't play effects
        // for this tap.
        this.rising = state === 'done' ? this.rising : 0
      },
    )
  }

  /** Plays the effect on the new levels, one after the other. */
  private playRise(): void {
    // With `rising` 3 and `place` 2, the places 2, 3 and 4 play after 0, 0.1 and 0.2.
    for (let step = 0; step < this.rising; step++) {
      const place = this.place + step
      this.scheduleOnce(() => this.steps?.rise(place), step * BETWEEN)
    }
    this.rising = 0
  }

  private tellLesson({ cfg, vo }: RuleStep): void {
    const lesson = lessonOf(vo, cfg)
    if (lesson > 0) {
      GameUtils.openSkillInfo({ cfg: CfgUtils.getSkillEffByCode(lesson, 1), owner: vo, showLevel: false })
    }
  }
}

register('RulePanel', RulePanel)
