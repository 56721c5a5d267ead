/*
 * Draws one point of the road through the handbook levels, with the link to the next one, and
 * handles its tap. A point is either plain or brings a skill level; the getter skill decides
 * which, and the pictures, the label and the tap follow from it. The player's level is compared
 * with the point's id to tell what is reached, and the level right after it is marked as the next
 * goal.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CardModel } from '../../partners/CardModel'
import type { AtlasSkillRow, AtlasStatsRow } from '../../partners/tables'
import { XListItem } from '../../ui'

/** distance of points from the middle of the road, and angle of the links between them */
const RISE = 26
const SLANT = 27
const THICK = { passed: 14, ahead: 6 } as const
const picture = (number: number) => `partner4#img_gongming0${number}`

/** Shows a level of the handbook on the road. */
export class TujianTrainItem extends XListItem<AtlasStatsRow> {
  override initEvents(): void {
    this.makeButton('boxPoint', this.onTap)
  }

  private get skill(): AtlasSkillRow | null {
    const id = CardModel.ins.getIsSKillById(this.data.id)
    return id === undefined ? null : zq.cfg.get('Atlas').get('Skill').get(id)
  }

  /**
   * Skill ids start at 1 and the list at 0, so skill 3 is read at index 2. A missing value counts
   * as 0.
   */
  private levelOf({ id }: AtlasSkillRow): number {
    return this.data.skill_level?.[id - 1] ?? 0
  }

  override dataChanged(): void {
    const { id } = this.data
    const level = CardModel.ins.getAtlasLevel()
    const { skill } = this
    this.drawRoad(level)
    this.setShown('icon_dengjidi', skill !== null)
    this.updateLabel('labLevel', skill ? this.levelOf(skill) : '')
    if (skill) {
      const row = CfgUtils.getSkillEffByCode(skill.skill, this.levelOf(skill))
      const { common_id, id: own } = row ?? {}
      this.updateImg('imgIcon1', CfgUtils.getIconByCode(common_id ?? own ?? skill.skill), false)
      // Grey while the player's level of the skill is below the one this point gives, such as 2
      // against 3.
      this.updateImg('imgIcon1', { grey: CardModel.ins.getTjSkillLevelById(skill.id - 1) < this.levelOf(skill) })
      // The ring changes one level ahead of a plain point's picture: at level 7, point 8 already
      // has ring 6 or 2, but if plain it still shows picture 3.
      this.updateImg('imgQuan', picture(level + 1 >= id ? 6 : 8), false)
    } else {
      this.updateImg('imgIcon1', picture(level >= id ? 1 : 3), false)
      this.updateImg('imgIcon1', { grey: false })
      this.updateImg('imgQuan', picture(level + 1 >= id ? 2 : 4), false)
    }
    this.setShown('imgSelect', id === level + 1)
    this.updateImg('imgSelect', picture(skill ? 5 : 7), false)
  }

  private drawRoad(level: number): void {
    const { id } = this.data
    const isHigh = (this.listId ?? 0) % 2 === 0
    this.get('boxPoint', { y: isHigh ? RISE : -RISE })
    // Strictly greater, because the link leads to the next point: at level 7 the link from 6 is
    // passed and the one from 7 isn't.
    const isPassed = level > id
    const link = this.setShown('imgLine', id !== zq.cfg.get('Atlas').get('Stats').getLast()?.id)
    if (link) {
      // Neighbouring points lie at opposite heights, so the link slants down from a high point and
      // up from a low one, or the reverse, by the sign alone.
      link.angle = isHigh ? -SLANT : SLANT
      link.setPosition(this.node.width / 2, 0)
      link.height = isPassed ? THICK.passed : THICK.ahead
    }
    this.updateImg('imgLine', `partner4#prog_jindutio${isPassed ? 1 : 2}_g3`, false)
  }

  private onTap(): void {
    const { skill, data } = this
    if (skill) {
      const cfg = CfgUtils.getSkillEffByCode(skill.skill, this.levelOf(skill))
      zq.module.open(UIID.TuJianSkillInfoWin, { cfg, level: 1, extraCfg: data })
    } else if (data.id <= CardModel.ins.getAtlasLevel()) {
      zq.module.toast('handbook.gxjymj', true)
    } else {
      zq.module.toast(this.localized('handbook.ddkjh', data.dot))
    }
  }
}

register('TujianTrainItem', TujianTrainItem)
