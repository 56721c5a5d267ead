import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { headOf } from '../../items/headOf'
import { BaseItem, type BaseViewComp, playOnce, XListItem } from '../../ui'
import type { SoulVO } from '../SoulVO'
import { repeatMark, soulsBeside } from './repeats'
import { skillQuality } from './rules'
import { type SoulSkill, skillColour, skillRow } from './skills'

export const GREY_BOX = 'common1#itembox_grey'
const QUIET = '#7a5a3c'
/** effect on a new skill; the quality is added to the id */
const SKILL_SHINE = 51040300

/** Draws the icon of the soul with its wearer's head, or a plus if there is none. */
export function drawSoul(view: BaseViewComp, soul: SoulVO | null, item = 'BaseItem', invites = 'imgAdd'): void {
  const shown = soul?.getValid() ?? null
  view.get(item, BaseItem, {
    data: shown?.clone().carry({ canClick: false, head: headOf(shown.owner) }) ?? null,
  })
  view.setShown(invites, shown === null)
}

export function drawSoulName(view: BaseViewComp, soul: SoulVO | null, palette: number = QualityType.None): void {
  const colour = CfgUtils.getQualityColor(soul?.quality ?? 0, palette)
  view.updateLabel('labName', { text: soul?.name ?? '', colour })
}

export interface SoulEntry {
  /** null for the entry with the ways to get more */
  readonly soul: SoulVO | null
  readonly isChosen?: boolean
  /** tells whether the soul has skills that the player has not accepted yet */
  readonly isWaiting?: (soul: SoulVO) => boolean
}

/** Shows a soul that can be chosen. */
export class SoulChoiceItem extends XListItem<SoulEntry> {
  override dataChanged(): void {
    const { soul, isChosen = false, isWaiting } = this.data
    drawSoul(this, soul)
    this.setShown('imgSelect', isChosen)
    this.showGrowth(!!soul && isWaiting?.(soul) === true)
  }
}

export interface SkillEntry {
  readonly skill: SoulSkill | null
  readonly soul?: SoulVO | null
}

/** Shows a skill with its description, or an empty place. */
export class SoulSkillItem extends XListItem<SkillEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnSkill', this.onTapSkill)
  }

  override dataChanged(): void {
    const { skill, soul } = this.data
    const row = skill && skillRow(skill)
    const mark = skill ? repeatMark(skill[0], soulsBeside(soul)) : ''
    this.updateImg('imgSkill', row ? CfgUtils.getIconByCode(row.id) : GREY_BOX)
    this.setShown('imgAdd', !row)
    const label = this.updateLabel('labName', row ? `${row.name}${mark}` : this.localized('equip.sjjn'))
    if (label) {
      label.colour = skill && row ? skillColour(skill[0]) : QUIET
    }
    this.updateLabel('labDesc', CfgUtils.transferCfgDesc(row?.dec))
  }

  /** Plays the effect of a new skill. */
  shine(): void {
    const { skill } = this.data
    if (skill) {
      playOnce(SKILL_SHINE + skillQuality(skill[0]), this.get('btnSkill'))
    }
  }

  private onTapSkill(): void {
    const { skill, soul } = this.data
    const cfg = skill && skillRow(skill)
    if (cfg) {
      GameUtils.openSkillInfo({ cfg, owner: soul, level: skill[1] })
    }
  }
}

register('SoulChoiceItem', SoulChoiceItem)
register('SoulSkillItem', SoulSkillItem)
