/*
 * Celebrates a star just won by showing the unit, its stars before and after, the attributes
 * compared and the skill that rose with it. The state before the star is not passed in but worked
 * out from the unit through getTempByStar(-1) and, for a card, getStarCfg(-1). Closing the window
 * sends PartnerXMClose, on which the star panels allow clicks again, so the event must go out
 * however the window is closed.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { AttributesVO } from '../../../app/attributes/AttributesVO'
import { getAttr } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { GameEvent } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BaseWinComp, ComStars, XListItem } from '../../../ui'
import { CardVO } from '../../CardVO'
import { type FormatUnit, PartnerFormatItem } from '../../cells/PartnerFormatItem'
import { type Change, risingPlaces } from '../changes'
import { BEHIND_NEWS, edition, playHeadline } from '../headline'

const { Attr, AttrType } = AttrEnum
const SHOWN = [Attr.A1001, Attr.A1002, Attr.A1004] as const

/** A partner or a divine power, which has just won a star. */
export interface StarredUnit extends FormatUnit {
  readonly star: number
  getTempByStar(offset: number): StarredUnit
  getAttributes(): AttributesVO
}

/** A new star and its gains. */
export class PartnerStarBreakWin extends BaseWinComp<StarredUnit> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: unit } = this
    this.get('PartnerFormatItem', PartnerFormatItem, { data: { vo: unit, other: { textType: QualityType.Drak } } })
    this.updateXList('listAttr', starChanges(unit))
    // The row before the gain holds at least one star. A unit going from 2 to 3 shows 2 here; one
    // that has just won its first shows a single star, greyed to stand for none.
    this.get('ComStarsNow', ComStars)
      ?.setStars(Math.max(unit.star - 1, 1))
      .setStarGrayByIdx(0, unit.star <= 1)
    this.get('ComStarsNext', ComStars)?.setStars(unit.star)
    // Only a CardVO has the skill configuration read below; for other units null hides the skill
    // box.
    this.drawSkill(unit instanceof CardVO ? unit : null)
    playHeadline(this.get('effNode'), edition(50000119, 50000098))
  }

  private drawSkill(card: CardVO | null): void {
    const skills = card?.cfg?.skill ?? []
    const levels = card?.getStarCfg()?.skill_level ?? []
    // Skills and levels are parallel lists, so one place serves both. The first risen place that
    // has a skill wins, and -1 finds nothing in either list, which makes skill 0 and hides the
    // box.
    const place = risingPlaces(card?.getStarCfg(-1)?.skill_level, levels).find((at) => !!skills[at]) ?? -1
    const [skill = 0, level = 0] = [skills[place], levels[place]]
    this.setShown('boxSkill', skill > 0)
    if (skill > 0) {
      // The configuration is asked for at level 1 or above, while the icon gets the true earlier
      // level: a skill going from 0 to 1 is described by level 1 and marked 0.
      const known = CfgUtils.getSkillEffByCode(skill, Math.max(level - 1, 1))
      const shown = { owner: card, isGray: false, showLevel: true }
      this.get('SkillIcon1', SkillIcon)?.setData({ ...shown, cfg: known, level: level - 1 })
      this.get('SkillIcon2', SkillIcon)?.setData({ ...shown, cfg: CfgUtils.getSkillEffByCode(skill, level), level })
      this.updateLabel('lbSkillName', known?.name ?? '')
    }
  }

  override onDispose(): void {
    zq.gms.dispatchEvent(GameEvent.PartnerXMClose)
  }
}

/** The one object on which units try stars is used again: its values are read at once. */
function starChanges(unit: StarredUnit): Change[] {
  const keys = SHOWN.map((key) => AttrEnum.transerAttr(key, AttrType.Basic_Value))
  const valuesOf = (one: StarredUnit) => {
    const sum = one.getAttributes()
    const values = keys.map((key) => sum.getBasicValue(key, false))
    // The numbers are taken out before the sum is given back, and it is not touched afterwards.
    sum.recover()
    return values
  }
  // The order matters: the trial unit is read to the end before the current one is asked.
  const [before, after] = [valuesOf(unit.getTempByStar(-1)), valuesOf(unit)]
  return keys.map((key, at) => {
    const [was, now] = [getAttr(key, before[at]), getAttr(key, after[at])]
    return { key, name: now.name, before: was.showValue, after: now.showValue, isMore: true }
  })
}

/** An attribute that a star has raised. */
export class PartnerStarBreakItem extends XListItem<Change> {
  override dataChanged(): void {
    const { key, name, before, after } = this.data
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(key))
    this.updateLabel('lbAttrName', `${name}：${before}`)
    this.updateLabel('lbNextVal', after)
  }
}

register('PartnerStarBreakItem', PartnerStarBreakItem)
