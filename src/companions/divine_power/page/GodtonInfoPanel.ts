import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BeautyVal } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionPanel } from '../../page/CompanionPanel'
import '../law/RulePanel'
import { POWER } from '../screens'
import { costOf, drawSkill, OnPaper } from '../skill'
import './GodtonBaseItem'

/** Shows a divine power: its skill, levels and law, with buttons for its other windows. */
export class GodtonInfoPanel extends CompanionPanel<BeautyVO> {
  protected override readonly screens = POWER

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnFetter', () => zq.module.open(UIID.BeautyFetterWin, { id: this.shown?.code ?? 0 }))
    this.setOnClickButton('btnLh', () => zq.module.open(UIID.BeautyLiHuiPage, { data: this.shown, list: this.list }))
  }

  override initShow(): void {
    super.initShow()
    this.bindRed(BeautyVal.Red.fetter, undefined, 'btnFetter')
  }

  protected override drawSkills(vo: BeautyVO): void {
    const { energy } = costOf(vo.cfg?.skill ?? 0)
    drawSkill(this, vo, OnPaper)
    this.setShown('nodeEnergy', energy > 0)
    this.updateLabel('lbCnt', energy)
  }
}

register('GodtonInfoPanel', GodtonInfoPanel)
