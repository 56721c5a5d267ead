/*
 * Fills two lists for the player's handbook level: the skills, including those still locked, and
 * the attributes. initView works out the lock and the level of the skills in advance, so the items
 * below just draw what their entry holds. A tap on an attribute sends an event with its line, and
 * a tap on a skill opens the window that explains it.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameEvent, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkillIcon, type SkillRecord } from '../../items/widgets/SkillIcon'
import { CardModel } from '../../partners/CardModel'
import type { AtlasSkillRow } from '../../partners/tables'
import { BaseWinComp, XListItem } from '../../ui'

const MOST_SKILLS = 6
const Tone = { locked: '#7a7162', known: '#5e3a28' } as const

interface SkillEntry {
  readonly cfg: SkillRecord | null
  readonly extraCfg: AtlasSkillRow
  readonly level: number
  readonly isLock: boolean
  readonly isGray: boolean
  /** handbook level that brings the skill */
  readonly unlock_level: number
}

/** Shows all attributes and skills of the present handbook level. */
export class TujianDetailtWin extends BaseWinComp<undefined> {
  override initView(): void {
    const level = CardModel.ins.getAtlasLevel()
    const skills = zq.cfg.get('Atlas').get('Skill').values.slice(0, MOST_SKILLS)
    this.updateXList(
      'listSkill',
      skills.map((extraCfg): SkillEntry => {
        // The first step is the handbook level that brings the skill. With 10, the skill is locked
        // at level 9 and open at 10. A skill without steps gets 0 and counts as open.
        const [unlock_level = 0] = CardModel.ins.getTjSkillLevel(extraCfg.id - 1)
        const isLock = unlock_level > level
        const cfg = CfgUtils.getCfgByCode(extraCfg.skill) as SkillRecord | null
        const skillLevel = CardModel.ins.getTjSkillLevelById(extraCfg.id - 1)
        return { cfg, extraCfg, level: skillLevel, unlock_level, isLock, isGray: isLock }
      }),
    )
    const { stats } = zq.cfg.get('Atlas').get('Stats').get(level) ?? {}
    this.updateXList('listAttr', AttributesVO.create(stats).toDescriptions(AttrEnum.DescType.BasicValue))
  }
}

export class TujianDetailtAttrItem extends XListItem<AttrLine> {
  override initEvents(): void {
    this.setOnClickButton(
      'imgAttr',
      () => zq.gms.dispatchEvent(GameEvent.TuJianPointClick, this.data),
      undefined,
      0,
      true,
    )
  }

  override dataChanged(): void {
    const { key, name, showValue } = this.data
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(key), false)
    this.updateLabel('labAttrName', name)
    this.updateLabel('labAttrVal', `+${showValue}`)
  }
}

export class TujianSkillItem extends XListItem<SkillEntry> {
  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  override dataChanged(): void {
    const { cfg, isLock, unlock_level } = this.data
    this.get('SkillIcon', SkillIcon)?.setData(this.data)
    const locked = this.localized('handbook.xjs', this.localized('handbook.level', unlock_level))
    // A locked skill shows the level it needs in place of its name.
    const label = this.updateLabel('lbName', isLock ? locked : (cfg?.name ?? ''))
    if (label) {
      label.colour = isLock ? Tone.locked : Tone.known
    }
  }

  private onTap(): void {
    const { cfg, unlock_level } = this.data
    // The window finds the skill through the id of a Stats row, so it gets the row of the
    // unlocking level, not the Skill row that the entry carries under the same name. If this row
    // or the skill's configuration is missing, the tap does nothing.
    const extraCfg = zq.cfg.get('Atlas').get('Stats').get(unlock_level)
    if (cfg && extraCfg) {
      // The window falls back to this level 1 while no step of the skill is reached.
      zq.module.open(UIID.TuJianSkillInfoWin, { cfg, level: 1, extraCfg })
    }
  }
}

register('TujianDetailtAttrItem', TujianDetailtAttrItem)
register('TujianSkillItem', TujianSkillItem)
