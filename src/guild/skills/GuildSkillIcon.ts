/*
 * Draws one guild skill from its level and lock state in GuildSkillModel: locked, open but
 * unlearnt, or learnt. The icon keeps only whether it is selected; the page sets that together
 * with the skill.
 */
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { GuildSkillModel } from './GuildSkillModel'
import { type GuildSkill, SkillType } from './skillRules'

const UNLEARNT = '#5E5E5E'
/**
 * The eighth place has no successor, so no arrow leaves it.
 */
const END_OF_CHAIN = 'SkillIcon8'

/** A skill at its place in the chain. */
export class GuildSkillIcon extends XListItem<GuildSkill> {
  /**
   * Must be set before the data, since dataChanged reads it.
   */
  isChosen = false

  override dataChanged(): void {
    const { data: skill } = this
    const model = GuildSkillModel.ins
    const level = model.get(skill.id)
    const isOpen = model.isCanActive(skill)
    const isLearnt = level > 0
    this.updateImg('imgBg', `${model.RES}icon_tup${isLearnt ? 2 : 1}`, false)
    this.setShown('imgBg2', isOpen || isLearnt)
    this.updateImg('imgIcon', `guild_skill#skill_${skill.att_index}`, false)
    this.updateImg('imgIcon', { grey: !isOpen })
    this.setColorFilter('imgIcon', isOpen && !isLearnt ? UNLEARNT : null)
    this.setShown('labActive', isOpen && !isLearnt)
    this.updateLabel('labLv', isOpen && isLearnt ? `${level}/${skill.maxLv}` : '')
    // A full low skill points on to the next one.
    this.setShown('imgArrow', model.isFullLv(skill) && skill.type === SkillType.low && this.node.name !== END_OF_CHAIN)
    this.setShown('imgLv', model.canLvUpOne(skill))
    this.setShown('imgSelect', this.isChosen)
  }
}

register('GuildSkillIcon', GuildSkillIcon)
