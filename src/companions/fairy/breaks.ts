/*
 * Two windows around the break of a fairy. The question compares the attributes shown for the
 * fairy now with those of its next stage, and on consent sends the request and closes. The news
 * window, opened once the break has taken effect, lists the skills that the break has raised.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair, SkillLevelRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { PartnerBreakLvWin } from '../../partners/growth/breaks/PartnerBreakLvWin'
import { PartnerBreakUpLvWin } from '../../partners/growth/breaks/PartnerBreakUpLvWin'
import { type Change, changesOf } from '../../partners/growth/changes'
import { FairyModel } from '../FairyModel'
import type { FairyVO } from '../FairyVO'

/** Asks whether a fairy shall break through. */
export class FairyBreakUpLvWin extends PartnerBreakUpLvWin<FairyVO> {
  protected override changes(now: FairyVO, next: FairyVO): Change[] {
    const shown = (fairy: FairyVO) => FairyModel.ins.getShowAttr(fairy.getAttributes())
    return changesOf(shown(now), shown(next))
  }

  override getBreakCost(): readonly ItemPair[] {
    return FairyModel.ins.getCanUpLvByCode(this._vdata.code).cost
  }

  override onBreakLevel(): void {
    // The second argument asks for a break; ordinary rises in level pass false and a count.
    zq.proxy.fairy.reqUpgrade(this._vdata, true)
    this.close()
  }
}

/** A fairy has broken through. */
export class FairyBreakLvWin extends PartnerBreakLvWin<FairyVO> {
  override initView(): void {
    super.initView()
    this.setShown('labDesc', false)
  }

  /** Lists the skills that are new or have a higher level, also the support skill. */
  protected override skills(before: FairyVO, now: FairyVO): SkillLevelRow[] {
    const levels = (fairy: FairyVO) =>
      [...fairy.getCommonSkills(), ...fairy.getAssitSkills()].map(([skill, level]) => [skill, level] as const)
    // Old and new levels are matched by position, so both lists must keep the same order. With [7,
    // 0], [8, 1] before and [7, 1], [8, 1] now, only skill 7 is listed. A skill past the end of
    // the old list counts as new, and one still at level 0 is left out.
    const known = levels(before)
    return levels(now)
      .filter(([, level], at) => level > 0 && level !== known[at]?.[1])
      .flatMap(([skill, level]) => CfgUtils.getSkillEffByCode(skill, level) ?? [])
  }
}
