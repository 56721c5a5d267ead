/*
 * Shows what a break changed by comparing the essence with a trial of itself one break level
 * lower. `initView` reads both states, pairs the attributes by key and the skills by position, and
 * hands the pairs to the list items. It expects an essence that has already been broken through,
 * since the current state is drawn as the result.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { register } from '../../engine'
import { type SkillData, SkillIcon } from '../../items/widgets/SkillIcon'
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import type { EssenceVO } from '../EssenceVO'

type Skill = readonly [code: number, level: number, slot: number]
interface RaisedSkill {
  readonly before: SkillData
  readonly now: SkillData | null
}
interface RaisedAttribute {
  /**
   * Undefined when the earlier essence had no attribute with this key; the item then leaves the
   * old value blank.
   */
  readonly before: AttrLine | undefined
  readonly now: AttrLine
}

/** The gains of a break of an essence. */
export class EquipArtifactEssenceBreakWin extends BaseWinComp<EssenceVO> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: essence } = this
    // the earlier essence is only lent: everything is read before anything is drawn
    const before = essence.getTempByBreakLevel(-1)
    // `getSkills` is called here, while `before` still holds the earlier state, and `drawSkills`
    // later gets just the result.
    const [level, earlier, skills] = [essence.level, before.break_level, before.getSkills()]
    const old = before.getAttributes().toDescriptions()
    const attributes = essence.getAttributes().toDescriptions()
    playHeadline(this.get('effNode'), edition(50000118, 50000096))
    this.get('itemNode', BaseItem, { data: essence.owner?.clone().carry({ countVisible: false }) ?? null })
    this.updateXList(
      'listAttr',
      attributes.map((now): RaisedAttribute => ({ now, before: old.find(({ key }) => key === now.key) })),
    )
    // Both labels carry the same level; the break level alone differs, for example level 20 with
    // break 1 and level 20 with break 2.
    this.updateLabel('labelCurLv', this.localized('equip.jijie', [level, earlier]))
    this.updateLabel('labelNextLv', this.localized('equip.jijie', [level, essence.break_level]))
    this.drawSkills(skills)
  }

  private drawSkills(before: readonly Skill[]): void {
    const now = this._vdata.getSkills()
    const raised = before.flatMap((skill, at): RaisedSkill[] => {
      const next = now[at]
      // A skill counts when it was already at work and its level rose: 1 to 2 is listed, 0 to 1
      // and 2 to 2 are not. A position with no present skill is skipped.
      const isRaised = skill[0] > 0 && skill[1] > 0 && next !== undefined && skill[1] < next[1]
      return isRaised ? [{ before: this.iconOf(skill), now: this.iconOf(next) }] : []
    })
    // Without a raised skill the whole section is hidden, not just the list.
    this.setShown('skillNode', raised.length > 0)
    this.updateXList('listSkill', raised)
  }

  private iconOf([code, level, index]: Skill): SkillData {
    const cfg = CfgUtils.getSkillEffByCode(code, level)
    // The owner is the present essence for the icons of both states; what tells them apart is the
    // row and the level.
    return { cfg, owner: this._vdata, level, index, isLock: level <= 0 }
  }
}

export class EssenceChangeItem extends XListItem<RaisedAttribute> {
  override dataChanged(): void {
    const { before, now } = this.data
    this.updateLabel('lbAttrName', now.name)
    this.updateLabel('lbNowVal', before?.showValue ?? '')
    this.updateLabel('lbNextVal', now.showValue)
  }
}

/** A skill before and after. */
export class EssenceSkillChangeItem extends XListItem<RaisedSkill> {
  override dataChanged(): void {
    const { before, now } = this.data
    this.get('curSkill', SkillIcon)?.setData(before)
    this.get('nextSkill', SkillIcon)?.setData(now)
  }
}

register('EssenceChangeItem', EssenceChangeItem)
register('EssenceSkillChangeItem', EssenceSkillChangeItem)
