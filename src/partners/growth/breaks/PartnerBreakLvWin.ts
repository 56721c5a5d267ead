/*
 * Shows what a unit gained by a break: its attributes before and after, and the first skill that
 * was unlocked. The unit in the data already stands at its new level, so the earlier state comes
 * from the trial object one level below. Both states are turned into plain rows and then drawn.
 * Derived windows change the outcome through the hooks below `drawSkill`.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../../app/cfg/rows'
import { SystemType } from '../../../app/items/GameEnum'
import { register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BaseItem, BaseWinComp, XListItem } from '../../../ui'
import { BEHIND_NEWS, edition, playHeadline } from '../headline'
import { asOwner, type BreakingUnit, breakChanges, isHero, unlockedSkills } from './unit'

export interface BrokenRow {
  /** missing for values that are no attributes */
  readonly key?: number
  readonly name: string
  readonly val1: string
  readonly val2: string
}

/** The results of a break. The hero's window derives from this one. */
export class PartnerBreakLvWin<Unit extends BreakingUnit = BreakingUnit> extends BaseWinComp<Unit> {
  override _darkAlpha = BEHIND_NEWS

  /**
   * The hooks run in a fixed order: `getPrevAndCurr`, `skills`, `getQualityDesc`, and
   * `onEffPalyer` at the end, when the labels are filled.
   */
  override initView(): void {
    const { _vdata: unit } = this
    const [before, now] = this.getPrevAndCurr()
    const isRole = isHero(unit)
    // the earlier unit is only lent: everything is read before anything is drawn
    const skills = this.skills(before as Unit, now as Unit)
    // The rows hold finished text, so a later use of the trial object can't change them.
    const rows = breakChanges(before, now).map((change) => ({
      key: change.key,
      name: isRole ? `${this.localized('role.quanti')}${change.name}` : change.name,
      val1: change.before,
      val2: change.after,
    }))
    this.updateXList('listAward', [...this.getQualityDesc(), ...rows])
    this.get('BaseItem', BaseItem, { data: unit })
    this.setShown('labDesc', CfgUtils.getCodeType(unit.code) !== SystemType.Beauty)
    this.updateLabel('labDesc', unit.name)
    this.drawSkill(skills[0])
    this.onEffPalyer()
  }

  private drawSkill(skill: SkillLevelRow | undefined): void {
    // Without an unlocked skill the whole node is hidden, and the old icon and name in it may stay
    // as they are.
    this.setShown('skillNode', skill !== undefined)
    if (skill) {
      this.get('SkillIcon', SkillIcon)?.setData({
        cfg: skill,
        owner: asOwner(this._vdata),
        isGray: false,
        isLock: false,
      })
      this.updateLabel('lbSkillName', skill.name ?? '')
    }
  }

  // ---------------------------------------------------------------- hooks

  /** The first of them is shown. */
  protected skills(before: Unit, now: Unit): SkillLevelRow[] {
    return unlockedSkills(before, now)
  }

  getPrevAndCurr(): [BreakingUnit, BreakingUnit] {
    const { _vdata: unit } = this
    // A unit at level 4 is compared with its trial at level 3. A unit without trials is compared
    // with itself: no skill counts as unlocked then, and the hero gets no rows because equal
    // values are filtered out.
    return [unit.getTempByBreakLevel?.(-1) ?? unit, unit]
  }

  /** Hook: rows above those of the attributes. */
  getQualityDesc(): BrokenRow[] {
    return []
  }

  onEffPalyer(): void {
    playHeadline(this.get('effNode'), edition(50000118, 50000096))
  }
}

/** An attribute that the break has raised. */
export class PartnerBreakLvScuItem extends XListItem<BrokenRow> {
  override dataChanged(): void {
    // A missing key counts as 0, which hides the picture; key 1001 would draw
    // `common1_attr#attr_1001`.
    const { key = 0, name, val1, val2 } = this.data
    this.setShown('imgAttr', key > 0)
    this.updateImg('imgAttr', key > 0 ? `common1_attr#attr_${key}` : '')
    // The earlier value follows the name, as in `name：120`. An empty `val1` leaves out the colon
    // too, so that a row can consist of a name and a new value.
    this.updateLabel('lbAttrName', val1 === '' ? name : `${name}：${val1}`)
    this.updateLabel('lbNextVal', val2)
  }
}

// The name must equal the `is` of the row in `BreakNews`, or the list can't find this class.
register('PartnerBreakLvScuItem', PartnerBreakLvScuItem)
