import { register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { XListItem } from '../../ui'
import type { GrowthRow, SkillChange } from './changes'

/** An attribute before and after a step. */
export class CompanionGrowthItem extends XListItem<GrowthRow> {
  override dataChanged(): void {
    const { key, name, before, after } = this.data
    this.updateImg('imgAttr', `common1_attr#attr_${key}`)
    this.updateLabel('lbAttrName', name)
    this.updateLabel('lbNowVal', before)
    this.updateLabel('lbNextVal', after)
  }
}

/** A skill before and after a step. */
export class CompanionSkillChange extends XListItem<SkillChange> {
  override dataChanged(): void {
    this.get('curSkill', SkillIcon)?.setData(this.data.before)
    this.get('nextSkill', SkillIcon)?.setData(this.data.after)
  }
}

register('CompanionGrowthItem', CompanionGrowthItem)
register('CompanionSkillChange', CompanionSkillChange)
