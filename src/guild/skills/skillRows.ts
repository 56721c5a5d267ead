import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Layout, register } from '../../engine'
import { TabBarItem, XListItem } from '../../ui'
import { GuildSkillModel } from './GuildSkillModel'
import { SkillType } from './skillRules'

/** The tabs form an arc: the distance of each from the highest one. */
const ARC = [0, 27, 47, 27, 0] as const
const SMALL = 0.86
/** written in full, because a release finds its pictures by these names */
const CHOSEN = [
  'guild_skill#btn_yeqian1_2',
  'guild_skill#btn_yeqian2_2',
  'guild_skill#btn_yeqian3_2',
  'guild_skill#btn_yeqian4_2',
  'guild_skill#btn_yeqian5_2',
] as const
const GUIDED = 1
const DOT = [5, 5] as const

/** The tab of a class. */
export class GuildSkillTabItem extends TabBarItem<string> {
  override dataChanged(): void {
    this.get('face', Layout, { pin: { left: 6, top: ARC[this.index] ?? 0 } })
    this.selectChange()
    const { low, high } = SkillType
    this.showRed(GuildSkillModel.ins.canLvUpByJob(this.job, [low, high]), DOT, 'face')
    if (this.index === GUIDED) {
      this.registerGuide('GuildSkillTabItem.1', this.node)
    }
  }

  private get job(): number {
    return GuildSkillModel.ins.jobs[this.index] ?? 0
  }

  override selectChange(): void {
    const { selected } = this
    const plain = `${GuildSkillModel.ins.RES}btn_yeqian${this.job}_1`
    this.updateImg('imgIcon', selected ? CHOSEN[this.job - 1] : plain, false)
    this.get('imgIcon')?.setScale(selected ? 1 : SMALL)
  }
}

/** The sum of one attribute over the skills of a class. */
export class GuildSkillAttrItem extends XListItem<{ key: number; value: string }> {
  override dataChanged(): void {
    const { name, showValue } = CfgUtils.getAttr(this.data.key, this.data.value)
    this.updateLabel('labAttName', `${name}:`)
    this.updateLabel('labAttValue', `+${showValue}`)
  }
}

register('GuildSkillTabItem', GuildSkillTabItem)
register('GuildSkillAttrItem', GuildSkillAttrItem)
