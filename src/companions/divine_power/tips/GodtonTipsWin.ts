/*
 * Fills the tips of a divine power on top of `CompanionTips`. The base class gets the hooks for
 * the view, the skill and the growth to show, and the skill itself is drawn by the shared
 * `drawSkill`.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BAG_TYPE } from '../../../items/BagEnum'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import { growsTwice } from '../../rules'
import { CompanionTips } from '../../tips/CompanionTips'
import { POWER } from '../screens'
import { drawSkill, OnGlass } from '../skill'

/** when the tables don't say */
const Most = { star: 10, level: 100 } as const

/** Explains a divine power. */
export class GodtonTipsWin extends CompanionTips<BeautyVO> {
  protected override readonly screens = POWER
  protected override readonly drawer = BAG_TYPE.BEAUTY

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('labLabSkill', () => zq.module.open(UIID.RuleTipsWin, this._vdata.vo))
  }

  protected override setView(vo: BeautyVO): void {
    super.setView(vo)
    const isKnown = BeautyModel.ins.getVoByCode(vo.code) !== null
    // The law box needs three things at once: the model knows this code, the quality has a second
    // growth, and the law panel is open.
    this.setShown('boxLaw', isKnown && growsTwice(vo.quality) && GameUtils.checkOpenLimit(UIID.RulePanel, false))
    this.updateLabel('labLawLv', vo.getRuleLevelCfg()?.lv_dec ?? '')
  }

  protected override drawSkills(vo: BeautyVO): void {
    drawSkill(this, vo, OnGlass)
    // Must follow `drawSkill`, which has just written the same label with the name first.
    this.updateLabel('labSkillName', `Lv.${vo.getSkillLevel()} ${vo.getSkillEffCfg()?.name ?? ''}`)
  }

  protected override recordAt({ quality }: BeautyVO, isGrown: boolean): object {
    const { restrict, max_lv } = zq.cfg.get('Beauty').get('Config')
    // A star limit of 0 also falls back to 10, because of `||`, while `??` keeps a level limit of
    // 0.
    return isGrown
      ? { star: restrict[models.ServerModel.flyCnt] || Most.star, level_id: max_lv[quality] ?? Most.level }
      : { star: 0, level_id: 0 }
  }
}
